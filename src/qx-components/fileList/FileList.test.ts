/*
 * Checks the attachment helpers by themselves and the file list in a real browser page. The helper
 * tests compare plain values; the others mount the component or open pages and act through visible
 * buttons. To test what happens during a slow answer, they hold a request, act, and release it.
 * The token is stored once before all of them, and the form tests share one value that each sets
 * anew.
 */
import { h, ref } from 'vue'
import { signIn } from '#gateway/client'
import { mount } from '#tests/mount'
import { control, stage } from '#tests/stage'
import { origin } from '#tests/world'
import { beforeAll, describe, expect, it, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { pageFiles } from '@/pages'
import { openPage, storage } from '@/platform'
import { attachmentsOf, fileIcon, pathsWithout } from './attachments'
import FileList from './FileList.vue'

beforeAll(async () => {
  storage.set('ACCESS_TOKEN', (await signIn(origin, 'zhoumin')).token)
})

describe('what a stored path says', () => {
  // The icon table and the image pattern are separate, and both mind upper and lower case. So .PNG
  // and .svg count as images but get the icon "other", and .BMP is in neither. Without a dot, the
  // whole path becomes the type.
  it.each([
    ['upload/合同_1.pdf', '.pdf', 'pdf', false],
    ['upload\\a\\照片.png', '.png', 'image', true],
    ['upload/scan.PNG', '.PNG', 'other', true],
    ['upload/plan.svg', '.svg', 'other', true],
    ['upload/map.BMP', '.BMP', 'other', false],
    ['upload/readme', 'upload/readme', 'other', false],
  ])('%s', (path, type, icon, isImage) => {
    const [file] = attachmentsOf(path)
    expect(file).toMatchObject({ type, isImage, path: path.replaceAll('\\', '/') })
    expect(fileIcon(type)).toBe(`/static/synergy/${icon}.png`)
  })

  it('keeps a whole address as it is', () => {
    expect(attachmentsOf([{ filePath: 'https://a.example/b.pdf' }])[0]?.url).toBe('https://a.example/b.pdf')
  })
})

test('what stays after a deletion comes back from last to first, the list that lost a file at the end', () => {
  const files = attachmentsOf('d1.pdf,i1.png,d2.pdf,i2.png,d3.pdf')
  // Filtering keeps the same objects, which matters because the deleted file is looked up by
  // identity, not by its path.
  const lists = [files.filter(file => !file.isImage), files.filter(file => file.isImage)]
  // d2 belongs to the documents, so the pictures come first as i2, i1, followed by the remaining
  // documents as d3, d1.
  expect(pathsWithout(files[2]!, lists)).toBe('i2.png,i1.png,d3.pdf,d1.pdf')
  expect(pathsWithout(files[1]!, lists)).toBe('d3.pdf,d2.pdf,d1.pdf,i2.png')
  // With a single list there is no other to put in front, so only the order is turned round.
  expect(pathsWithout(files[2]!, [files])).toBe('d3.pdf,i2.png,i1.png,d1.pdf')
})

test('a program doesn’t look like a document', async () => {
  // With this sign in it the name reads "发票kpa.pdf".
  mount(() => h(FileList, { fileList: 'upload/发票\u202efdp_1730000000001.apk' }))
  // The direction sign and the number are gone from the name, and the real extension stands at the
  // end.
  await expect.element(screen.getByText('发票fdp.apk', { exact: true })).toBeVisible()
})

test('a file that comes late locks no other page, be it of the same kind', async () => {
  const file = '甲_1730000000001.pdf'
  const about = '/pages/mine/aboutUs'
  // Gives this route a page with nothing but a file list, so that it can be opened twice with
  // different ids.
  pageFiles[`.${about}.vue`] = async () => ({ default: () => h(FileList, { fileList: `upload/${file}` }) })
  await stage(() => undefined)
  openPage(about, { id: 1 })
  // Held before the click, so the download is still under way when the second page opens.
  await control('hold', '*.pdf')
  await screen.getByRole('button', { name: '下载' }).click()
  openPage(about, { id: 2 })
  // The second page must be there before the release, or the file would arrive while the first is
  // still in front.
  await expect.poll(() => document.querySelectorAll('.page').length).toBe(3)
  await control('release')
  await expect.element(screen.getByText(`文件已保存：${file}`)).toBeVisible()
  // The last button is on the page in front; an inert element around it would mean that the page
  // is locked.
  expect(screen.getByRole('button', { name: '下载' }).last().element().closest('[inert]')).toBeNull()
})

describe('on a form', () => {
  const value = ref('')
  const deletion = (index: number) => screen.getByRole('button', { name: '删除' }).nth(index)
  const confirmed = screen.getByRole('button', { name: '确定', exact: true })

  it('deletes a file while names are still being read, and loses no other', async () => {
    // Keeps the name lookups waiting, so that the deletion falls in the middle of them.
    await control('hold', 'queryByFillName')
    value.value = 'upload/甲_1730000000001.pdf,upload/乙_1730000000002.pdf,upload/丙_1730000000003.png'
    // The value is read while rendering, so each update from the list comes back to it as a new
    // property.
    mount(() =>
      h(FileList, { fileList: value.value, isDelete: true, 'onUpdate:fileList': to => (value.value = String(to)) }),
    )
    await deletion(1).click()
    await confirmed.click()
    // The picture's list lost nothing and comes first; the documents, now without the second file,
    // follow.
    expect(value.value).toBe('upload/丙_1730000000003.png,upload/甲_1730000000001.pdf')
    await control('release')
    await expect.element(screen.getByText('甲.pdf', { exact: true })).toBeVisible()
    await expect.element(screen.getByText('丙.png', { exact: true })).toBeVisible()
    // A late answer for the deleted file must not bring its name back.
    expect(screen.getByText(/乙/).elements()).toHaveLength(0)
  })

  it('is empty after the last one', async () => {
    value.value = 'upload/甲_1730000000001.pdf'
    mount(() =>
      h(FileList, { fileList: value.value, isDelete: true, 'onUpdate:fileList': to => (value.value = String(to)) }),
    )
    await deletion(0).click()
    await confirmed.click()
    await expect.element(screen.getByRole('img', { name: '暂无附件' })).toBeVisible()
    // No paths joined give an empty string, not null.
    expect(value.value).toBe('')
  })
})
