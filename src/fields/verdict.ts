/** Objects without a word: the user knows already. */
export const TOLD = Symbol('told')

export type Objection = string | typeof TOLD

/** What every check answers, on fields, rows and bills: a text objects, anything falsy passes. */
export type Verdict = Objection | false | 0 | null | undefined | void
