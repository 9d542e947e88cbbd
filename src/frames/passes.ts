import type { Verdict } from '@/fields/verdict'
import { toast } from '@/platform'

/** Shows an objection, and answers whether there was none. */
export function passes(verdict: Verdict) {
  if (typeof verdict === 'string') void toast(verdict)
  return !verdict
}
