/*
 * Checks the attachment rules as plain functions, and the two upload components on a stage in the
 * browser. In the component tests `control` decides how `common/upload` answers and `choose` picks
 * the files. The outcome is read from the bound value, the messages on the screen and the reported
 * upload state. Stored names carry a number that differs from run to run, so paths are matched by
 * pattern.
 */
import { h, ref } from 'vue'
import { expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { fields, section, useForm } from '@/fields'
import { arrives, control, stage } from '#tests/stage'
import QUploadFile from './qUploadFile.vue'
import QUploadImage from './qUploadImage.vue'
import { extensionOf, sizeText } from '@/utils/files'
import { objectionTo } from './fileRules'

const MB = 1024 * 1024

// The two size limits treat their edge differently: exactly 50 MB is refused under `fillSize: 50`
// and one byte less passes, while exactly 500 MB still passes the general limit, which holds
// without any rules. Types are compared with their case, so `.Pdf` fits neither `.pdf` nor `.PDF`.
// A name without an extension gets no objection.
test.each([
  [{ name: 'a.pdf', size: 50 * MB }, { fillSize: 50 }, '请上传50MB以内的文件'],
  [{ name: 'a.pdf', size: 50 * MB - 1 }, { fillSize: 50 }, undefined],
  [{ name: 'a.pdf', size: 500 * MB + 1 }, {}, '请上传500MB以内的文件'],
  [{ name: 'a.pdf', size: 500 * MB }, {}, undefined],
  [{ name: 'a.Pdf', size: 1 }, { fileType: '.pdf, .PDF', fileTypeText: '请上传pdf！' }, '请上传pdf！'],
  [{ name: 'a.exe', size: 1 }, { fileType: '.pdf, .PDF' }, '请上传正确的文件格式！'],
  [{ name: 'readme', size: 1 }, { fileType: '.pdf, .PDF' }, undefined],
])('may %o be attached with %o', (file, rules, objection) => expect(objectionTo(file, rules)).toBe(objection))

test('sizes and extensions as people read them', () => {
  expect([1023, 1536, 5 * MB, 2048 * MB].map(sizeText)).toEqual(['1023B', '1.50KB', '5.00MB', '2.00GB'])
  // Only the part from the last dot on counts.
  expect(['a.b.docx', 'readme'].map(extensionOf)).toEqual(['.docx', ''])
})

/** The user chooses these files in the browser's own dialog, which no test can reach. */
function choose(names: string | string[], control = '上传文件') {
  // Replaces just the next click on an input. It must be a `function`, because `this` is the input
  // that receives the files and then reports the change.
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementationOnce(function (this: HTMLInputElement) {
    const chosen = new DataTransfer()
    for (const name of [names].flat()) chosen.items.add(new File(['content'], name))
    this.files = chosen.files
    this.dispatchEvent(new Event('change'))
  })
  // The replacement has to be in place before the button is pressed, since the press leads to the
  // input's click.
  return screen.getByRole('button', { name: control }).click()
}

test('files go up side by side and hold the save buttons; failed ones are sent again, cancelled ones are gone', async () => {
  const bill = ref({ attachments: 'upload/old.pdf' })
  let form!: ReturnType<typeof useForm>
  await stage({
    setup() {
      form = useForm()
      return () => section('附件信息', [fields(bill.value).files('attachments')])
    },
  })
  // Only the first upload is held: `cancelled.pdf` stays under way while `a.pdf` and `b.pdf`
  // overtake it.
  await control('hold', 'common/upload')
  await arrives('common/upload', () => choose('cancelled.pdf'))
  await choose('a.pdf')
  await choose('b.pdf')
  // Either of the two may be stored first, so the pattern takes both orders. New files stand
  // before the old one.
  await vi.waitFor(() =>
    expect(bill.value.attachments).toMatch(/^upload\/[ab]_\d+\.pdf,upload\/[ab]_\d+\.pdf,upload\/old\.pdf$/),
  )
  // Two files are stored, but the held one still keeps the form busy until it is cancelled.
  expect(form.isBusy.value).toBe(true)
  await screen.getByRole('button', { name: '取消上传' }).click()
  await vi.waitFor(() => expect(form.isBusy.value).toBe(false))
  await control('release')
  const before = bill.value.attachments

  // A refusal is final: its message is shown and the file leaves the list, as sending it again
  // would not help.
  await control('refuse', 'common/upload', { message: '文件已损坏' })
  await choose('refused.pdf')
  await expect.element(screen.getByText('文件已损坏')).toBeVisible()
  expect(screen.getByText('refused.pdf').elements()).toHaveLength(0)

  await control('refuse', 'common/upload', { status: 502 })
  await choose('failed.pdf')
  await expect.element(screen.getByText('上传失败', { exact: true })).toBeVisible()
  // A failed file, unlike a refused one, stays and keeps the form busy, because a save now would
  // lack it. The stored value is untouched.
  expect([form.isBusy.value, form.uploads(), bill.value.attachments]).toEqual([true, 'failed', before])
  // The 502 was for one request only, so the second attempt goes through.
  await screen.getByRole('button', { name: '重试' }).click()
  await vi.waitFor(() => expect(bill.value.attachments).toMatch(/^upload\/failed_\d+\.pdf,upload\/[ab]_/))
  expect(form.isBusy.value).toBe(false)
})

test('two files that arrive together are both kept, and one that the page has removed stays away', async () => {
  type Files = InstanceType<typeof QUploadFile>['$props']['files']
  const files = ref<Files>([])
  await stage(() =>
    h(QUploadFile, { files: files.value, isApproval: true, 'onUpdate:files': to => (files.value = to) }),
  )
  // Sorted, because the order of arrival is open.
  const names = () => (files.value as { fileName: string }[]).map(({ fileName }) => fileName).sort()
  await Promise.all([choose('a.pdf'), choose('b.docx')])
  await vi.waitFor(() => expect(names()).toEqual(['a.pdf', 'b.docx']))
  // `7B` is the length of the text "content" that `choose` puts into each file.
  expect((files.value as object[])[0]).toMatchObject({ size: '7B', filePath: expect.stringMatching(/^upload\//) })
  // The page empties the list itself. The next upload must add to the list as it is now: a copy
  // kept from before would bring back `a.pdf` and `b.docx`.
  files.value = []
  await choose('c')
  await vi.waitFor(() => expect(names()).toEqual(['c']))
})

test('a field for one file takes no second one', async () => {
  const bill = ref({ signFile: '' })
  await stage(() => fields(bill.value).files('signFile', '用印文件', { isSingle: true }))
  await choose('a.pdf')
  await vi.waitFor(() => expect(bill.value.signFile).toMatch(/a_\d+\.pdf$/))
  const stored = bill.value.signFile
  // Pressed without `choose`: the message comes instead of a file dialog, so there is no click to
  // replace.
  await screen.getByRole('button', { name: '上传文件' }).click()
  await expect.element(screen.getByText('只允许上传一个附件！')).toBeVisible()
  expect(bill.value.signFile).toBe(stored)
})

test('a picture that fails waits to be sent again, the others go on, and only stored paths are kept', async () => {
  const paths = ref('/upload/old.png')
  const states: unknown[] = []
  await stage(() =>
    h(QUploadImage, {
      fileList: paths.value,
      'onUpdate:fileList': to => (paths.value = to),
      onUploads: state => states.push(state),
    }),
  )
  await control('refuse', 'common/upload', { status: 502 })
  await choose(['a.png', 'b.png', 'c.png'], '添加图片')
  await expect.element(screen.getByText('图片上传失败，请重试')).toBeVisible()
  // The failure of `a.png` doesn't stop the two after it. The old path loses its leading slash
  // once the list is written anew.
  await vi.waitFor(() => expect(paths.value).toMatch(/^upload\/old\.png,upload\/b_\d+\.png,upload\/c_\d+\.png$/))
  // Three files give two reports: the state is told when it changes, not per file, and one failed
  // file outweighs those still under way.
  expect(states).toEqual(['uploading', 'failed'])
  await screen.getByRole('button', { name: '上传失败，重试' }).click()
  // The repeated picture goes to the end, behind those stored before it, whereas attachments put
  // new files first.
  await vi.waitFor(() => expect(paths.value).toMatch(/,upload\/a_\d+\.png$/))
  await vi.waitFor(() => expect(states).toEqual(['uploading', 'failed', 'uploading', undefined]))
  await screen.getByRole('button', { name: '删除图片' }).first().click()
  expect(paths.value).toMatch(/^upload\/b_\d+\.png,upload\/c_\d+\.png,upload\/a_\d+\.png$/)
})
