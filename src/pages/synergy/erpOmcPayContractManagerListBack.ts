/*
 * Lets the contract administrator complete a payable contract at an approval node. The kind is put
 * together here because loading and sending both depend on the contract type. The bill is opened
 * for filing and its desk entries remembered before editing; on sending, withDesk gets the bill
 * together with the body that filedBody made.
 */
import { filedBody, openForFiling } from '@/bills/contract/atNode'
import { contractBill, listsWithShares, SplitContract } from '@/bills/contract/contract'
import { administratorSections } from '@/bills/contract/pay/administratorSections'
import { checkAtAdministrator } from '@/bills/contract/pay/checks'
import { rememberDesk, withDesk } from '@/bills/contract/pay/deskEntries'
import { payDetail } from '@/bills/contract/pay/pay'
import { useCrossEntity } from '@/bills/contract/useCrossEntity'
import { billKind } from '@/frames/bill'
import { nodeEdit } from '@/frames/form'
import { is } from '@/utils/codes'

/**
 * SplitContract serves as a type and as a value here, so its import can't become a type-only one.
 */
const contract = billKind<SplitContract>({
  ...contractBill,
  record: SplitContract,
  lists: {
    ...listsWithShares,
    // Only a receivable contract shows and sends them.
    classList: async (mainId, stored) => (is((await stored).htlx, 1) ? listsWithShares.classList(mainId) : undefined),
  },
  // For a type other than 1 the spread of false adds nothing, so this line puts no classList key
  // in the body.
  body: bill => withDesk(bill, { ...filedBody(bill), ...(is(bill.htlx, 1) && { classList: bill.classList }) }),
})

export default nodeEdit(contract, {
  // The order matters: rememberDesk gets the bill after openForFiling has dealt with it.
  prepare(bill) {
    openForFiling(bill)
    rememberDesk(bill)
  },
  // The arrow passes the bill alone and drops other arguments.
  setup: bill => useCrossEntity(bill),
  sections: administratorSections,
  // prettier-ignore
  editable: [
    'htmc', 'provisionType', 'calibrationId', 'purchaseApplyId', 'invitationId', 'bchte', 'fwqx',
    'sfyz', 'signSealWay', 'yzlx', 'yyfs', 'qdrq', 'sfcd', 'cdfs', 'contractOrgFile', 'bz', 'yjxx', 'xgfj',
    'entrustList', 'trusteeList', 'classList', 'sfbgkxxx', 'planList',
  ],
  checkFirst: checkAtAdministrator,
  detail: payDetail,
})
