/*
 * Pins the border between name and phone: eight Chinese characters are still a name, nine or one
 * Latin letter are not.
 */
import { expect, test } from 'vitest'
import { searchKey } from './searchKey'

test.each([
  ['', { realname: '', phone: '' }],
  ['王芳', { realname: '王芳' }],
  ['一二三四五六七八', { realname: '一二三四五六七八' }],
  ['一二三四五六七八九', { phone: '一二三四五六七八九' }],
  ['王fang', { phone: '王fang' }],
  ['13812345678', { phone: '13812345678' }],
])('"%s" is searched as %o', (text, key) => expect(searchKey(text)).toEqual(key))
