import { erpOmcCustomerManagerContactId } from '@/api'
import { assign, fields, type Entry, type FieldOptions } from '@/fields'
import { customers } from '@/qx-components/pickers'
import { orNothing } from './refusals'
import { contactsOf } from './tableDicts'
import { isTelephone } from './telephone'

export type PhoneOptions = FieldOptions & { keyboard?: 'tel' }

interface Contact {
  lxfs?: string | null
}

async function readContact(id: string | number): Promise<Contact | undefined> {
  const asked = erpOmcCustomerManagerContactId<(Contact & { records?: Contact }) | null>({ id })
  const found = await orNothing(asked)
  return found?.records ?? found ?? undefined
}

/**
 * The client, one of its contacts and that contact's phone, under a bill's own names. Where the bill names a `type`, it
 * takes the client's enterprise type.
 */
export function ownerFields<M extends object>(
  bill: M,
  names: { unit: Entry<M>; contact: Entry<M>; phone: Entry<M>; type?: Entry<M> },
) {
  const f = fields(bill)
  const entries = bill as Record<string, string | number | null | undefined>
  const unit = entries[names.unit]
  const contacts = unit ? contactsOf(String(unit)) : ''

  return {
    unit: (label: string, options?: FieldOptions) =>
      f.pick(names.unit, label, customers, {
        ...options,
        query: { commercialType: '1' },
        onPick({ enterpriseType }) {
          if (unit) assign(entries, { [names.contact]: '', [names.phone]: '' })
          if (names.type) assign(entries, { [names.type]: enterpriseType ?? '' })
        },
      }),
    contact: (label: string, options?: FieldOptions) =>
      f.dict(names.contact, label, contacts, {
        ...options,
        brings: ({ value }) => readContact(value),
        onPick: (_chosen, contact) => assign(entries, { [names.phone]: contact?.lxfs ?? '' }),
      }),
    /** Its keyboard is the full one unless told: "/" stands for no phone. */
    phone: (label: string, options?: PhoneOptions) => f.text(names.phone, label, { check: isTelephone(), ...options }),
  }
}
