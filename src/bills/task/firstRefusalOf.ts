import { REFUSED, type Envelope } from '@/api/request'
import { patiently } from '@/utils/patiently'

/** For `afterSave`: asks the server one question after the other, until it says no. */
export async function firstRefusalOf(...questions: (() => Promise<Envelope>)[]) {
  for (const ask of questions) {
    const { success, message } = await patiently(ask())
    if (!success) return message || REFUSED
  }
}
