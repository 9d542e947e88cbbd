/*
 * Pins the password rule: each refused sample breaks exactly one condition, while an underscore, a
 * space and a Chinese character each count as the something else.
 */
import { expect, test } from 'vitest'
import { isStrongPassword } from './isStrongPassword'

test.each([
  ['abcdefgh1', false],
  ['abc_123', false],
  ['12345678_', false],
  ['abcd_123', true],
  ['ABCD 123', true],
  ['abcd密123', true],
])('"%s" is strong: %s', (password, strong) => expect(isStrongPassword(password)).toBe(strong))
