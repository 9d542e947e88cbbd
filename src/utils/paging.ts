/** How most lists are asked for. */
export const NEWEST_FIRST = { column: 'createTime', order: 'desc' } as const
export const FIRST_HUNDRED = { ...NEWEST_FIRST, pageNo: 1, pageSize: 100 }
/** For rows that will be saved: what wasn't read would be missing. */
export const ALL_ROWS = { pageNo: 1, pageSize: -1 }
