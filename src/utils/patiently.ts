import { FailedCall } from '@/api/request'
import { askedToLeave, lockPage, type Waiting } from '@/platform'
import { tellRefusal } from './tellRefusal'

function locked<T>(step: T | Promise<T>, { writes, ...waiting }: Waiting): Promise<T> {
  if (!(step instanceof Promise)) return Promise.resolve(step)
  return new Promise((resolve, reject) => {
    const end = lockPage({ ...waiting, writes, onGivenUp: () => reject(new FailedCall(0)) })
    step.then(
      async answer => {
        await askedToLeave()
        if (end()) resolve(answer)
      },
      error => {
        if (end()) reject(error)
        // Whoever has left the page must still hear of it.
        else if (writes) tellRefusal(error)
      },
    )
  })
}

/** A step that answers nothing can only be there for what it writes, and that would land after it has been given up. */
type Answering<Step> = [Awaited<Step>] extends [void] ? never : Step

/**
 * The page waits for the step, and says so as soon as it takes longer than a moment: nothing on it can be tapped or typed
 * into. Once the user has left, it never comes back, so that nothing more follows. Whoever gives up waiting has got no
 * answer. So the step only reads: what follows from its answer is written behind it.
 */
export const patiently = <Step>(step: Answering<Step>, text: Waiting['text'] = '加载中...') =>
  locked<Awaited<Step>>(step as Awaited<Step>, { text, after: 300 })

/** The same for whatever tells the server something: it is said at once, and leaving is asked about. */
export const writing = <T>(step: T | Promise<T>, text = '正在提交') => locked(step, { text, writes: true })
