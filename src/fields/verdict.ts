/** Objects without a word: the user knows already. */
export const TOLD = Symbol('told')

/** What every check answers, on fields, rows and bills: a text objects, anything falsy passes. */
export type Verdict = string | typeof TOLD | false | 0 | null | undefined | void
