/*
 * Gives the list pages the acts that auditors can do to suppliers and materials, each tied to an
 * audit state and a permission. An act either puts a question and makes one call, or opens a small
 * form that sends its entries while it stays open. Both ways end in the same three answers: a text
 * to tell, "" when no answer came from the server, and undefined when there is nothing to tell.
 */
import { erpMaterialApi, erpPurchaseSupplierApi } from '@/api/registers'
import { isUnanswered, need, said, type Envelope } from '@/api/request'
import { fields } from '@/fields'
import { askFields } from '@/frames/form'
import type { FieldsAsked } from '@/frames/form/rows/askFields'
import { modal, type ModalOptions } from '@/platform'
import { writing } from '@/utils/patiently'
import type { Material } from './material'
import { AUDITED, UNDER_AUDIT, type AuditAct } from './rules'
import type { Supplier } from './supplier'

const AUDIT = {
  title: '是否确认审核1条数据？',
  content: '数据审核后将不可编辑、不可删除，如果需要编辑、删除，请先对数据进行反审核。',
}
const COUNTER_TRIAL = { content: '确定反审吗' }

/** One call, after a question. `done` takes the place of the server's words. */
const confirmed =
  (question: ModalOptions, call: (query: object) => Promise<Envelope>, done?: string) =>
  async ({ id }: { id?: string }) => {
    // Declining answers undefined, so the list neither tells anything nor reads itself again.
    if (!(await modal(question))) return
    try {
      const message = await writing(said(call({ id })))
      return done ?? message
    } catch (error) {
      // Without an answer the call may still have been carried out, so this is an outcome and no
      // error. Other failures go on to the caller.
      if (isUnanswered(error)) return ''
      throw error
    }
  }

/** A small form that stays open, with what was entered, until the server has taken it. */
async function entered<M extends object>(
  record: M,
  asked: Pick<FieldsAsked<M>, 'title' | 'fields'>,
  send: (record: M) => Promise<Envelope>,
) {
  // Only the latest attempt counts: refused once and then accepted, the form answers the words of
  // the second call.
  let sending: Promise<string> | undefined
  // Once true it stays true. If a lost attempt is followed by a refused one, the answer is still
  // "", because the first may have arrived.
  let isLost = false
  async function check(filled: M) {
    sending = said(send(filled))
    await writing(sending).catch(error => {
      isLost ||= isUnanswered(error)
      // Thrown on, or the form would take the failed attempt for a success and close.
      throw error
    })
  }
  // What the form itself answers is ignored. The outcome is read from `sending`, which is still
  // undefined if nothing was ever sent.
  await askFields(record, { ...asked, check, save: '确 定', close: '取 消' })
  // Whoever leaves the form while it is being sent can't hold the server back. A failure has been told there.
  return sending?.catch(() => (isLost ? '' : undefined))
}

const reject = ({ id }: Supplier) =>
  entered(
    { rejectExcuse: '' },
    { title: '驳回', fields: form => [fields(form).area('rejectExcuse', '驳回说明', { required: '请输入驳回说明' })] },
    async ({ rejectExcuse }) => {
      // The reason goes first. If it is refused, `need` throws, `overrule` is not called and the
      // supplier keeps its state.
      need(await writing(erpPurchaseSupplierApi.updateRejectExcuseOne({ id, rejectExcuse })))
      return erpPurchaseSupplierApi.overrule({ id })
    },
  )

const rate = ({ id, creditRating }: Supplier) =>
  entered(
    { creditRating: creditRating ?? '' },
    { title: '授信', fields: form => [fields(form).dict('creditRating', '授信等级', 'credit_rating')] },
    form => erpPurchaseSupplierApi.editCreditRating({ id, creditRating: form.creditRating }),
  )

/**
 * The order here is the order of the buttons, since `actsOffered` only filters: an audited
 * supplier gets 反审 before 授信.
 */
export const supplierActs: AuditAct<Supplier>[] = [
  {
    text: '反审',
    state: AUDITED,
    right: 'erpPurchaseSupplier:counterTrial',
    run: confirmed(COUNTER_TRIAL, erpPurchaseSupplierApi.counterTrial),
  },
  { text: '授信', state: AUDITED, right: 'erpPurchaseSupplier:audits', run: rate },
  {
    text: '审核',
    state: UNDER_AUDIT,
    right: 'erpPurchaseSupplier:audits',
    run: confirmed(AUDIT, erpPurchaseSupplierApi.audit),
  },
  { text: '驳回', state: UNDER_AUDIT, right: 'erpPurchaseSupplier:audits', run: reject },
]

/**
 * These acts pass words of their own as `done`; the supplier's pass none, so there the user reads
 * the server's message.
 */
export const materialActs: AuditAct<Material>[] = [
  {
    text: '反审',
    state: AUDITED,
    right: 'erpMaterial:counterTrial',
    run: confirmed(COUNTER_TRIAL, erpMaterialApi.counterTrial, '反审成功！'),
  },
  {
    text: '审核',
    state: UNDER_AUDIT,
    right: 'erpMaterial:audit',
    run: confirmed(AUDIT, erpMaterialApi.audit, '该物料通过审核！'),
  },
  {
    text: '驳回',
    state: UNDER_AUDIT,
    right: 'erpMaterial:audit',
    run: confirmed({ content: '确定驳回吗' }, erpMaterialApi.overrule, '该物料未通过审核！'),
  },
]
