/*
 * Builds the page on which a purchase contract is edited at an approval node, where
 * contractOrgFile is the one field opened. The sections are those purchaseContractSections gives
 * for the bill.
 */
import { checkPurchaseContract, purchaseContract, tidyStored } from '@/bills/contract/purchaseContract/purchaseContract'
import { purchaseContractSections } from '@/bills/contract/purchaseContract/sections'
import { nodeEdit } from '@/frames/form'

export default nodeEdit(purchaseContract, {
  prepare: tidyStored,
  sections: bill => purchaseContractSections(bill),
  editable: ['contractOrgFile'],
  // A contract that fails its form's rules can only be returned from here.
  // prettier-ignore
  required: [
    'supplyCompanName', 'supplyCompanyAddress', 'supplyEntrustedAgent', 'supplyPhoneNumber',
    'supplyBankName', 'supplyBankAccountNo', 'supplyRegistrationNumber',
    'purchaseBill', 'proposerDeptId', 'applyTeam', 'contractName', 'procurementType', 'signingDate',
    'isFixedTime', 'expireTime', 'invoiceCategory', 'taxRate', 'teamId', 'isEngineering',
    'isUseSeal', 'signSealWay', 'isSignSeal', 'supplyPsnName', 'supplyPsnMobile', 'sealType', 'useSealNumber',
    'demandCompanName', 'psnName', 'psnMobile',
  ],
  // The contract's own message comes first; the missing scan is reported only when
  // checkPurchaseContract finds nothing.
  check: bill => checkPurchaseContract(bill) || (!bill.contractOrgFile && '请上传合同原件扫描件！'),
  detail: '/pages/synergy/erpPurchaseContractList',
})
