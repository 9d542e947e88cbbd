import { expect, onTestFinished } from 'vitest'
import { cdp } from 'vitest/browser'
import { control, received, release } from '../stage'

/** Pages slide and sheets fade, as for most users: what the last tap has closed is in sight for a while. */
export async function withMotion() {
  const prefer = (value: string) =>
    cdp().send('Emulation.setEmulatedMedia', { features: [{ name: 'prefers-reduced-motion', value }] })
  await prefer('no-preference')
  onTestFinished(() => void prefer('reduce'))
}

/** What the tap asks for is answered behind it, not at once. */
export async function slowly(path: string, tap: () => Promise<void>) {
  const before = (await received(path)).length
  await control('hold', path)
  await tap()
  await expect.poll(async () => (await received(path)).length).toBeGreaterThan(before)
  await release(path)
}
