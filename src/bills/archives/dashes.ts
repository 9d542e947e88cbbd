import type { Value } from '@/frames/detail'

const DASH = '--'

/** For texts: "--" stands for anything empty, also for 0. */
export const orDash = (value: Value) => value || DASH

/** For amounts: "--" stands for null alone. 0 is an amount, and what a record lacks stays blank. */
export const nullAsDash = (value: Value) => (value === null ? DASH : value)
