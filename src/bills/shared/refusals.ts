import { need, REFUSED, unlessRefused, type Envelope } from '@/api/request'
import { toast } from '@/platform'

/** A check that the server makes: its refusal is the objection. */
export async function refusalOf(asked: Promise<Envelope>) {
  const { success, message } = await asked
  return success ? undefined : message || REFUSED
}

/** Asks the server one question after the other, until it says no. */
export async function firstRefusalOf(...questions: (() => Promise<Envelope>)[]) {
  for (const ask of questions) {
    const refusal = await refusalOf(ask())
    if (refusal) return refusal
  }
}

/** For a read that a choice can do without: a refusal is told, and counts as nothing. */
export const orNothing = <T>(asked: Promise<Envelope<T>>) => unlessRefused(asked.then(need), { tells: true })

/** A drop-down's read that shows why it was refused: the drop-down itself would only stay empty. */
export const tellingRefusal =
  <Row>(read: (query?: object) => Promise<Envelope<Row[]>>) =>
  async (query?: object) => {
    const answer = await read(query)
    if (!answer.success) void toast(answer.message)
    return answer
  }
