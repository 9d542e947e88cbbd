import { patiently } from '@/utils/patiently'
import { tellRefusal } from '../tasks'

/**
 * For a field's `accept`: what hangs on a choice is read before the choice is taken, so that the two never contradict
 * each other. When it can't be read everything stays as it was.
 */
export const afterReading =
  <Picked>(read: (picked: Picked) => Promise<void>) =>
  async (picked: Picked): Promise<boolean> => {
    try {
      await patiently(read(picked))
      return true
    } catch (error) {
      tellRefusal(error)
      return false
    }
  }
