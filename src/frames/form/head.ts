import { h } from 'vue'
import type { HeadPart } from '../bill'
import Head from './Head.vue'

export { headEntry } from './headEntries'

export type HeadLine = Exclude<HeadPart, 'departmentText'>

type Texts = { [Line in HeadLine]?: string }

/** Other labels than the usual ones. */
export interface HeadLabels extends Texts {
  /** The lines to show, in their order. */
  order?: readonly HeadLine[]
  /** What a missing entry objects, where that doesn't follow from its label. */
  messages?: Texts
  /** The page reads the path of a stored bill's department anew. */
  readsPath?: boolean
}

/** Number, applicant, department and time, as far as the bill has them: first among its fields. */
export const head = (bill: object, labels?: HeadLabels) => h(Head, { key: `head ${labels?.order ?? ''}`, bill, labels })
