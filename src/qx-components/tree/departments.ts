import { sysDepartQueryTreeList } from '@/api'
import { readOnce, type TreeDef } from './tree'

export interface DepartTreeNode {
  id: string
  departName: string
  /** The department with those above it. */
  gradationThirdShow?: string
  /** The user names of its heads, joined by ",". */
  minister?: string
  children?: DepartTreeNode[] | null
}

export const departments: TreeDef<DepartTreeNode> = {
  key: 'id',
  label: 'departName',
  title: department => department.gradationThirdShow ?? '',
  read: readOnce(id => sysDepartQueryTreeList<DepartTreeNode[] | null>({ id })),
}
