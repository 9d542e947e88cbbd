// Known beforehand, so that a test can open them by their address.
export const FULL_PROJECT = '1900000000000000001'
export const RECEIVABLE_CONTRACT = '1900000000000000003'
/** Comes without the records of its two sides. */
export const UNTIED_PROGRESS_PAYMENT = '1900000000000000002'
