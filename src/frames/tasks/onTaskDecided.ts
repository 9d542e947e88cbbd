import { onBus, onPageHide, onPageShow } from '@/platform'

/**
 * Once a task is decided, here or on another page, none of its pages stays open: `leave` runs when the page is in sight,
 * at once or as soon as it is back there. Answers the same step for a page that had to wait.
 */
export function onTaskDecided(taskId: () => string | undefined, leave: () => void) {
  let isDecided = false
  let isInSight = false
  const leaveInSight = () => {
    if (isDecided && isInSight) leave()
  }
  onPageHide(() => (isInSight = false))
  onPageShow(() => {
    isInSight = true
    // The page stack is still changing.
    void Promise.resolve().then(leaveInSight)
  })
  onBus('taskDecided', id => {
    isDecided ||= id === taskId()
    leaveInSight()
  })
  return leaveInSight
}
