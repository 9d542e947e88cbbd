/*
 * Builds the form for changing an established project. Setup gathers the name helper and the state
 * that locks fields or offers choices, and the sections spread that state over the fields. Picking
 * a project brings its category rows along, and both are turned into values for the bill.
 */
import { changeFields } from '@/bills/project/changeFields'
import { headsAtOnce, mayChangeSo, rowChecks, tenderHasEnded } from '@/bills/project/checks'
import { amountSection, formatAmount, productionFields, projectFields } from '@/bills/project/commonFields'
import { projectChange } from '@/bills/project/projectApply'
import { rowsOfProject, useChangeType, useContractLock, useNameChange, usePricingLock } from '@/bills/project/reads'
import { fromEstablished } from '@/bills/project/takeovers'
import { nameIsFree } from '@/bills/shared/projectName'
import { assign, fields, section } from '@/fields'
import { billForm, head } from '@/frames/form'
import { is } from '@/utils/codes'

export default billForm(projectChange, {
  prepare: bill => formatAmount(bill, { withCapitals: true }),
  setup: bill => ({
    name: nameIsFree('project', () => bill.projectId, { typeOnLeaving: false }),
    hasReceiptContract: useContractLock(bill),
    isPricingFixed: usePricingLock(bill),
    changeType: useChangeType(bill),
    isChangeName: useNameChange(bill),
  }),
  sections(bill, { name, hasReceiptContract, isPricingFixed, changeType, isChangeName }) {
    const f = fields(bill)
    // The project fields and the amounts get the same locks, so they can't disagree about what a
    // receipt contract or a fixed pricing freezes.
    const locks = { isChangeForm: true, readonly: hasReceiptContract, isPricingFixed }
    return [
      section('基本信息', [
        f.text('projectNo', '单据编号', { required: '请输入已立项项目编号!', readonly: true }),
        head(bill, { order: ['time', 'applicant', 'department'] }),
        ...changeFields(bill, {
          project: {
            clearsMessages: true,
            // The way back when its rows were refused: the same project brings them, and changes nothing else.
            again: !bill.categoryList.length,
            brings: rowsOfProject,
            onPick(project, rows, isOther) {
              // Another project hands over all that fromEstablished returns. The same project
              // renews categoryList alone, so what the user has entered elsewhere survives.
              const taken = fromEstablished(project, rows, bill)
              assign(bill, isOther ? taken : { categoryList: taken.categoryList })
            },
          },
          changeType,
          isChangeName,
          name: name.field(bill.projectName),
        }),
        ...projectFields(bill, locks),
      ]),
      amountSection(bill, locks),
      section('任务信息', [
        ...productionFields(bill, { hasReceiptContract }),
        f.area('establishReason', '立项事由及说明', { readonly: true }),
        f.files('attachment', '相关附件', { readonly: true }),
        f.area('establishChangeReason', '立项变更事由及说明', { required: true }),
        f.files('changeAttachment', '相关变更附件'),
      ]),
    ]
  },
  // Stops at the first message: the name is asked about only if a name change was chosen, and
  // mayChangeSo is reached only when the rows have passed. That last call needs no await, since an
  // async function resolves a returned promise by itself.
  check: async (bill, { name }) =>
    (is(bill.isChangeName, 1) && (await name.check(bill.projectName))) ||
    (await rowChecks(bill, headsAtOnce)) ||
    mayChangeSo(bill),
  afterSave: tenderHasEnded,
})
