/*
 * Ready-made nodes for processes to share; the accountant's is a function because its page is the
 * caller's to give.
 */
import type { Node } from './area'

// The nodes that most processes have.

export const head: Node = { name: '部门负责人审批', role: 'head' }
export const administration: Node = { name: '行政审批', role: 'administration' }
export const informed: Node = { name: '知会相关人员', role: 'informed', cc: true }
export const accountant = (page: string): Node => ({
  name: '团队核算会计审核',
  role: 'accountant',
  key: 'accountant',
  page,
})
