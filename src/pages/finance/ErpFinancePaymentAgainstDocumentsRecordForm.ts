/*
 * Lists hand-in records page by page with a search by bill number. A card shows the record's
 * figures, and its payments unfold below it through one ref that the whole list shares.
 */
import { h, ref } from 'vue'
import { handInRecordList } from '@/api'
import type { PageResult } from '@/api/request'
import type { HandInRecord } from '@/bills/finance/handIn/handIn'
import PaymentProgress from '@/bills/finance/handIn/PaymentProgress.vue'
import { listPage } from '@/frames/list'
import { like } from '@/qx-components/pickerEngine/definition'
import { NEWEST_FIRST } from '@/utils/paging'

export default listPage({
  // One record is unfolded at a time.
  setup: () => ({ unfolded: ref<string>() }),
  search: '请输入单据编号',
  // `page` is spread after the sort, so its value wins on a shared key. A falsy pattern becomes
  // undefined instead of an empty filter.
  list: (page, { keyword }) =>
    handInRecordList<PageResult<HandInRecord>>({
      ...NEWEST_FIRST,
      ...page,
      recordStatus: 'success,fail',
      billNo: like(keyword) || undefined,
    }),
  card: record => [
    ['单据编号', record.billNo],
    ['单据分类', record.billType_dictText],
    ['申请人/报销人', record.reimburser_dictText],
    ['本次付款/支付金额(元)', record.paymentAmount],
    ['实际支付总金额(元)', record.actualPaymentAmount],
    ['剩余未支付金额(元)', record.remainingPaymentAmount],
    ['交单状态', record.recordStatus_dictText],
    ['交单时间', record.againstDocumentsTime],
  ],
  below: ({ id, child }, { state: { unfolded } }) =>
    h(PaymentProgress, {
      payments: child ?? [],
      isUnfolded: unfolded.value === id,
      // With A unfolded, toggling B stores B's id and so folds A; toggling B again clears the ref.
      onToggle: () => (unfolded.value = unfolded.value === id ? undefined : id),
    }),
})
