/**
 * Only the answer to the newest call counts: one that a later call has overtaken never comes back, so that whoever
 * awaits it does nothing more.
 *
 *     const readText = latest(regionText)
 */
export function latest<Args extends unknown[], T>(call: (...args: Args) => Promise<T>) {
  let newest = 0
  return (...args: Args): Promise<T> => {
    const own = ++newest
    return new Promise((resolve, reject) => {
      call(...args).then(
        answer => own === newest && resolve(answer),
        error => own === newest && reject(error),
      )
    })
  }
}
