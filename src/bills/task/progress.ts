/*
 * Turns the steps of a progress template into a task's own rows, formats steps for display, and
 * offers them in a picker. The picker asks no server: it lists and resolves ids from the `nodes`
 * that its caller passes in the query, so it sees just the steps which the page holds at that
 * moment.
 */
import { erpProgressTemplateDtList } from '@/api'
import { readRows, unlessRefused } from '@/api/request'
import type { Line } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import { found, onlyWith, picker } from '@/qx-components/pickerEngine/definition'
import type { ProgressTemplate } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { keysOf } from '@/utils/keys'
import type { TaskProgressNodeRow } from './taskDistribution'

/** A template's steps as a task's own. Nothing can be added below the last. */
export async function nodesOf({ id, isAddChildNode }: Partial<ProgressTemplate>): Promise<TaskProgressNodeRow[]> {
  if (!id) return []
  const rows = await readRows<TaskProgressNodeRow>(erpProgressTemplateDtList({ mainId: id }))
  // The last step is recognised by identity among the rows as read, so `row` must be compared
  // before it is copied. `templateNodeId` keeps the link to the template's step.
  return rows.map(row => ({
    ...row,
    templateNodeId: row.id,
    isAddChildNode: row === rows.at(-1) ? '0' : isAddChildNode,
  }))
}

/** For a choice that is taken even when the server won't tell the steps. */
export const nodesOrNone = async (template: Partial<ProgressTemplate>) =>
  (await unlessRefused(nodesOf(template), { tells: true })) ?? []

const percentOf = (node: TaskProgressNodeRow) => `${node.nodeProgress || 0}%`

export const stepLines = (node: TaskProgressNodeRow): Line[] => [
  ['节点名称', node.nodeName],
  ['节点进度', percentOf(node)],
]

export const progressLines = (node: Shown<TaskProgressNodeRow>): Line[] => [
  ...stepLines(node),
  ['收入确认节点', node.isConfirmIncomeNode_dictText],
]

/** `selectTaskProgressInput`: among the steps that the page has. */
export const progressNodes = picker({
  query: { nodes: [] as readonly TaskProgressNodeRow[] },
  mayOpen: ({ nodes }) => onlyWith(nodes.length, '无可关联的任务进度！'),
  list: async ({ nodes }) => found({ records: [...nodes], total: nodes.length, current: 1, pages: 1 }),
  // An id that matches no step becomes a node named by that id, so a stored link still shows
  // something.
  read: async (value, { nodes }) =>
    found(keysOf(value).map((id): TaskProgressNodeRow => nodes.find(node => is(node.id, id)) ?? { id, nodeName: id })),
  title: 'nodeName',
  lines: [
    ['节点名称', 'nodeName'],
    ['节点进度', percentOf],
  ],
})
