import { FailedCall, type Envelope } from '@/api/request'
import { toast } from '@/platform'

/** For calls whose refusal may read like an expired sign-in, which nobody else puts into words. */
export function tellFailure(error: unknown) {
  // Without any answer the network has been blamed already.
  if (error instanceof FailedCall && !error.status) return
  const said =
    error instanceof FailedCall ? (error.body as Partial<Envelope> | undefined)?.message : (error as Error).message
  void toast(said || '服务器报错，请重试！')
}
