import { expect, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { currentRoute } from '@/platform'

/** What a thumb does on the pages of the app. */
export const button = (name: string | RegExp) => screen.getByRole('button', { name, exact: typeof name === 'string' })
export const tap = (name: string | RegExp) => button(name).last().click()
export const says = (text: string | RegExp) => expect.element(screen.getByText(text).last()).toBeVisible()
export const isAt = (route: string) => expect.poll(currentRoute).toBe(route)
export const fill = (label: string, text: string) => screen.getByLabelText(label).last().fill(text)

const popup = () => screen.getByRole('dialog').last()

/** Chooses a record on a picker's page or in its popup. */
export async function pick(label: string, record: string) {
  await screen.getByLabelText(label).last().click()
  await screen.getByText(record).last().click()
  await tap('确定')
}

/** Turns a wheel to an entry; without one it takes what stands there. */
export async function turn(label: string, entry?: string | RegExp) {
  await screen.getByLabelText(label).last().click()
  if (entry) {
    const option = popup().getByText(entry)
    await expect.element(option).toBeInTheDocument()
    // It may lie beyond the part of the wheel that shows.
    ;(option.element() as HTMLElement).click()
  }
  await popup().getByText('确认', { exact: true }).click()
}

/** Attaches a file. The browser's own dialog is out of reach, so its answer is given here. */
export async function attach(name: string) {
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementationOnce(function (this: HTMLInputElement) {
    const chosen = new DataTransfer()
    chosen.items.add(new File(['content'], name))
    this.files = chosen.files
    this.dispatchEvent(new Event('change'))
  })
  await tap(/上传/)
  await says(name)
}
