// The web view of iOS 15.0 to 15.3 knows all the syntax that the build writes, but lacks these.

function at(this: ArrayLike<unknown>, index: number) {
  return this[index < 0 ? this.length + index : index]
}

function findLast(this: unknown[], holds: (value: unknown, index: number, list: unknown[]) => unknown) {
  for (let index = this.length - 1; index >= 0; index--) if (holds(this[index], index, this)) return this[index]
}

function add(to: object, name: string, value: unknown) {
  if (!(name in to)) Object.defineProperty(to, name, { value, writable: true, configurable: true })
}

add(Array.prototype, 'at', at)
add(Array.prototype, 'findLast', findLast)
add(String.prototype, 'at', at)
// What the app copies with it has come out of the storage, as JSON.
add(globalThis, 'structuredClone', (value: unknown) => JSON.parse(JSON.stringify(value)) as unknown)
