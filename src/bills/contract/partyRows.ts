/*
 * Describes how a party is entered as a row of a contract: the record a new row begins with, and
 * the fields it shows. The other side is a customer or supplier kept in `khdaId`, our own side a
 * company kept in `gsdaId`. The bill's `signSealWay` decides whether persons for electronic
 * sealing are asked, and picking another party clears the persons of the former one.
 */
import { isTelephone } from '@/bills/shared/telephone'
import { assign, fields, type FieldOptions } from '@/fields'
import { clientRowId, type RowKind } from '@/frames/form'
import { openPage } from '@/platform'
import { companiesPopup, customersPopup, suppliers } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import type { Contract } from './contract'
import { flagLabels, type Flag } from './lines'
import type { Party } from './rows'

class OtherSide implements Party {
  id = clientRowId()
  khdaId = ''
  isFk = ''
  isSk = ''
  /**
   * A new party starts as not sealing electronically, so its person fields stay hidden until the
   * user answers otherwise.
   */
  isSignSeal = '0'
}

class OwnSide implements Party {
  id = clientRowId()
  gsdaId = ''
  isFk = ''
  isSk = ''
}

interface PartyOptions {
  /** Titles the cards: "委托方" or "受托方". */
  name: string
  /** Which of the two the party is asked; in a framework contract neither. */
  flag?: Flag
}

const required = '请选择名称!'

/** The `onPick` of a party's name: who seals or acts for the `former` one doesn't do so for another. */
export const leaveFormer = (party: Party, former: Party['khdaId']) => () => {
  // `former` is the value from when the field was built, since the party may already hold the new
  // one when this runs. With no former party, details typed before the name are kept.
  if (!former) return
  // `&&=` empties only what is filled; a field that is undefined stays undefined and isn't added
  // as an empty text.
  for (const name of ['psnName', 'psnMobile', 'entrustedAgent', 'liaisonMobile'] as const) party[name] &&= ''
}

const customer = (party: Party, label = '客户名称') =>
  fields(party).pick('khdaId', label, customersPopup, {
    required,
    query: { commercialType: '1', auditStatus: '2' },
    onPick: leaveFormer(party, party.khdaId),
  })

/**
 * `options` is spread first, so a caller can set the wording and marks but can't replace the add
 * button or the clearing of the former party's persons.
 */
export const supplierField = (party: Party, label: string, options: FieldOptions) =>
  fields(party).pick('khdaId', label, suppliers, {
    ...options,
    action: { text: '+', onTap: () => openPage('/pages/purchase/components/unSupplierForm') },
    onPick: leaveFormer(party, party.khdaId),
  })

/**
 * Without a flag this gives undefined in place of a field, which is how framework contracts leave
 * the question out.
 */
const flagField = (party: Party, flag?: Flag) =>
  flag && fields(party).dict(flag, flagLabels[flag], 'yes_no', { required: true })

const person = (party: Party, label: string) => [
  fields(party).text('psnName', label, { required: true }),
  fields(party).text('psnMobile', '联系方式', { required: true, check: isTelephone() }),
]

/** A row of `entrustList`: a customer, or a supplier. */
export function otherSideRow(
  bill: Contract,
  { name, flag, isSupplier, customerLabel }: PartyOptions & { isSupplier?: boolean; customerLabel?: string },
): RowKind<Party> {
  // The seal way belongs to the whole bill and is read once per row kind, whereas `isSignSeal` is
  // read from each party as its fields are built.
  const isOnline = bill.signSealWay === 'online'
  return {
    record: OtherSide,
    name,
    fields: party => [
      isSupplier ? supplierField(party, '供应商名称', { required }) : customer(party, customerLabel),
      flagField(party, flag),
      isOnline &&
        fields(party).radio('isSignSeal', '对方是否电子签章', 'yes_no', {
          required: true,
          // Either answer clears the person, so a name typed under "yes" doesn't remain on the
          // party once its fields are hidden.
          onPick: () => assign(party, { psnName: '', psnMobile: '' }),
        }),
      ...(isOnline && is(party.isSignSeal, 1) ? person(party, '对方盖章人') : []),
    ],
  }
}

/** A row of `trusteeList`: one of the group's companies. */
export function ownSideRow(bill: Contract, { name, flag }: PartyOptions): RowKind<Party> {
  const isOnline = bill.signSealWay === 'online'
  return {
    record: OwnSide,
    name,
    // Our side has no `isSignSeal` question: online sealing alone asks for the person who handles
    // it.
    fields: party => [
      fields(party).pick('gsdaId', '名称', companiesPopup, {
        required,
        placeholder: '请选择公司',
        query: { auditStatus: '2' },
        onPick: leaveFormer(party, party.gsdaId),
      }),
      flagField(party, flag),
      ...(isOnline ? person(party, '我方经办人') : []),
    ],
  }
}
