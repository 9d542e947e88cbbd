/*
 * Offers bank branches for choice, fetched page by page in ascending id order and searched by
 * branch name. The query is empty, so a form has no filter to pass. A stored value is turned back
 * into records through `byIdOrIds`, which is given one endpoint for a single id and one for
 * several.
 */
import { erpFinanceKingdeeBaseBankId, erpFinanceKingdeeBaseBankIds, erpFinanceKingdeeBaseBankList } from '@/api'
import type { PageResult } from '@/api/request'
import { byIdOrIds, like, picker, whenSet, type Entries } from '../pickerEngine/definition'

/** A bank's branch. Its id is its interbank number. */
export type BankBranch = Entries<{
  bankName: string
  bankBranchName: string
}>

/** `qSelectFinanceKingdeeBankInputPopup` */
export const bankBranches = picker({
  query: {},
  list: (_query, keyword, page) =>
    erpFinanceKingdeeBaseBankList<PageResult<BankBranch>>({
      ...page,
      column: 'id',
      order: 'asc',
      interviewResult: 1,
      ...whenSet({ bankBranchName: like(keyword) }),
    }),
  read: byIdOrIds<BankBranch>(erpFinanceKingdeeBaseBankId, erpFinanceKingdeeBaseBankIds),
  search: '请输入银行支行名称',
  title: 'id',
  lines: [
    ['联行号', 'id'],
    ['银行名称', 'bankName'],
    ['银行支行名称', 'bankBranchName'],
  ],
})
