/*
 * Checks the office rules that need no browser: on which days a booking holds a car, which weeks a
 * calendar shows, and how the classing of a document to be sealed decides its fields and follow-up
 * changes. The cases are tables of input and expected result, and mix text with numbers because
 * codes arrive as both.
 */
import dayjs from 'dayjs'
import { describe, expect, test } from 'vitest'
import { weeksOf } from './boards/weeks'
import { holdsCar } from './cars/bookings'
import { afterBidAnswer, afterCategory, categoriesOf, detailTextOf, formTextOf, shownBy } from './seals/rules'

// Columns are the last booked day, the day of return, the status and the days held. A return on
// the 4th still holds the 4th, a late one adds nothing after the 5th, and one on or before the 3rd
// frees the whole booking.
test.each([
  ['not returned', 5, null, '2', [3, 4, 5]],
  ['returned a day early', 5, 4, '3', [3, 4]],
  ['returned late', 5, 6, '3', [3, 4, 5]],
  ['returned on its first day', 5, 3, '3', []],
  ['returned before it began', 5, 2, '3', []],
  ['of one day', 3, null, 2, [3]],
  ['of one day, returned', 3, 3, '3', []],
  ['that is a draft', 5, null, '1', []],
  ['that was sent back', 5, null, 4, []],
])('a booking from 3 June %s', (_case, last, returned, bpmStatus, held) => {
  // Good for single digits only: 10 would give 2024-06-010.
  const june = (day: number) => `2024-06-0${day}`
  const booking = {
    bpmStatus,
    reserveStartTime: `${june(3)} 00:00:00`,
    reserveEndTime: `${june(last)} 23:59:59`,
    returnCarTime: returned ? `${june(returned)} 17:30:00` : null,
  }
  // Days 2 to 7 reach past both ends of the booking, so a day held too early or too late would
  // show.
  expect([2, 3, 4, 5, 6, 7].filter(day => holdsCar(booking, june(day)))).toEqual(held)
})

// Weeks run from Monday to Sunday. Unfolded, the month is filled up to whole weeks: September 2024
// begins on a Sunday, so it needs six, from 26 August to 6 October. Folded, only the week of the
// given day is left, even across a new year.
test.each([
  ['2024-06-12 15:00', false, 5, '05-27', '06-30'],
  ['2021-02-28', false, 4, '02-01', '02-28'],
  ['2024-09-01', false, 6, '08-26', '10-06'],
  ['2024-06-12', true, 1, '06-10', '06-16'],
  ['2024-06-10', true, 1, '06-10', '06-16'],
  ['2024-06-16 23:00', true, 1, '06-10', '06-16'],
  ['2025-01-01', true, 1, '12-30', '01-05'],
])('the calendar at %s, folded: %s', (shown, isFolded, count, first, last) => {
  const weeks = weeksOf(dayjs(shown), isFolded)
  const days = weeks.flat().map(day => day.format('MM-DD'))
  expect([weeks.length, days[0], days.at(-1)]).toEqual([count, first, last])
})

// Categories are expected in the order of their table, not by number, which is why 16 comes last
// for plate type 3.
describe('a document to be sealed', () => {
  test.each([
    ['1', [2, 6, 7, 9, 13, 20, 21]],
    [3, [1, 2, 4, 6, 12, 14, 15, 17, 18, 19, 16]],
    ['2', []],
    ['', []],
  ])('of plate type "%s" is offered its categories', (plateType, codes) =>
    expect(categoriesOf(plateType).map(({ code }) => code)).toEqual(codes),
  )

  // Category 10 has no detail text of its own and falls back to the form's; 22 is not in the table
  // and gives two empty texts.
  test.each([
    [1, '普通发文（非人事类）', '普通发文(非人事类)'],
    ['5', '采购付款类（不含项目分包）', '采购付款类（不含项目分包)'],
    [10, '报告出版类', '报告出版类'],
    [22, '', ''],
  ])('of category %s has a text for the form and one for the detail', (code, ...texts) =>
    expect([formTextOf(code), detailTextOf(code)]).toEqual(texts),
  )

  // The last column names what is shown, in the order of shownBy's keys. Rows two to four show
  // that proof needs the segment and category 20 together.
  test.each([
    [1, '', '', '', 'segment category'],
    [1, '1', 'JYJCYWBKFZR', 20, 'segment category proof'],
    [1, '1', 'JYJCYWBKFZR', 21, 'segment category'],
    [1, '1', 'SLYWYWBKFZR', 20, 'segment category'],
    [1, 2, '', '3', 'segment bidQuestion bidProjects'],
    [1, '2', '', '6', 'segment bidQuestion'],
    [1, '3', '', 18, 'category briefingSegment'],
    [1, '3', '', 5, 'category expenseTeam'],
    [2, '2', '', 3, 'segment bidQuestion contractAmount'],
    ['2', '3', '', 6, 'category contractAmount project'],
  ])(
    'of kind %s, plate "%s", segment "%s", category "%s"',
    (applyType, plateType, businessSegment, fileType, shown) => {
      // A hidden field yields an empty array, which flatMap drops.
      const shows = Object.entries(shownBy({ applyType, plateType, businessSegment, fileType }))
      expect(shows.flatMap(([name, isShown]) => (isShown ? name : [])).join(' ')).toBe(shown)
    },
  )

  // Any new category clears the proof; plate type 3 also loses its segment, unless the category is
  // 18, which asks for one.
  const noProof = { projectTypeNew: '', paymentCollectionProveFile: null }
  test.each([
    ['1', 20, noProof],
    ['3', 18, noProof],
    ['3', 16, { ...noProof, businessSegment: null }],
  ])('of plate type %s is given category %s', (plateType, fileType, cleared) =>
    expect(afterCategory({ plateType, fileType })).toEqual(cleared),
  )

  test.each([
    ['1', { fileType: '3', fileType_dictText: '投标报价类' }],
    ['0', { fileType: '6', fileType_dictText: '其他', preProjectId: '', fileToManageTream: '' }],
  ])('is a bid: %s', (isTend, written) => expect(afterBidAnswer({ isTend })).toEqual(written))
})
