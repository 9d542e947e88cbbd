/*
 * Lets an approval node fill in the pay on a probation review. The fields come from the shared
 * regularFields, called with setsPay, and editable names the five pay and housing fund entries
 * that the node may change.
 */
import { regular } from '@/bills/personnel/regular/regular'
import { regularFields } from '@/bills/personnel/regular/regularFields'
import { fields, section } from '@/fields'
import { nodeEdit } from '@/frames/form'

export default nodeEdit(regular, {
  sections: bill => [
    section('基础信息', regularFields(bill, { setsPay: true })),
    section('附件信息', [fields(bill).files('attachment')]),
  ],
  editable: ['salary', 'regularScale', 'salaryScale', 'providentFundBase', 'providentFundUnit'],
  required: ['entryTime', 'professionalQualification', 'relatedWorkExperience', 'regularTime'],
  detail: '/pages/synergy/erpHrEmployeeRegularBillList',
})
