/*
 * Checks what `rightsOf` grants for different readers, permission codes and ways of opening a
 * request, and how the two deadline checks treat the deadline's own minute. The rights tests share
 * one fixed request, so each row varies only the reader's side.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { isMinutePast, isPast, rightsOf } from './reader'

const request = { createBy: 'gaowei', collectorEmpId: '7' }
const creator = { username: 'gaowei', empId: '1' }
const collector = { username: 'chenjianguo', empId: '7' }
/**
 * `rightsOf` asks about the creator first, so collecting as well doesn't help: without a
 * permission this reader sees nothing.
 */
const both = { username: 'gaowei', empId: '7' }
const anybody = { username: 'zhoumin', empId: '3' }
/**
 * P1 opens the answers to anybody, P2 only to the creator.
 */
const [P1, P2] = ['publishCollectOpinionBtn', 'publishCollectOpinionBtns']

test.each([
  ['the creator', creator, [], false],
  ['the creator with the first permission', creator, [P1], true],
  ['the creator with the second permission', creator, [P2], true],
  ['the collector', collector, [], true],
  ['the creator who collects', both, [], false],
  ['the creator who collects, with a permission', both, [P2], true],
  ['anybody else', anybody, [], false],
  ['anybody else with the first permission', anybody, [P1], true],
  ['anybody else with the second permission', anybody, [P2], false],
])('%s sees the answers: %s', (_, reader, permissions, sees) => {
  const hasPerm = (code: string) => permissions.includes(code)
  expect(rightsOf({ request, reader, hasPerm }).seesFeedback).toBe(sees)
})

// `progress` matters only when `onlyLook` is set.
test.each([
  ['reads', '1', '', { mayForward: false, mayAnswer: true }],
  ['reads and has a step of their own', '1', '2', { mayForward: false, mayAnswer: true }],
  ['reads and answers by signing', '1', '1', { mayForward: false, mayAnswer: false }],
  ['signs', undefined, '1', { mayForward: true, mayAnswer: false }],
  ['signs without a step', undefined, '', { mayForward: true, mayAnswer: false }],
])('whoever %s', (_, onlyLook, progress, rights) =>
  expect(rightsOf({ request, reader: anybody, onlyLook, progress, hasPerm: () => false })).toMatchObject(rights),
)

const deadline = '2026-05-08 10:30:00'
// At 10:30:40 `isMinutePast` compares the deadline with 10:30:00, which isn't later; at 10:31:00
// it is.
test.each([
  ['10:29:59.000', false, false],
  ['10:30:00.500', true, false],
  ['10:30:40.000', true, false],
  ['10:31:00.000', true, true],
])('at %s', (time, past, minutePast) => {
  const now = dayjs(`2026-05-08 ${time}`)
  expect([isPast(deadline, now), isMinutePast(deadline, now)]).toEqual([past, minutePast])
})

// Unreadable text becomes an invalid date, and comparing that gives false.
test('without a deadline that can be read nothing is too late', () =>
  expect([isPast(''), isPast('待定'), isMinutePast(undefined)]).toEqual([false, false, false]))
