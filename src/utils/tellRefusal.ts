import { FailedCall, Refusal } from '@/api/request'
import { toast } from '@/platform'

/** For a read that went wrong: shows why the server refused. A call that failed has said so already. */
export function tellRefusal(error: unknown) {
  if (error instanceof Refusal) void toast(error.message, { kind: 'error' })
  else if (!(error instanceof FailedCall)) throw error
}
