import { h } from 'vue'
import type { BillHead, Shown } from '../bill'
import Head from './Head.vue'

/** Number, applicant, department and time: first among a bill's fields. */
export const head = (bill: Shown<BillHead>) => h(Head, { key: 'head', bill })
