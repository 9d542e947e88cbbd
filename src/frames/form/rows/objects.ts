import type { Verdict } from '@/fields'
import { toast } from '@/platform'

/** Whether a verdict objects. Its text is said. */
export function objects(verdict: Verdict) {
  if (typeof verdict === 'string') void toast(verdict)
  return !!verdict
}
