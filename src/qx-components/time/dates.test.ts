/*
 * Checks how times are written, where the picker starts, how a range is spread into days, and what
 * the fields store. The first tests call the functions directly; the later ones mount a field on a
 * reactive bill, work its popup in a browser and then read the bill.
 */
import dayjs from 'dayjs'
import { reactive } from 'vue'
import { expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { fields } from '@/fields'
import { doubleTap } from '#tests/doubleTap'
import { stage } from '#tests/stage'
import { daysOf } from '../calendar/days'
import { startOf, timeText, type TimeMode } from './formats'

/**
 * Here `mm` is the month and `MM` the minutes, the reverse of dayjs, so `timeText` has to
 * translate the tokens.
 */
const usual = 'yyyy-mm-dd hh:MM:ss'

test.each<[TimeMode, string, string]>([
  ['date', usual, '2024-03-05'],
  ['year-month', usual, '2024-03'],
  ['time', usual, '14:30'],
  ['datetime', usual, '2024-03-05 14:30:00'],
  ['datetime', 'yyyy-mm-dd hh', '2024-03-05 14'],
])('%s as "%s" is %s', (mode, format, text) => expect(timeText('2024-03-05 14:30:00', mode, format)).toBe(text))

/**
 * Both are midnights, so `most` is the beginning of its day: any later moment is pulled back to
 * 2024-12-31 00:00.
 */
const [least, most] = [dayjs('2024-01-01').valueOf(), dayjs('2024-12-31').valueOf()]
test.each<[string, TimeMode, string]>([
  ['2024-03-05', 'date', '2024-03-05 00:00'],
  ['2024-03-05 14:30:00', 'datetime', '2024-03-05 14:30'],
  ['2019-03-05', 'date', '2024-01-01 00:00'],
  // Nothing chosen: today, as near as the bounds let it come.
  ['', 'date', '2024-12-31 00:00'],
])('"%s" in mode %s starts the picker at %s', (value, mode, start) =>
  expect(startOf(value, mode, least, most).format('YYYY-MM-DD HH:mm')).toBe(start),
)

// The bounds must not count in this mode: 09:05 is placed on 2000-01-01, and pulling that up to
// `least` would make it 00:00.
test('a time of day starts at its own hour, an empty one now', () => {
  expect(startOf('09:05', 'time', least, most).format('HH:mm')).toBe('09:05')
  // The clock runs on between the two calls, hence a tolerance of one minute.
  expect(Math.abs(startOf('', 'time', least, most).diff())).toBeLessThan(60_000)
})

test('all days of a range', () => {
  // Crosses the end of February in a leap year, so the 29th has to appear.
  expect(daysOf(['2024-02-28', '2024-03-01'])).toEqual(['2024-02-28', '2024-02-29', '2024-03-01'])
  expect(daysOf(['2024-05-01', '2024-05-01'])).toEqual(['2024-05-01'])
})

/**
 * The lookahead keeps a day from matching a longer number, 2 from matching 21, yet allows other
 * text after it.
 */
const day = (number: number) => screen.getByRole('gridcell', { name: new RegExp(`^${number}(?!\\d)`) }).click()

test('a range goes into two entries, and may be a single day', async () => {
  const bill = reactive({ start: '2024-05-01 00:00:00', end: '2024-05-31 23:59:59' })
  const onPick = vi.fn()
  const f = fields(bill)
  await stage(() => f.range('start', 'end', '服务期限', { onPick }))
  await screen.getByRole('button', { name: '服务期限 2024-05-01~2024-05-31' }).click()
  // The same day is tapped twice, once for each end of the range.
  await day(8)
  await day(8)
  await screen.getByRole('button', { name: '确认' }).click()
  await vi.waitFor(() => expect(onPick).toHaveBeenCalledExactlyOnceWith(['2024-05-08', '2024-05-08'], undefined, true))
  expect(bill).toEqual({ start: '2024-05-08', end: '2024-05-08' })
})

/** Throws the wheel of a picker: it goes on turning when the finger has left. */
function throwWheel(wheel: Element, by: number) {
  const { x, y, width, height } = wheel.getBoundingClientRect()
  const fire = (type: string, clientY: number) => {
    const touches = [new Touch({ identifier: 1, target: wheel, clientX: x + width / 2, clientY })]
    wheel.dispatchEvent(new TouchEvent(type, { touches, changedTouches: touches, bubbles: true, cancelable: true }))
  }
  const middle = y + height / 2
  // The events follow one another without a pause, so the finger leaves at speed. A negative `by`
  // pushes upwards, towards the later entries.
  fire('touchstart', middle)
  fire('touchmove', middle + by / 2)
  fire('touchmove', middle + by)
  fire('touchend', middle + by)
}

test('a wheel that still turns is taken where the tap on "确认" stops it', async () => {
  const bill = reactive({ deadline: '2026-03-05 10:30:00' })
  await stage(() => fields(bill).datetime('deadline', '截止时间'))
  await screen.getByRole('button', { name: '截止时间' }).click()
  await screen.getByRole('button', { name: '下一步' }).click()
  const confirm = screen.getByRole('button', { name: '确认' })
  await expect.element(confirm).toBeVisible()
  // The last column holds the minutes. The click that follows is made on the element itself, at
  // once; awaiting a locator's click could give the wheel time to come to rest.
  throwWheel([...document.querySelectorAll('.van-picker-column')].at(-1)!, -120)
  ;(confirm.element() as HTMLElement).click()
  // The throw carries the minutes from 30 to the end of their column, 59.
  await vi.waitFor(() => expect(bill.deadline).toBe('2026-03-05 10:59:00'))
})

test('a double tap on "下一步" does not confirm the time that nobody has turned to', async () => {
  const bill = reactive({ deadline: '' })
  await stage(() => fields(bill).datetime('deadline', '截止时间'))
  await screen.getByRole('button', { name: '截止时间' }).click()
  const next = screen.getByRole('button', { name: '下一步' })
  await expect.element(next).toBeVisible()
  // The second tap comes when "确认" may already have taken the place of "下一步"; the bill has to stay
  // empty all the same.
  await doubleTap(next.element())
  await expect.element(screen.getByRole('button', { name: '确认' })).toBeVisible()
  expect(bill.deadline).toBe('')
})
