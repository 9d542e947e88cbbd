/*
 * Displays a material master record with its specifications and files. The bill kind is declared
 * here: one call reads the record and another reads the specification rows by its id.
 */
import { srmMaterialMasterApi as api } from '@/api/registers'
import { billKind } from '@/frames/bill'
import { attachments, billDetail, cards, lines } from '@/frames/detail'

interface MaterialMasterBill {
  materialCode: string
  materialName: string
  categorizeCodeId: string
  remark: string
  attachment: string
  specList: { specModel: string; baseUnit: string }[]
}

/**
 * The key specList ties the query to the field of that name in the interface, which the cards
 * read; rename them together.
 */
const materialMaster = billKind<MaterialMasterBill>({
  read: id => api.queryById({ id }),
  lists: { specList: mainId => api.specList({ pageNo: 1, pageSize: -1, mainId }) },
})

export default billDetail(materialMaster, {
  sections: bill => [
    lines('基本信息', [
      ['物料编号', bill.materialCode],
      ['物料名称', bill.materialName],
      ['物料分类', bill.categorizeCodeId_dictText],
      ['备注', bill.remark],
    ]),
    cards(
      '单位规格',
      () => bill.specList,
      line => [
        ['规格型号', line.specModel],
        ['基础单位', line.baseUnit_dictText],
      ],
      { tab: '规格型号' },
    ),
    attachments(bill.attachment),
  ],
})
