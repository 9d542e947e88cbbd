import { assign, fields, type FieldOptions } from '@/fields'
import { askFields } from '@/frames/form'
import { materials, type MaterialRecord } from '@/qx-components/pickers'
import { broadCategories, smallCategories } from './choices'
import { auditedIn } from './material'

interface Asked {
  /** The bill's own category. Without one the user chooses it first. */
  provisionBroad?: string
  /** The words of the two fields, where they aren't the usual ones. */
  small?: FieldOptions
  names?: FieldOptions
}

/** Lets the user tick materials of one small category. Answers them in the order of ticking. */
export async function askMaterials({ provisionBroad = '', small, names }: Asked): Promise<MaterialRecord[]> {
  let ticked: MaterialRecord[] = []
  const confirmed = await askFields(
    { provisionBroad, provisionSmall: '', materialName: '' },
    {
      title: '新增物料',
      fields(choice) {
        const f = fields(choice)
        return [
          !provisionBroad &&
            f.dropdown('provisionBroad', '物料大类', broadCategories, {
              text: 'categoryName',
              required: true,
              onPick: () => assign(choice, { provisionSmall: '', materialName: '' }),
            }),
          f.dropdown('provisionSmall', '物料小类', smallCategories, {
            text: 'categoryName',
            query: { parentId: choice.provisionBroad },
            required: true,
            locked: !choice.provisionBroad && '请先选择物料大类',
            onPick: () => assign(choice, { materialName: '' }),
            ...small,
          }),
          f.pick('materialName', '物料名称', materials, {
            multi: true,
            query: auditedIn(choice.provisionSmall),
            required: true,
            onPick: records => (ticked = records),
            ...names,
          }),
        ]
      },
    },
  )
  return confirmed ? ticked : []
}
