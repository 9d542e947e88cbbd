import { need, type Envelope } from '@/api/request'

/** The server's words on a call that it has carried out. A refusal is thrown. */
export async function said(call: Promise<Envelope>): Promise<string> {
  const answer = await call
  need(answer)
  return answer.message ?? ''
}
