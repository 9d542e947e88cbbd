/*
 * Describes a picker for the children of one category and makes a popup control of it; its list
 * and its read by id use the same request.
 */
import { erpPurchaseCategoryChildList } from '@/api'
import { need } from '@/api/request'
import { found, picker, type Entries } from '@/qx-components/pickerEngine/definition'
import { popupControl } from '@/qx-components/pickerEngine/makeTags'
import { keysOf } from '@/utils/keys'

type SubCategory = Entries<{ categoryName: string; categoryCode: string }>

/** The sub-categories of one category of materials. Ids from below another one are not named. */
export const subCategories = picker({
  query: { parentId: '' },
  list: ({ parentId }, _keyword, { pageNo }) =>
    erpPurchaseCategoryChildList<SubCategory[]>({ pageNo, parentId: parentId ?? '' }),
  end: 'whole',
  // Loads the children of `parentId` and keeps those asked for. Ids are compared as texts, so a
  // numeric 7 matches '7'; a null answer counts as no children.
  async read(ids, { parentId }) {
    const all = need(await erpPurchaseCategoryChildList<SubCategory[] | null>({ parentId: parentId ?? '' })) ?? []
    return found(all.filter(({ id }) => keysOf(ids).includes(String(id))))
  },
  title: 'categoryName',
  lines: [
    ['类别名称', 'categoryName'],
    ['类别编码', 'categoryCode'],
  ],
})

export const customSelectMaterialSmall = /* #__PURE__ */ popupControl(subCategories, {
  several: 'muitFlag',
  asTitle: true,
})
