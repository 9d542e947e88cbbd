/*
 * Shows one material with its data and attachments, and lets a user edit, submit or delete it.
 * Each edit button opens a sub page through askSubPage: the base data and the pictures have
 * separate ones. The summary frame gets the promise of the answer.
 */
import { erpMaterialApi as api } from '@/api/registers'
import { askSubPage } from '@/bills/registers/askSubPage'
import { material, type Material } from '@/bills/registers/material'
import { categoryName, fileGroups, subCategoryNames } from '@/bills/registers/parts'
import { summaryPage } from '@/bills/registers/summary'
import { block, lines } from '@/frames/detail'

/**
 * One list drives both the file block on this page and the fields of the sub page, so the key must
 * stay the record's own field name.
 */
const pictures = [{ label: '附件', key: 'attachment', required: false }] as const

/**
 * The list travels as JSON text, and the non-empty uploadImage makes CompanyDataForm offer picture
 * fields instead of file fields.
 */
const editPictures = (record: Material) =>
  askSubPage('CompanyDataForm', record, { companyData: JSON.stringify(pictures), uploadImage: '1' })

export default summaryPage<Material>(() => ({
  title: '物料管理',
  kind: material,
  // Rows made with asked are the same five fields that required names below; a field that becomes
  // mandatory belongs in both places.
  sections: (record, { asked, editButton }) => [
    lines(
      '基础信息',
      [
        asked('请输入', '物料名称', 'materialName'),
        ['物料编码', record.materialBill],
        asked('请选择', '物料大类', 'provisionBroad', categoryName(record)),
        asked('请选择', '物料小类', 'provisionSmall', subCategoryNames(record)),
        asked('请输入', '规格型号', 'specification'),
        ['品牌', record.brand],
        ['制造商', record.manufacturer],
        ['产地', record.production],
        asked('请输入', '参考价格（元）', 'referencePrice'),
        ['单位', record.unit_dictText],
        ['其他属性1', record.ohterOne],
        ['其他属性2', record.ohterTwo],
        ['备注', record.remark],
      ],
      { handler: editButton(() => askSubPage<Material>('ErpMaterialBaseForm', record)) },
    ),
    block('附件信息', fileGroups(record, pictures), { folds: false, handler: editButton(() => editPictures(record)) }),
  ],
  required: ['provisionBroad', 'provisionSmall', 'materialName', 'specification', 'referencePrice'],
  // Users' roles are set up for these codes, odd as the last two look.
  rights: { saveBar: 'erpMaterial:submit', edit: 'erpMaterial:delete', submit: 'erpMaterial:edit' },
  submit: api.submit,
  deleteData: api.deleteData,
}))
