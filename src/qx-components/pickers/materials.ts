/*
 * Offers the materials of one small category, which the form has to supply before the picker may
 * open. Most lines read a field of the record; two are computed, the category pair and the picture
 * entry. The picture entry also carries a handler that shows the material's images.
 */
import { erpPurchaseMaterialList, erpPurchaseMaterialQueryById, erpPurchaseMaterialQueryByIds } from '@/api'
import type { PageResult } from '@/api/request'
import { previewImages, toast } from '@/platform'
import { imageUrl } from '@/utils/files'
import { keysOf, lastFirst } from '@/utils/keys'
import type { Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'
import { byId, onlyWith, picker, whenSet, type Entries } from '../pickerEngine/definition'

export type MaterialRecord = Entries<{
  materialBill: string
  materialName: string
  brand: string
  specification: string
  unit: Code
  provisionBroad: string
  provisionSmall: string
  referencePrice: Amount
  attachment: string
}>

/**
 * Joins the broad and the small category by '-'. A missing name counts as '', so 'Steel' without a
 * small category gives 'Steel-', and neither gives '-'.
 */
export const categoriesOf = (material: MaterialRecord) =>
  `${material.provisionBroad_dictText ?? ''}-${material.provisionSmall_dictText ?? ''}`

/**
 * Without any attachment key a toast appears, so no empty preview is opened.
 */
function showPictures({ attachment }: MaterialRecord) {
  // `map` also hands the index to `imageUrl`, so a second parameter added there would receive it.
  const urls = keysOf(attachment).map(imageUrl)
  if (urls.length) previewImages({ urls })
  else void toast('暂无图片')
}

/** `qSelectMaterialInputPopup` */
export const materials = picker({
  query: { provisionSmall: '', auditStatus: '' },
  mayOpen: ({ provisionSmall }) => onlyWith(provisionSmall, '请先选择物料小类'),
  list: (filters, materialName, page) =>
    erpPurchaseMaterialList<PageResult<MaterialRecord>>({ ...page, ...whenSet({ ...filters, materialName }) }),
  read: byId<MaterialRecord>(erpPurchaseMaterialQueryById, erpPurchaseMaterialQueryByIds),
  search: '请输入物料名称',
  // Uses the names of all chosen rows, not just the first, and leaves it to `lastFirst` to make
  // one title of them.
  title: chosen => lastFirst(chosen.map(({ materialName }) => materialName)),
  lines: [
    ['物料编码', 'materialBill'],
    ['物料名称', 'materialName'],
    ['品牌', 'brand'],
    ['规格型号', 'specification'],
    ['单位', 'unit_dictText'],
    ['图片', () => '查看图片', showPictures],
    ['物料类别', categoriesOf],
    ['参考价格(元)', 'referencePrice'],
  ],
})
