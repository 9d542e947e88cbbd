import { control, stage } from '#tests/stage'
import { effectScope, proxyRefs, reactive } from 'vue'
import { expect, test } from 'vitest'
import { erpCompanyFilesList, erpOmcTeamManager } from '@/api'
import { need, rowsOf, type PageResult } from '@/api/request'
import { storage } from '@/platform'
import type { TeamRecord } from '@/qx-components/pickers'
import { isLoanAmount, isPositive } from '../shared/amounts'
import { capitalAllot } from './capitalAllot'
import { balanceOf, loan, Loan } from './loan/loan'
import { repayment, RepaymentSlip } from './repayment'
import { figuresOf } from './repaymentRow'
import { TeamCut } from './teamCut'
import { useTeamCompany } from '../shared/useTeamCompany'
import { useTeamCut } from './useTeamCut'

test.each([
  [
    'with everything',
    { amount: '5000', repaymentAmount: 1000, travelReimbursementAmount: 500, expenseReimbursementAmount: 300 },
    [1000, 800, 1800, '3200.00'],
  ],
  ['new', { amount: '5000.5', repaymentAmount: 0 }, [0, 0, 0, '5000.50']],
  [
    'with figures that binary sums get wrong',
    { amount: 0.3, repaymentAmount: 0.1, travelReimbursementAmount: 0.2 },
    [0.1, 0.2, 0.3, '0.00'],
  ],
  ['with more returned than lent', { amount: 10, repaymentAmount: 12 }, [12, 0, 12, '-2.00']],
])('the balance of a loan %s', (_, figures, [returned, reimbursed, settled, open]) =>
  expect(balanceOf(figures)).toEqual({ returned, reimbursed, settled, open }),
)

test('a row without its loan has no figures', () =>
  expect(new Set(Object.values(figuresOf({})))).toEqual(new Set([''])))

test.each([
  ['12', true, true],
  ['12.50', true, true],
  ['12.5', false, true],
  ['12.', false, true],
  ['0.01', true, true],
  ['0.00', false, true],
  ['0', false, false],
  ['05', false, false],
  ['12.345', false, false],
  ['-1', false, false],
  ['一百', false, false],
])('the amount "%s"', (amount, isAboveNothing, mayBeLent) => {
  expect(!isPositive('错')(amount)).toBe(isAboveNothing)
  expect(isLoanAmount(amount)).toBe(mayBeLent)
})

test('bills are called by their team, applicant, day and amount, as far as they have them', () => {
  storage.set('userInfo', { employee: { name: '周敏' } })
  const createTime = '2024-03-05 08:00:00'
  const own = Object.assign(new Loan(), { createTime })
  expect(loan.title!(own)).toBe('周敏 - 2024年03月05日')
  expect(loan.title!({ ...own, teamId: '7', teamId_dictText: '一组', amount: '12.5' })).toBe(
    '一组-周敏 - 2024年03月05日-12.5',
  )

  const slip = Object.assign(new RepaymentSlip(), { createTime })
  const rows = (...amounts: string[]) => amounts.map(currentReturnAmount => ({ currentReturnAmount }) as never)
  expect(repayment.title!(slip)).toBe('周敏 - 2024年03月05日')
  expect(repayment.title!({ ...slip, teamId: '7', slipDetailList: rows('100.00', '200.50') })).toBe(
    '7 - 周敏 - 2024年03月05日 - 300.5',
  )
  expect(repayment.title!({ ...slip, slipDetailList: rows('0.10', '0.20') })).toBe('周敏 - 2024年03月05日 - 0.3')

  const allot = { ...new capitalAllot.record(), billNo: 'ZJ1' }
  expect(capitalAllot.title!(allot)).toBe('周敏-ZJ1')
  expect(capitalAllot.title!({ ...allot, bpmBizTitle: '王芳-ZJ1' })).toBe('王芳-ZJ1')
})

const oneCompany = '环境咨询核算一组'
const twoCompanies = '工程设计核算一组'
const others = ['柯湾工程设计研究院有限公司', '柯湾水务工程有限公司']

test.each<[who: string, team: string, company: string, isFixed: boolean, offered: string[]]>([
  ['zhoumin', oneCompany, '柯湾工程咨询有限公司', true, ['柯湾工程咨询有限公司']],
  ['zhoumin', twoCompanies, '', false, others],
  ['hezhiyuan', oneCompany, '柯湾工程咨询有限公司', false, []],
  ['hezhiyuan', twoCompanies, '', false, []],
])('%s chooses %s: its company, and which may be chosen', async (who, team, company, isFixed, offered) => {
  await stage(() => undefined, who)
  const companies = rowsOf(
    need(await erpCompanyFilesList<PageResult<{ id: string; fileName: string }>>({ pageSize: -1 })),
  )
  const nameOf = (id: string) => companies.find(one => one.id === id)?.fileName ?? ''
  const [record] = rowsOf(need(await erpOmcTeamManager<PageResult<TeamRecord>>({ aliasName: team })))

  const bill = reactive(new Loan())
  const scope = effectScope()
  const state = proxyRefs(scope.run(() => useTeamCompany(bill))!)
  await state.takeTeam(record!)
  bill.teamId = record!.id

  expect(nameOf(bill.companyId)).toBe(company)
  await expect.poll(() => state.company.readonly).toBe(isFixed)
  const offers = () => state.company.query.listRange.split(',').filter(Boolean).map(nameOf)
  await expect.poll(offers).toEqual(offered)
  expect(state.isCrossEntity).toBe(false)
  bill.companyId = companies.find(one => one.fileName === '柯湾检测技术有限公司')!.id
  expect(state.isCrossEntity).toBe(true)
  scope.stop()
})

test('a cut takes its figures from the project and from the team’s tasks there; what can’t be read changes nothing', async () => {
  await stage(() => undefined)
  const answer = (path: string, result: unknown) =>
    control('refuse', path, { body: { success: true, code: 200, result } })
  const tasks = [
    { productTeam: 'a', contractRate: 20 },
    { productTeam: 'a', contractRate: 10.5 },
    { productTeam: null, contractRate: 0 },
  ]
  const bill = reactive(new TeamCut())
  const scope = effectScope()
  const state = proxyRefs(scope.run(() => useTeamCut(bill))!)

  await answer('erpOmcContractManagerFinal/list', [{ bchte: 1234.56, realCollectionPaymentMoney: 200 }])
  await answer('erpOmcProjectTask/list', { records: tasks })
  expect(await state.takeProject({ id: 'p1', teamName: 'm' })).toBe(true)
  bill.projectId = 'p1'
  expect(bill).toMatchObject({ manageTeamId: 'm', contractTotalAmount: 1234.56, returnedAmount: 200 })
  expect(state.teamDictionary).toBe('erp_omc_team_manager,alias_name,id,audit_status=2 and id in (a&a)')

  await answer('erpOmcProjectTask/list', tasks.slice(0, 2))
  await answer('getTeamCutAmount', 50)
  expect(await state.takeProduceTeam({ value: 'a', text: '甲组' })).toBe(true)
  bill.produceTeamId = 'a'
  expect(bill).toMatchObject({ contractRate: 30.5, contractRateAmount: 376.5408, cutAmount: 50 })

  const before = { ...bill }
  await control('cut', 'erpOmcContractManagerFinal/list')
  expect(await state.takeProject({ id: 'p2' })).toBe(false)
  expect(bill).toEqual(before)

  await answer('erpOmcContractManagerFinal/list', [])
  await answer('erpOmcProjectTask/list', [])
  await state.takeProject({ id: 'p2', teamName: 'n' })
  expect(bill).toMatchObject({ contractTotalAmount: 0, produceTeamId: null, contractRate: 0, cutAmount: 0 })
  expect(state.teamDictionary).toBe('')
  scope.stop()
})

test('the teams of the project before stay away when they come after those of the new one', async () => {
  await stage(() => undefined)
  const bill = reactive(Object.assign(new TeamCut(), { projectId: 'p1' }))
  const tasks = (productTeam: string) => ({ body: { success: true, code: 200, result: [{ productTeam }] } })
  const answers = [new Promise(resolve => setTimeout(resolve, 300)), undefined]
  const real = window.fetch
  window.fetch = async (url, options) => {
    if (!String(url).includes('erpOmcProjectTask/list')) return real(url, options)
    await answers.shift()
    return new Response(JSON.stringify(tasks(String(url).includes('p1') ? 'old' : 'new').body))
  }
  const scope = effectScope()
  const state = proxyRefs(scope.run(() => useTeamCut(bill))!)
  await state.takeProject({ id: 'p2' })
  bill.projectId = 'p2'
  await new Promise(resolve => setTimeout(resolve, 500))
  window.fetch = real
  expect(state.teamDictionary).toContain('(new)')
  scope.stop()
})
