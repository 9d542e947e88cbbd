/** Openers encode an address once more than the page stack decodes it. One that was not stays as it is. */
export function decoded(address = ''): string {
  try {
    return decodeURIComponent(address)
  } catch {
    return address
  }
}
