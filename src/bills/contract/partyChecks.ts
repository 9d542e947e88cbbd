/*
 * Checks the two party lists of a contract and returns the text of the first objection, or a false
 * value when there is none. The checks are chains of `||`, so their order decides which message
 * the user sees. In pay contracts the lists change roles: `entrustList` holds the contractor and
 * `trusteeList` the client.
 */
import { is } from '@/utils/codes'
import type { Contract } from './contract'
import type { Party } from './rows'
import { lacksAgent, lacksSigner } from './terms'

// The parties' first fault. A form asks for both lists first; a node goes through one side, then the other.

const NO_CLIENT = '请填写委托方信息!'
const NO_CONTRACTOR = '请填写受托方信息!'
const CLIENT_PERSON = '请填写委托方联系人和联系方式!'
const CONTRACTOR_PERSON = '请填写受托方联系人和联系方式!'

const payersOf = (parties: Party[]) => parties.filter(party => is(party.isFk, 1))
/**
 * No payer and two payers both fail; exactly one row with `isFk` 1 passes.
 */
const onePayer = (parties: Party[]) => payersOf(parties).length !== 1 && '委托方有且仅有一个是付款单位!'
const onePayee = (parties: Party[]) =>
  parties.filter(party => is(party.isSk, 1)).length !== 1 && '受托方有且仅有一个是收款单位!'

export const checkReceivableParties = (bill: Contract) =>
  (!bill.entrustList.length && NO_CLIENT) ||
  (!bill.trusteeList.length && NO_CONTRACTOR) ||
  (lacksSigner(bill) && CLIENT_PERSON) ||
  onePayee(bill.trusteeList) ||
  (lacksAgent(bill) && CONTRACTOR_PERSON)

/**
 * Framework parties carry no paying or receiving flag, so only presence and contact persons are
 * checked.
 */
export const checkFrameworkParties = (bill: Contract) =>
  (!bill.entrustList.length && NO_CLIENT) ||
  (!bill.trusteeList.length && NO_CONTRACTOR) ||
  (lacksSigner(bill) && CLIENT_PERSON) ||
  (lacksAgent(bill) && CONTRACTOR_PERSON)

/**
 * With a client lacking its signer and no contractor at all, this names the client's person first,
 * whereas `checkFrameworkParties` names the missing contractor.
 */
export const checkFrameworkPartiesAtNode = (bill: Contract) =>
  (!bill.entrustList.length && NO_CLIENT) ||
  (lacksSigner(bill) && CLIENT_PERSON) ||
  (!bill.trusteeList.length && NO_CONTRACTOR) ||
  (lacksAgent(bill) && CONTRACTOR_PERSON)

/**
 * The company comparison must follow `onePayer`: by then there is exactly one payer, so the first
 * element is the one to compare with `qddw`.
 */
export const checkPayParties = (bill: Contract) =>
  (!bill.entrustList.length && NO_CONTRACTOR) ||
  (!bill.trusteeList.length && NO_CLIENT) ||
  onePayer(bill.trusteeList) ||
  (payersOf(bill.trusteeList)[0]?.gsdaId !== bill.qddw && '付款签订单位与委托方(合同甲方)必须一致！') ||
  (lacksAgent(bill) && CLIENT_PERSON) ||
  onePayee(bill.entrustList) ||
  (lacksSigner(bill) && CONTRACTOR_PERSON)

/**
 * Unlike `checkPayParties`, this doesn't compare the payer with `qddw`.
 */
export const checkPayPartiesAtNode = (bill: Contract) =>
  (!bill.entrustList.length && NO_CONTRACTOR) ||
  onePayee(bill.entrustList) ||
  (lacksSigner(bill) && CONTRACTOR_PERSON) ||
  (!bill.trusteeList.length && NO_CLIENT) ||
  onePayer(bill.trusteeList) ||
  (lacksAgent(bill) && CLIENT_PERSON)

/** On the pay contracts' node page. Several customers may pay. */
export const checkReceivablePartiesAtNode = (bill: Contract) =>
  (!bill.trusteeList.length && NO_CONTRACTOR) ||
  onePayee(bill.trusteeList) ||
  (lacksAgent(bill) && CONTRACTOR_PERSON) ||
  (!bill.entrustList.length && NO_CLIENT) ||
  (!payersOf(bill.entrustList).length && '委托方必须有一个是付款单位!') ||
  (lacksSigner(bill) && CLIENT_PERSON)
