/** Runs the step once, when half a second has passed without another tap. */
export function afterBurst(step: () => void) {
  let timer: ReturnType<typeof setTimeout>
  return () => {
    clearTimeout(timer)
    timer = setTimeout(step, 500)
  }
}
