/*
 * Runs each text through three rules: a telephone, a telephone where "/" is refused, and a mobile
 * number.
 */
import { expect, test } from 'vitest'
import { isMobile, isTelephone } from './telephone'

test.each<[text: string, telephone: boolean, withoutSlash: boolean, mobile: boolean]>([
  ['13812345678', true, true, true],
  ['12812345678', true, true, false],
  ['0551-1234567', true, true, false],
  ['0101234567', true, true, false],
  ['(010)12345678-1', true, true, false],
  ['12345', true, true, false],
  ['/', true, false, false],
  ['1234', false, false, false],
  ['1381234567', false, false, false],
  ['138123456789', false, false, false],
  ['23812345678', false, false, false],
  ['0123456', false, false, false],
  ['0551-0234567', false, false, false],
  ['(010)-12345678', false, false, false],
  ['138 12345678', false, false, false],
  ['13812345678a', false, false, false],
])('%s: a telephone %s, where "/" is none %s, a mobile %s', (text, ...passes) => {
  // A rule answers with an objection or something falsy, so `!` makes true mean accepted: "/"
  // gives true, false, false, as only the default telephone rule takes it.
  const rules = [isTelephone(), isTelephone('不对', { slash: false }), isMobile()]
  expect(rules.map(rule => !rule(text))).toEqual(passes)
})
