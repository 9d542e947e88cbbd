/*
 * Tests the preview address by undoing its encoding: the file's address and the watermark must
 * come back unchanged, and what isn't an HTTP address must give an empty string.
 */
import { expect, test } from 'vitest'
import { previewAddress } from './previewAddress'

const read = (address: string) => {
  const query = new URL(address).searchParams
  // atob gives one character per byte, so the bytes are decoded as UTF-8 afterwards to restore
  // Chinese names.
  const bytes = Uint8Array.from(atob(query.get('url')!), letter => letter.charCodeAt(0))
  return [new TextDecoder().decode(bytes), query.get('watermarkTxt'), query.get('officePreviewType')]
}

test.each([
  ['https://files.example/static/年度 报告&附表+1.docx', '环评一部-周敏-0001'],
  ['http://files.example/a%25b.pdf', undefined],
])('%s reaches the preview service whole', (file, watermark) => {
  expect(read(previewAddress(file, watermark))).toEqual([file, watermark ?? '', 'image'])
})

test.each(['javascript:alert(1)', 'file:///etc/passwd', ''])('"%s" is no file of a server', file => {
  expect(previewAddress(file)).toBe('')
})
