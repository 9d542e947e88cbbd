/*
 * Checks the pickers at both ends of a request: a table of cases drives `list` with a form's
 * values and a keyword, then compares what the staged server received with an expected path and
 * query. A second test compares the exports with that table, so a new picker without a row fails.
 * The remaining tests cover what one query string can't show: requests that are left out or not
 * repeated, leads merged over pages, and reading a chosen lead. The tests share one stage, whose
 * record of requests grows from test to test, so counts depend on what ran before.
 */
import { beforeAll, expect, test } from 'vitest'
import { erpOmcProjectTaskAllList } from '@/api'
import { rowsOf } from '@/api/request'
import { getUserInfo } from '@/store'
import { received, stage } from '#tests/stage'
import { fullQuery, type PickerDef } from '../pickerEngine/definition'
import * as pickers from '.'

/**
 * The numbers here arrive at the server as text, which is why `usual` repeats the same four values
 * as strings. Change the two together, or each row will report the paging as special.
 */
const page = { pageNo: 1, pageSize: 10, column: 'createTime', order: 'desc' } as const
const usual: Record<string, string> = { pageNo: '1', pageSize: '10', column: 'createTime', order: 'desc' }

// Vitest calls a function returned by `beforeAll` as teardown, so `void` drops whatever `stage`
// resolves to.
beforeAll(async () => void (await stage(() => '')))

/** What a form gives and the user types, and what the server is asked for besides the first page, newest first. */
// prettier-ignore
const cases: [keyof typeof pickers, given: object, keyword: string, asked: string][] = [
  ['persons', {}, '', 'sys/user/list?ministerDepartId='],
  ['persons', { departIds: 'D1', empUserType: 'lab' }, '张', 'sys/user/list?ministerDepartId=D1&empUserType=lab&realname=张'],
  ['personsPopup', { empUserType: '' }, '张', 'sys/user/list?signCompany=&realname=张'],
  ['companies', {}, '', 'erpCompanyFiles/list?auditStatus=2'],
  ['companies', { listRange: 'C1,C2' }, '水务', 'erpCompanyFiles/list?auditStatus=2&id=C1,C2&fileName=*水务*'],
  ['companiesPopup', { auditStatus: 0 }, '', 'erpCompanyFiles/list?'],
  ['customers', {}, '', 'erpPurchaseSupplier/list?auditStatus=2&commercialType='],
  ['customersPopup', { commercialType: 1 }, '水务', 'erpPurchaseSupplier/list?commercialType=1&enterpriseName=*水务*'],
  ['suppliers', { isNoJudge: '1' }, '', 'erpPurchaseSupplier/list?commercialType=2&officialType=0&enterpriseName='],
  ['teams', { tdlx: 3 }, '核算', 'erpOmcTeamManager/list2?auditStatus=2&tdlx=3&queryType=children&teamType=1&tdmc=核算'],
  ['teamsPopup', { queryType: '' }, '', 'erpOmcTeamManager/list2?auditStatus=2&teamType=1'],

  ['projects', {}, '', 'queryOmcProjectList?dataIsolation=&sysOrgCode=&isRdTask=development'],
  ['projects', { isRdTask: '', signUnit: 'C1' }, '河道', 'queryOmcProjectList?dataIsolation=&sysOrgCode=&companyId=C1&projectName=*河道*'],
  ['projects', { isRdTask: '', projectStatus: '1', tenderStatus: '0' }, '', 'queryOmcPrepareProjectList?dataIsolation=&sysOrgCode=&status=1&projectTenderStatus=0'],
  ['projects', { isRdTask: '', queryOmcPrepareProjectList: true }, '', 'queryOmcPrepareProjectList?dataIsolation=&sysOrgCode='],
  ['distributionProjects', { projectStatus: 2 }, '', 'queryDistributionProjectList?dataIsolation=&dataType=&sysOrgCode=&status=2'],
  ['distributionProjects', { projectStatus: '1' }, '', 'queryOmcPrepareProjectList?dataIsolation=&dataType=&sysOrgCode=&status=1'],
  ['distributionProjects', { useType: 'tender' }, '', 'queryOmcPrepareProjectList?dataIsolation=&dataType=&sysOrgCode='],
  ['distributionProjects', { projectStatus: '1', isProductionClose: true }, '', 'queryOmcProjectList?dataIsolation=&dataType=&sysOrgCode=&status=1'],
  ['projectsPopup', { projectStatus: '2', teamId: 'T1' }, '', 'queryOmcProjectList?dataIsolation=&dataType=&status=2&teamName2=T1'],
  ['projectsPopup', { useType: 'tender', queryParamType: 2 }, '', 'queryOmcPrepareProjectList?dataIsolation=&dataType=&isManagement=true'],

  ['taskFiles', { projectId: 'P1', customParams: { projectId: 'P2' } }, '', 'erpOmcProjectTaskFinal/queryPageList?projectId=P2&projectName=**'],
  ['tasks', { api: erpOmcProjectTaskAllList }, '监测', 'erpOmcProjectTask/queryAllList?projectId=&categoryName=*监测*'],
  ['projectTasks', { distributionType: '!cancel' }, '', 'erpOmcProjectTask/list?distributionType=!cancel'],
  ['exemptionObjects', { projectId: 'P1' }, '', 'erpOmcProjectTaskFinal/queryPageList?projectId=P1'],
  ['progressTemplates', { confirmIncomeMethod: '1,3' }, '环评', 'erpProgressTemplate/list?disableFlag=0&confirmIncomeMethod=1,3&templateName=*环评*'],
  ['tenders', {}, '', 'listForPop?isBid=0&isResult=false&tenderUnit=&queryType=&dataIsolation=&dataType='],
  ['tenders', { isBid: 1, projectId: 'P1' }, '河道', 'listForPop?isBid=1&isResult=false&tenderUnit=&queryType=&dataIsolation=&dataType=&prepareProjectId=P1&projectName=*河道*'],
  ['platformAccounts', { dataType: 'emp' }, '采购', 'erpOmcPlatformAccountFinal/list2?status=2&dataType=emp&ptmc=采购'],

  ['contracts', { projectId: 'P1', signUnit: 'C1' }, '', 'erpOmcContractManagerFinal/list2?status=2,3&xmmc=P1&qddw=C1'],
  ['contractsPopup', { status: '', isCategoryType: '' }, '服务', 'erpOmcContractManagerFinal/list2?isCategoryType=&sysOrgCode=&htmc=*服务*'],
  ['paymentNodes', { contractId: 'H1' }, '', 'queryListByContractId?contractId=H1'],
  ['paymentNodesPopup', { isFinance: true }, '', 'queryListByContractId?contractId=&isFinance=1'],
  ['materials', { provisionSmall: 'M1', auditStatus: '2' }, '滤膜', 'erpMaterial/list?provisionSmall=M1&auditStatus=2&materialName=滤膜'],
  ['calibrationOpinions', { teamId: 'T1' }, '', 'listOnlyForPop?purchaseBill=&teamId=T1'],
  ['calibrations', { teamId: 'T1' }, '', 'erpPurchaseCalibration/allList?pageSize=0&bpmStatus=3'],
  ['calibrations', { teamId: 'T1', projectId: 'P1' }, '', 'erpPurchaseCalibration/allList?teamId=T1&projectId=P1&checkStatus=2&bpmStatus=3'],
  ['calibrations', { allowExistAll: 'yes', billStatus: '1,2' }, 'DB', 'erpPurchaseCalibration/allList?billStatus=1,2&purchaseBill=*DB*&bpmStatus=3'],
  ['calibrationsToImport', { billStatus: '1,2' }, '', 'erpPurchaseCalibration/allList?purchaseBill=&sysOrgCode=&checkStatus=2&billStatus=1,2'],
  ['purchaseChecklists', {}, '2026-03', 'erpPurchaseChecklist/list?monthDate=2026-03&sysOrgCode=&purchaseStatus=0'],
  ['tenderPurchases', { projectId: 'P1' }, '', 'erpPurchaseApplyInvitation/allList?sysOrgCode=&checkStatus=2&projectId=P1'],
  ['teamTenderPurchases', { teamId: 'T1' }, '', 'erpPurchaseApplyInvitation/allList?purchaseBill=&checkStatus=2&teamId=T1'],
  ['purchaseApplications', {}, 'CG', 'erpPurchaseApplyForm/allList?bpmStatus=3&purchaseBill=*CG*'],
  ['purchasePayments', { billId: 'C1' }, '', 'erpPurchaseContractPayment/list?billId=C1'],
  ['purchaseContracts', { teamId: 'T1' }, '', 'erpPurchaseContract/allList?checkStatus=2&teamId=T1'],

  ['invoiceBills', { teamId: 'T1' }, '', 'invoiceList?checkStatus=2&teamId=T1'],
  ['reimbursementBills', {}, '', 'erpFinanceReimbursementBill/allList?'],
  ['reimbursementBills', { isBalanced: '0' }, 'FY', 'erpFinanceReimbursementBill/allList?isBalanced=0&billNo=*FY*'],
  ['loanBills', { companyId: 'C1' }, 'JK', 'erpFinanceLoanBill/list?companyId=C1&billNo=JK'],
  ['loanBills', { checkStatus: 2, settleAccounts: 0 }, '', 'erpFinanceLoanBill/list?checkStatus=2&settleAccounts=0'],
  ['paymentSlips', { teamId: 'T1' }, 'FK', 'erpFinancePaymentSlip/allList?checkStatus=2&isBalanced=0&isRelContract=1&teamId=T1&billNo=FK'],
  ['depositBills', { projectId: 'P1', feeCategory: 1 }, '', 'erpFinanceProjectDepositBill/allList?checkStatus=2&isBalanced=0&preProjectId=P1&feeCategory=1'],
  ['depositBills', { feeCategory: '1,3' }, '', 'erpFinanceProjectDepositBill/allList?checkStatus=2&isBalanced=0&feeCategory_MultiString=1,3'],
  ['bankBranches', {}, '长江路', 'erpFinanceKingdeeBaseBank/list?column=id&order=asc&interviewResult=1&bankBranchName=*长江路*'],
  ['oilCards', {}, '', 'popList?column=createTime,id&cardRecipientName='],

  ['seals', { sealCompany: 'C1' }, '', 'erpSealCertificateFileManage/list1?sealCompany=C1&pageSize=100'],
  ['projectArchives', { archiveMajorCategory: 'A1' }, '', 'erpProjectArchiveFile/list?archiveMajorCategory=A1&archiveMinorCategory='],
  ['archiveDocuments', { docBigCategory: 'A1' }, 'DA', 'erpOaDocBaseInfo/list?docBigCategory=A1&docSmallCategory=&billNo=*DA*'],
  ['newHires', {}, '陈', 'erpHrApplyRegisterBill/list2?interviewResult=1&name=陈'],
  ['trainings', {}, '', 'erpHrTrainingFinal/allList?handlerId=$me&status=normal&changeStatus=unchanged'],
]

test.each(cases)('%s with %o and "%s": %s', async (name, given, keyword, asked) => {
  // The pickers differ in their query types. The cast puts them under one signature, so that
  // `list` can be called for whichever row is run.
  const def = pickers[name] as PickerDef
  await def.list(fullQuery(def.query, given), keyword, page)
  // A row that ends in "?" yields an empty query and so expects nothing beyond the usual values.
  // `$me` stands for the signed-in user's id, which is not known when the table is written.
  const [path, query] = asked.replace('$me', getUserInfo().empId).split('?') as [string, string]
  // Several rows ask the same path, so only the latest request belongs to this row.
  const sent = Object.entries((await received(path)).at(-1)!.query)
  // Paging and sorting count only where they differ from the usual: `calibrations` without a
  // project has to name pageSize=0, and `bankBranches` column=id and order=asc. A usual parameter
  // that is not sent at all goes unnoticed here.
  const special = sent.filter(([name, value]) => name !== 'field' && value !== usual[name])
  // Both sides become plain objects, so the order of parameters is free. An empty value still
  // counts: "sysOrgCode=" demands that the parameter is sent, while a row without it demands that
  // it is not.
  expect(Object.fromEntries(special)).toEqual(Object.fromEntries(new URLSearchParams(query)))
})

test('every picker is in the table', () => {
  // The index exports more than pickers can be assumed to be, so a picker is recognised by being
  // an object with a `list`.
  const defs = Object.entries(pickers).filter(([, one]) => typeof one === 'object' && 'list' in one)
  // Comparing the missing names with an empty array, rather than checking a boolean, makes a
  // failure print which pickers lack a row.
  expect(defs.map(([name]) => name).filter(name => !cases.some(([known]) => known === name))).toEqual([])
})

test('the posts of the user narrow the teams, asked for once an opening', async () => {
  const { teams } = pickers
  const { deptId } = getUserInfo()
  // Plays one opening: two pages are listed with the same `query` object. It gives back whether
  // the first page had rows, and the `parentId` of each team request the two calls caused.
  const asked = async (isApi: string, proposerDeptId: string) => {
    const query = fullQuery(teams.query, { isApi, proposerDeptId })
    // Rows of the table have already asked for teams, so the requests of this opening are the ones
    // after this count.
    const before = (await received('list2')).length
    const rows = rowsOf((await teams.list(query, '', page)).result)
    await teams.list(query, '', { ...page, pageNo: 2 })
    return { rows: rows.length > 0, lists: (await received('list2')).slice(before).map(({ query }) => query.parentId) }
  }
  // Empty `lists` means more than an empty result: neither page sent a team request at all. The
  // same holds for the user's own department under 'paymentContract' below.
  expect(await asked('travellingExpenses', 'elsewhere')).toEqual({ rows: false, lists: [] })
  expect(await asked('paymentContract', deptId)).toEqual({ rows: false, lists: [] })
  const narrowed = await asked('expenseReimbursement', deptId)
  // Two matches, one for each page: the second page must carry the narrowing `parentId` too, or
  // scrolling would bring in teams that the first page had left out.
  expect(narrowed).toEqual({ rows: true, lists: [expect.stringMatching(/^1\d+$/), expect.stringMatching(/^1\d+$/)] })
  // Three openings of two pages each make six calls of `list`, yet only two requests for posts, so
  // at least one opening needs none. The number is a total since the stage was set up; another
  // test that asks for posts earlier would change it.
  expect(await received('queryPostInfoByFinance')).toHaveLength(2)
})

test('without a project no tasks are asked for', async () => {
  const { projectTasks } = pickers
  // `isRequest: false` is what matters: the table's `projectTasks` row names no project either,
  // and does send a request. The result must still have a shape that `rowsOf` can read.
  const { result } = await projectTasks.list(fullQuery(projectTasks.query, { isRequest: false }), '', page)
  expect(rowsOf(result)).toEqual([])
})

test('the leads of a project’s tasks are told apart, over all pages', async () => {
  const { exemptionObjects } = pickers
  // Two pages of [id, name] pairs, with a blank lead, exact repeats, one id under two names, and
  // an id without a name.
  const [first, second] = [
    [
      ['1', '甲'],
      ['', ''],
      ['1', '甲'],
      ['2', '乙'],
    ],
    [
      ['2', '乙'],
      ['2', '乙二'],
      ['3', ''],
    ],
  ].map(page => page.map(([id, name]) => ({ id: id!, name })))
  // The second argument holds the leads shown so far, none for the first page. Of its four rows,
  // the blank one and the second '甲' drop out.
  const shown = exemptionObjects.choose!(first!, [])
  expect(shown.map(lead => lead.name)).toEqual(['甲', '乙'])
  // Only new leads come back, not the earlier ones again. '乙' is already shown, but '乙二' stays
  // although it shares id 2, since id and name count together. Id 3 stays without a name, as only
  // a row with both empty is dropped.
  expect(exemptionObjects.choose!(second!, shown).map(lead => lead.name)).toEqual(['乙二', ''])
})

test('leads are not read as bare ids while the staff is missing', async () => {
  // Id '1' is read twice, first without any staff options and then with one for `empId`. The first
  // must give no lead rather than one named '1'; the second takes its name from the option's text.
  const read = (dictOptions = {}) => pickers.exemptionObjects.read!('1', { projectId: '', dictOptions }, true)
  expect((await read()).result).toEqual([])
  expect((await read({ empId: [{ value: '1', text: '甲' }] })).result).toEqual([{ id: '1', name: '甲' }])
})
