import type { Envelope } from '@/api/request'
import { toast } from '@/platform'

/** A drop-down's read that shows why it was refused: the drop-down itself would only stay empty. */
export const tellingRefusal =
  <Row>(read: (query?: object) => Promise<Envelope<Row[]>>) =>
  async (query?: object) => {
    const answer = await read(query)
    if (!answer.success) void toast(answer.message)
    return answer
  }
