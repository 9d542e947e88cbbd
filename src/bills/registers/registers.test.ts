/*
 * Checks the register rules as plain functions, then the pages by tapping through them as a user
 * would, against a test server. `control` disturbs a named call: it is refused, cut off, held
 * back, or carried out with its answer lost. `received` lists the calls that arrived, which also
 * proves what was not sent. A disturbance has to end with the call it hits, since the retries
 * below expect to succeed.
 */
import { arrives, control, received, release, stage } from '#tests/stage'
import { attach, button, fill, isAt, says, tap, turn } from '#tests/roads/taps'
import { origin } from '#tests/world'
import { beforeEach, describe, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { erpPurchaseSupplierApi } from '@/api/registers'
import { need, type PageResult } from '@/api/request'
import { goBack, openPage, pressBack } from '@/platform'
import { useStore } from '@/store'
import { askSubPage } from './askSubPage'
import { materialActs, supplierActs } from './auditActs'
import { actsOffered, isFilledIn } from './rules'
import type { Supplier } from './supplier'

const SUPPLIER_FORM = '/pages/purchase/ErpPurchaseSupplierForm'
const MATERIAL_FORM = '/pages/purchase/ErpMaterialForm'

// 0 counts as filled in, "" and null do not. A missing `price` is not asked for, so the second
// record is complete; the last has neither required entry and is not.
test.each([
  [{ name: '甲', price: 0, remark: '' }, true],
  [{ name: '甲' }, true],
  [{ name: '甲', price: '' }, false],
  [{ name: '甲', price: null }, false],
  [{ name: undefined, price: 1 }, false],
  [{ remark: '乙' }, false],
])('%o is complete: %s', (record, complete) => expect(isFilledIn(record, ['name', 'price'])).toBe(complete))

// The last two columns are what a supplier and a material offer. "2" as text counts like 2. The
// fourth row holds the permission names apart: suppliers need "audits", materials "audit".
test.each([
  [2, ['erpPurchaseSupplier:counterTrial'], '反审', ''],
  ['2', ['erpPurchaseSupplier:audits', 'erpMaterial:counterTrial'], '授信', '反审'],
  [1, ['erpPurchaseSupplier:audits'], '审核 驳回', ''],
  [1, ['erpPurchaseSupplier:audit', 'erpMaterial:audit'], '', '审核 驳回'],
  [1, ['erpPurchaseSupplier:counterTrial', 'erpMaterial:counterTrial'], '', ''],
  [0, ['erpPurchaseSupplier:audits', 'erpMaterial:audit'], '', ''],
  [2, [], '', ''],
])('state %s with %j offers "%s" for a supplier, "%s" for a material', (auditStatus, rights, ...offered) => {
  // Only `auditStatus` is read here, so the casts spare building whole rows of two different
  // types.
  const texts = [supplierActs, materialActs].map(acts =>
    actsOffered<never>(acts, { auditStatus } as never, right => (rights as string[]).includes(right))
      .map(act => act.text)
      .join(' '),
  )
  expect(texts).toEqual(offered)
})

describe('on the screen', () => {
  // The server is reset first, so that nothing an earlier test has stored shifts the numbers on
  // the tabs.
  beforeEach(async () => {
    await fetch(`${origin}/__reset`)
    await stage(() => '', 'luohaiyan')
    await useStore().actionsSetIndexList()
  })

  async function openRejectedSupplier() {
    // Takes the first supplier that is still to be submitted; the test data must hold at least
    // one.
    const { records } = need(await erpPurchaseSupplierApi.list<PageResult<Supplier>>({ auditStatus: 0 }))
    openPage(SUPPLIER_FORM, { formType: 'edit', id: records[0]!.id })
  }

  test('a sub-page answers a copy; left by its arrow it answers nothing; opened twice it opens once', async () => {
    // The copy travels in the page's query as JSON, and the "%" has to survive that.
    const contacts = [{ lxr: '赵 100%', lxfs: '13812345678' }]
    // Kept, not awaited: the promise settles only when the page is saved or left, which happens
    // further down.
    const abandoned = askSubPage('ContactsForm', contacts)
    await says('联系人：赵 100%')
    goBack()
    expect(await abandoned).toBeUndefined()

    const twice = [askSubPage('ContactsForm', contacts), askSubPage('ContactsForm', contacts)]
    await tap('保存')
    // Both calls listen for the same event, so a single 保存 answers both. Being back on the stage
    // straight after it shows that one page had opened.
    expect(await Promise.all(twice)).toEqual([contacts, contacts])
    await isAt('/stage')
  })

  test('of two equal contacts the tapped one goes, and "/" is no telephone here', async () => {
    const contact = { lxr: '赵', lxfs: '13812345678' }
    // The two contacts differ in `id` alone, so the answer can show which one was deleted.
    const answer = askSubPage(
      'ContactsForm',
      [1, 2].map(id => ({ ...contact, id })),
    )
    await tap(/联系人：赵/)
    await fill('联系电话', '/')
    await tap('保 存')
    await says('请输入正确的电话号码!')
    await tap('删 除')
    await tap('确定')
    await tap('保存')
    expect(await answer).toEqual([{ ...contact, id: 1 }])
  })

  test('a name that could not be checked does not pass, and what the record lacked it still lacks', async () => {
    // `commercialType` is left out on purpose, to see that the page adds it.
    const answer = askSubPage('ContactUnitForm', { enterpriseName: '', mainBussiness: '旧' })
    await fill('企业名称', '芜湖精密仪器有限公司')
    await tap('保存')
    await says('企业名称已存在，请重新输入！')
    await fill('企业名称', '新源')
    // A check that fails objects with the server's message, so the form stays open and the next 保存
    // has to ask again.
    await control('refuse', 'queryByEnterpriseName', { message: '查询失败' })
    await tap('保存')
    await says('查询失败')

    // The text is written on a panel of its own: 确定 keeps 新, while 返回 must drop 错.
    for (const [text, wayOut] of [
      ['新', '确定'],
      ['错', '返回'],
    ] as const) {
      await tap(/合作业务/)
      await screen.getByRole('dialog').getByRole('textbox').fill(text)
      await screen.getByRole('dialog').getByRole('button', { name: wayOut }).click()
    }
    await tap('离开')
    await tap('保存')
    // Compares the whole record, so an entry that it lacked and that came back blank would fail
    // here.
    expect(await answer).toEqual({ enterpriseName: '新源', mainBussiness: '新', commercialType: 2 })
  })

  test("documents go up under the registers' own client id", async () => {
    // Which documents the page asks for comes in the query, beside the record.
    const companyData = JSON.stringify([{ label: '营业执照', key: 'licence' }])
    const answer = askSubPage('CompanyDataForm', { licence: 'upload/old.pdf' }, { companyData })
    await attach('new.pdf')
    // Waits until the page can be saved with the new file in it.
    await expect.element(button('保存')).toBeEnabled()
    await tap('保存')
    // The new path stands before the old one, joined by ",". The pattern leaves room for what the
    // server adds to the file name.
    expect((await answer)!.licence).toMatch(/^upload\/new.*\.pdf,upload\/old\.pdf$/)
    expect(await received('common/upload')).toMatchObject([{ headers: { 'client-id': 'uvn_omb' } }])
  })

  test('a refused material can be corrected; it is added once, and keeps the code that it was given', async () => {
    openPage(MATERIAL_FORM, { formType: 'add' })
    await tap('编辑基础信息')
    await turn('物料大类', '实验耗材')
    await turn('物料小类', '化学试剂')
    // Changing the category must empty the sub-category picked just before, which is why 请选择物料小类
    // is expected below.
    await turn('物料大类', '办公用品')
    await fill('物料名称', '订书机')
    await fill('规格型号', '12#')
    await fill('参考价格', '0')
    await tap('保存')
    await says('参考价格不能为零')
    await fill('参考价格', '9.5')
    await tap('保存')
    await isAt(MATERIAL_FORM)
    await says('请选择物料小类')

    await tap('编辑基础信息')
    await turn('物料小类', '纸张耗材')
    await tap('保存')
    await tap('确定')
    // Submitting stores the material first, so this refusal meets a record that has already been
    // added.
    await control('refuse', 'erpMaterial/submit', { message: '物料已存在' })
    await tap('提交')
    await tap('确定')
    await says('物料已存在')
    // After the failure the record can be edited again while the save bar stays.
    await expect.element(button('编辑基础信息')).toBeVisible()
    await tap('提交')
    await tap('确定')
    await isAt('/stage')
    // The second attempt must find the id from the first and edit that record instead of adding
    // another.
    expect(await received('erpMaterial/add')).toHaveLength(1)
    const [again] = await received('erpMaterial/edit')
    expect(again!.body).toMatchObject({ id: expect.any(String), referencePrice: '9.50' })
    // The page holds "" for the code. `body` turns it into undefined, which JSON leaves out, so
    // the server's code is not overwritten.
    expect(again!.body).not.toHaveProperty('materialBill')
  })

  test('a material whose answer was lost stands in the list behind', async () => {
    openPage('/pages/purchase/ErpMaterialList')
    await says('物料编码')
    await tap('新增')
    await tap('编辑基础信息')
    await turn('物料大类', '办公用品')
    await turn('物料小类', '纸张耗材')
    await fill('物料名称', '订书机')
    await fill('规格型号', '12#')
    await fill('参考价格', '9.5')
    await tap('保存')
    await tap('确定')
    // The server adds the material, but the page never hears of it.
    await control('lose', 'erpMaterial/add')
    await tap('保存')
    await says('没有收到保存结果')
    goBack()
    // The lost material is among the three, so the list behind was read again although the save
    // had failed for the page.
    await expect.element(screen.getByRole('tab', { name: /待提交/ })).toHaveTextContent('(3)')
  })

  test('a supplier is not there without its contacts; going back after "编辑" shows it again', async () => {
    await control('cut', 'erpOmcCustomerManagerContact/allList')
    await openRejectedSupplier()
    await expect.element(button('重试')).toBeVisible()
    // The record itself could be read, but without its contacts it must not be offered for
    // submission.
    expect(button('提交').query()).toBeNull()
    await tap('重试')
    await tap('编辑')
    await expect.element(button('编辑联系人信息')).toBeVisible()
    // This press only leads from editing back to viewing, so 删除 shows again and the page stays.
    pressBack()
    await expect.element(button('删除')).toBeVisible()
    expect(button('编辑联系人信息').query()).toBeNull()
  })

  test('after an audit without an answer the list is read again', async () => {
    openPage('/pages/purchase/ErpPurchaseSupplierList')
    await says('企业信用代码')
    const tab = screen.getByRole('tab', { name: /审核中/ })
    await tab.click()
    await control('lose', 'erpPurchaseSupplier/audit')
    await button('审核').first().click()
    await tap('确定')
    // The audit was carried out although its answer was lost, so its row is gone from this tab.
    await expect.element(tab).toHaveTextContent('(5)')

    await control('lose', 'erpPurchaseSupplier/overrule')
    await button('驳回').first().click()
    await fill('驳回说明', '缺执照')
    // Calls that fail right behind one another are told once: the word may be the last test's.
    await arrives('overrule', () => tap('确 定'))
    // The form is still open after the lost answer. Closing it answers "", not undefined, and so
    // the list is read again.
    await tap('取 消')
    await expect.element(tab).toHaveTextContent('(4)')
  })

  test('no supplier is rejected without its reason', async () => {
    openPage('/pages/purchase/ErpPurchaseSupplierList')
    await says('企业信用代码')
    await screen.getByRole('tab', { name: /审核中/ }).click()
    await button('驳回').first().click()
    await fill('驳回说明', '缺执照')
    await control('refuse', 'updateRejectExcuseOne', { message: '说明未能保存' })
    await tap('确 定')
    await says('说明未能保存')
    expect(await received('overrule')).toEqual([])
    // The reason is still in the form; the second attempt stores it and then rejects.
    await tap('确 定')
    await says('驳回成功！')
    await expect.element(screen.getByRole('tab', { name: /待提交/ })).toHaveTextContent('(7)')
  })

  test('a supplier whose rejection is left behind midway is not rejected', async () => {
    openPage('/pages/purchase/ErpPurchaseSupplierList')
    await says('企业信用代码')
    await screen.getByRole('tab', { name: /审核中/ }).click()
    await button('驳回').first().click()
    await fill('驳回说明', '缺执照')
    // Holds back the first of the two calls, so that the user can leave between them. Its late
    // success must not set off the second.
    await control('hold', 'updateRejectExcuseOne')
    await tap('确 定')
    await says('正在提交')
    pressBack()
    await tap('离开')
    await release('updateRejectExcuseOne')
    expect(await received('overrule')).toEqual([])
  })
})
