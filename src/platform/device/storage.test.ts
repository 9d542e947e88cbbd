/*
 * Checks that `storage` gives back what it was given and that nobody can alter a stored record
 * from outside. It runs on `localStorage`, which serves as long as `loadStorage` has not put the
 * phone's texts in place.
 */
import { beforeEach, expect, test } from 'vitest'
import { storage } from './storage'

beforeEach(() => localStorage.clear())

test('gives back texts as texts and records as records, and an empty text for what is not there', () => {
  storage.set('menu', '[{"title":"首页"}]')
  storage.set('userInfo', { id: '7', employee: { photo: '' } })
  // Stored as JSON with its quotes, so it comes back as this text and not as the number 7.
  storage.set('code', '007')
  expect(storage.get('menu')).toBe('[{"title":"首页"}]')
  expect(storage.get('userInfo')).toEqual({ id: '7', employee: { photo: '' } })
  expect(storage.get('code')).toBe('007')

  storage.remove('userInfo')
  expect(storage.get('userInfo')).toBe('')
  expect(storage.get('never')).toBe('')
})

test('what is changed outside never changes what is stored', () => {
  const user = { id: '7', employee: { photo: 'a' } }
  storage.set('userInfo', user)
  user.employee.photo = 'b'
  const stored = storage.get<typeof user>('userInfo') as typeof user
  expect(stored.employee.photo).toBe('a')
  expect(() => (stored.employee.photo = 'c')).toThrow()
})
