/*
 * Drives the archive lookup form in a browser and compares the body that reaches the server when a
 * draft is saved. Each test starts from a newly opened form that already has its number; the
 * helpers go through the pickers as a user would.
 */
import { h } from 'vue'
import { received, stage } from '#tests/stage'
import { beforeEach, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { openPage } from '@/platform'
import { chineseDate, today } from '@/utils/dates'

const button = (name: string | RegExp) => screen.getByRole('button', { name, exact: typeof name === 'string' })
const saved = async () => (await received('erpOaDocReferenceBill/add')).at(-1)!.body as Record<string, string>

async function choose(field: string, entry: string) {
  await button(new RegExp(`^${field}`)).click()
  // A locator that matches several elements cannot be clicked, so the last match is taken.
  await screen.getByText(entry, { exact: true }).last().click()
  await button('确认').click()
  // Waits until the field shows the entry, so that the next step does not start from the old
  // choice.
  await expect.element(button(new RegExp(`^${field}`))).toHaveTextContent(entry)
}

async function chooseFile(name: RegExp) {
  await button(/^文件名称/).click()
  await screen.getByRole('radio', { name }).first().click()
  await button('确定').click()
  await expect.element(button(/^文件名称/)).not.toHaveTextContent('请选择')
}

async function saveDraft() {
  await button('保存').click()
  // The staged page shows again once the form has closed; only then is the recorded request read.
  await expect.element(screen.getByText('列表')).toBeVisible()
  return saved()
}

beforeEach(async () => {
  await stage(() => h('p', '列表'))
  openPage('/pages/work/ErpOaDocReferenceBillForm')
  await expect.element(screen.getByText(/^DACY\d+/)).toBeVisible()
})

test('a draft may be saved as it stands', async () => {
  expect(await saveDraft()).toMatchObject({
    bpmBizTitle: `档案查阅单-周敏 - ${chineseDate(today())}`,
    docBigCategory: '',
    attachment: null,
  })
})

test('what a file brings along goes with its class, but for its number', async () => {
  await choose('档案大类', '会计档案')
  await choose('档案小类', '会计凭证')
  await chooseFile(/会计凭证/)
  // The class changes after a file was chosen. That clears the sub-class, the file and its
  // details, while docBillNo keeps the number the file brought.
  await choose('档案大类', '项目档案')
  const bill = await saveDraft()
  expect(bill).toMatchObject({
    bpmBizTitle: `档案查阅单-项目档案 - 周敏 - ${chineseDate(today())}`,
    docBigCategory: 'A04A03',
    docSmallCategory: null,
    docName: null,
    docTeamId: null,
    docClassification: null,
    docAddress: null,
    docBillNo: expect.stringMatching(/^DA\d+/),
  })
})

test('a project’s file fills in what it calls by other names', async () => {
  await choose('档案大类', '项目档案')
  await choose('档案小类', '设计图纸')
  await chooseFile(/KW-XM/)
  expect(await saveDraft()).toMatchObject({
    docName: expect.stringMatching(/^1\d+/),
    docTeamId: expect.stringMatching(/^1\d+/),
    docClassification: expect.stringMatching(/^[123]$/),
    docAddress: expect.stringMatching(/^档案室/),
  })
})
