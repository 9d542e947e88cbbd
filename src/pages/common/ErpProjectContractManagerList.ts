/*
 * Lists the contract bills found under the `caId` of the page's query, newest first and searchable
 * by contract name. The name on a card links on to the contract's own page.
 */
import { contractBillList } from '@/api/reports'
import { linkOnTo } from '@/bills/archives/links'
import type { Rows } from '@/bills/archives/reported'
import { billSummaryLines, type ContractBillRow } from '@/bills/archives/views/contractLines'
import { listPage } from '@/frames/list'
import { NEWEST_FIRST } from '@/utils/paging'

export default listPage({
  search: '请输入项目名称',
  // `page` is spread after the defaults and so wins over them. The keyword 河道 is sent as `*河道*`,
  // while an empty one adds no `htmc` at all.
  list: (page, { keyword, query: { caId = '' } }) =>
    contractBillList<Rows<ContractBillRow>>({
      ...NEWEST_FIRST,
      ...page,
      caId,
      ...(keyword && { htmc: `*${keyword}*` }),
    }),
  card: bill => [
    ['单据编号', bill.htbh],
    ['合同名称', linkOnTo('contractBill', bill.htmc, bill.id)],
    ...billSummaryLines(bill),
    ['申请人', bill.proposer_dictText],
    ['申请部门', bill.proposerDeptId_dictText],
    ['类型', bill.lx_dictText],
    ['审核状态', bill.bpmStatus_dictText],
  ],
})
