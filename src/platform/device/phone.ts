import type { PhoneType } from '@capacitor-community/contacts'
import { onPhone } from './native'

export { chooseAction } from '../dialogs/chooseAction'
export { explainPermission, Withheld } from './permission'
export { scanCode } from './scan'

/** The number at the app's icon; 0 takes it away. */
export async function setBadge(count: number): Promise<void> {
  if (onPhone) {
    const { Badge } = await import('@capawesome/capacitor-badge')
    await (count ? Badge.set({ count }) : Badge.clear())
  } else if ('setAppBadge' in navigator) {
    await navigator.setAppBadge(count).catch(() => {})
  }
}

/** Hands the number to the phone's dialler. Throws when there is nothing to dial. */
export function call(phoneNumber: string): void {
  const dialled = phoneNumber.replace(/[^\d+*#,]/g, '')
  if (!dialled) throw new Error('no number')
  location.href = `tel:${encodeURIComponent(dialled)}`
}

export interface NewContact {
  name: string
  mobile: string
}

const escaped = (text: string) => text.replace(/[\\;,]/g, '\\$&').replace(/\s+/g, ' ')

function saveCard({ name, mobile }: NewContact) {
  const lines = [
    'BEGIN:VCARD',
    'VERSION:3.0',
    `N:;${escaped(name)};;;`,
    `FN:${escaped(name)}`,
    `TEL;TYPE=CELL:${escaped(mobile)}`,
  ]
  const address = URL.createObjectURL(new Blob([[...lines, 'END:VCARD', ''].join('\r\n')], { type: 'text/vcard' }))
  Object.assign(document.createElement('a'), { href: address, download: `${name}.vcf` }).click()
  setTimeout(() => URL.revokeObjectURL(address), 60_000)
}

/** Adds somebody to the phone's contacts, in a browser as a card to download. Answers whether that worked. */
export async function addContact(contact: NewContact): Promise<boolean> {
  if (!onPhone) {
    saveCard(contact)
    return true
  }
  const { Contacts } = await import('@capacitor-community/contacts')
  const phones = [{ type: 'mobile' as PhoneType, number: contact.mobile }]
  return Contacts.createContact({ contact: { name: { given: contact.name }, phones } }).then(
    () => true,
    () => false,
  )
}

function copyBySelection(text: string) {
  const field = Object.assign(document.createElement('textarea'), { value: text })
  document.body.append(field)
  field.select()
  const copied = document.execCommand('copy')
  field.remove()
  if (!copied) throw new Error('not copied')
}

export async function copyText(text: string): Promise<void> {
  if (onPhone) {
    const { Clipboard } = await import('@capacitor/clipboard')
    await Clipboard.write({ string: text })
    // A browser has its clipboard on safe addresses only, which a development server in the local network is not.
  } else if ('clipboard' in navigator) await navigator.clipboard.writeText(text)
  else copyBySelection(text)
}
