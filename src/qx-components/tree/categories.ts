/*
 * Describes the tree of business categories for the tree picker, which reads it whole, keys it by
 * code and titles a choice with its parent.
 */
import { filesBusinessCategoryList } from '@/api'
import { readOnce, type TreeDef } from './tree'

export interface BusinessCategory {
  categoryCode: string
  categoryName: string
  children?: BusinessCategory[] | null
}

const readAll = readOnce(() => filesBusinessCategoryList<BusinessCategory[] | null>())

/** The business categories of the file register. */
export const categories: TreeDef<BusinessCategory> = {
  key: 'categoryCode',
  label: 'categoryName',
  // B0201 becomes "工程设计/可行性研究"; a category without parents keeps its bare name.
  title: ({ name, parents: [top] }) => (top ? `${top.name}/${name}` : name),
  read: () => readAll(''),
}
