/*
 * Checks the names that `fileName` makes from paths and `fileNameIn` from addresses.
 */
import { expect, test } from 'vitest'
import { fileName, fileNameIn } from './fileName'

// In the last case `.docx` takes 5 of the 80 characters, which leaves 75 for the stem.
test.each([
  ['upload/2026/合同 #3.pdf', '合同 #3.pdf'],
  ['..\\..\\etc\\passwd', 'passwd'],
  ['../../..', 'file'],
  ['a/..', 'file'],
  ['', 'file'],
  ['.htaccess', 'htaccess'],
  ['a\u0000b?.doc', 'a_b_.doc'],
  ['发票\u202efdp.apk', '发票fdp.apk'],
  [`${'长'.repeat(200)}.docx`, `${'长'.repeat(75)}.docx`],
])('%j is kept as %j', (given, kept) => {
  expect(fileName(given)).toBe(kept)
})

// The query is dropped, and `%2F` separates folders once it is decoded.
test.each([
  ['https://gateway.test/static/upload/%E7%8E%B0%E5%9C%BA%20%E7%85%A7%E7%89%87.png?size=2', '现场 照片.png'],
  ['https://gateway.test/static/100%.png', '100%.png'],
  ['https://gateway.test/static/..%2F..%2Fetc%2Fpasswd', 'passwd'],
])('the file at %s is kept as %j', (address, kept) => {
  expect(fileNameIn(address)).toBe(kept)
})
