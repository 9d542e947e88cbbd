/** A control's answer to a tap. A second tap does nothing until the first one is through. */
export function oneTap(answer: () => Promise<unknown>) {
  let isBusy = false
  return async () => {
    if (isBusy) return
    isBusy = true
    await answer().finally(() => (isBusy = false))
  }
}
