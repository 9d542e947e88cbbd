import { h } from 'vue'
import type { HeadPart } from '../bill'
import Head from './Head.vue'

export { headEntry } from './headEntries'

export type HeadLine = Exclude<HeadPart, 'departmentText'>

/** Other labels than the usual ones. `order` names the lines to show, and their order. */
export type HeadLabels = { [Line in HeadLine]?: string } & { order?: readonly HeadLine[] }

/** Number, applicant, department and time, as far as the bill has them: first among its fields. */
export const head = (bill: object, labels?: HeadLabels) => h(Head, { key: `head ${labels?.order ?? ''}`, bill, labels })
