import { FailedCall } from '@/api/request'
import { lockPage, type Waiting } from '@/platform'
import { tellRefusal } from './tellRefusal'

function locked<T>(step: T | Promise<T>, { writes, ...waiting }: Waiting): Promise<T> {
  if (!(step instanceof Promise)) return Promise.resolve(step)
  return new Promise((resolve, reject) => {
    const end = lockPage({ ...waiting, writes, onGivenUp: () => reject(new FailedCall(0)) })
    step.then(
      answer => end() && resolve(answer),
      error => {
        if (end()) reject(error)
        // Whoever has left the page must still hear of it.
        else if (writes) tellRefusal(error)
      },
    )
  })
}

/**
 * The page waits for the step, and says so as soon as it takes longer than a moment: nothing on it can be tapped or typed
 * into. Once the user has left, it never comes back, so that nothing more follows. Whoever gives up waiting has got no
 * answer.
 */
export const patiently = <T>(step: T | Promise<T>, text: Waiting['text'] = '加载中...') =>
  locked(step, { text, after: 300 })

/** The same for whatever tells the server something: it is said at once, and leaving is asked about. */
export const writing = <T>(step: T | Promise<T>, text = '正在提交') => locked(step, { text, writes: true })
