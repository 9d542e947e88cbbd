/*
 * Checks that paths, empty input, leading dots, control characters and overlong names each come
 * out of `fileName` as one plain name.
 */
import { expect, test } from 'vitest'
import { fileName } from './fileName'

test.each([
  ['upload/2026/合同 #3.pdf', '合同 #3.pdf'],
  ['..\\..\\etc\\passwd', 'passwd'],
  ['../../..', 'file'],
  ['a/..', 'file'],
  ['', 'file'],
  ['.htaccess', 'htaccess'],
  ['a\u0000b?.doc', 'a_b_.doc'],
  [`${'长'.repeat(200)}.docx`, `${'长'.repeat(75)}.docx`],
])('%j is kept as %j', (given, kept) => {
  expect(fileName(given)).toBe(kept)
})
