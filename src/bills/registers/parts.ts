/*
 * Supplies the fields, detail lines and attachment lists that several register pages draw alike,
 * for whatever record the page hands in. Nothing is kept here: the fields work directly on that
 * record. Entries that depend on one another are tied together, so that picking a category empties
 * the sub-category, and picking a bank branch also sets the bank's name.
 */
import { h, type Component } from 'vue'
import { erpMaterialApi } from '@/api/registers'
import type { MaterialCategory } from '@/api/purchase'
import type { PhoneOptions } from '@/bills/shared/owner'
import { tellingRefusal } from '@/bills/shared/refusals'
import CustomDropdown from '@/custom-qx-components/customDropdown.vue'
import { subCategories } from '@/custom-qx-components/customSelectMaterialSmall'
import CustomTextareaEdit from '@/custom-qx-components/customTextareaEdit.vue'
import { assign, fields, type Entry, type FieldOptions } from '@/fields'
import FieldRow, { type Verb } from '@/fields/FieldRow.vue'
import { named, type Line } from '@/frames/detail'
import FileList from '@/qx-components/fileList/FileList.vue'
import { found } from '@/qx-components/pickerEngine/definition'
import { bankBranches } from '@/qx-components/pickers'
import type { SupplierContactRow } from './supplier'

// What several pages of the registers show or ask alike.

interface Classified {
  /**
   * An id of the category list. It is also the `parentId` under which sub-categories are looked
   * up.
   */
  provisionBroad: string
  provisionSmall: string
}

export const categoryName = ({ provisionBroad }: Classified) =>
  h(CustomDropdown, { value: provisionBroad, api: erpMaterialApi.queryProvisionBroadList, keyName: 'categoryName' })

/**
 * A supplier's `provisionSmall` can be several ids joined by ",". The category goes along as
 * parent, because sub-categories are listed by category.
 */
export const subCategoryNames = ({ provisionBroad, provisionSmall }: Classified) =>
  named(subCategories, provisionSmall, { parentId: provisionBroad })

export const categoryField = (record: Classified) =>
  fields(record).dropdown('provisionBroad', '物料大类', erpMaterialApi.queryProvisionBroadList, {
    text: 'categoryName',
    // A sub-category belongs to one category. Without this, changing 实验耗材 to 办公用品 would leave 化学试剂
    // chosen under the wrong one.
    onPick: () => assign(record, { provisionSmall: '' }),
  })

/**
 * As long as no category is chosen, the answer is an empty list and the server isn't asked.
 */
const readSubCategories = tellingRefusal<MaterialCategory>(async (query: { parentId?: string } = {}) =>
  query.parentId ? erpMaterialApi.queryProvisionSmallList(query) : found([]),
)

/** One sub-category; a supplier has several. */
export const subCategoryField = (record: Classified) =>
  fields(record).dropdown('provisionSmall', '物料小类', readSubCategories, {
    text: 'categoryName',
    query: { parentId: record.provisionBroad },
  })

/** The branch, and its name, which follows from it. */
export function bankFields(record: { cnapsCode?: string; bankName: string }, { required = false } = {}) {
  const f = fields(record)
  return [
    f.pick('cnapsCode', '开户行联行号', bankBranches, {
      required,
      // The name field is read-only, so it gets its value here. A branch without a name empties
      // it, or the former bank's name would stand beside the new code.
      onPick: branch => (record.bankName = branch.bankBranchName ?? ''),
    }),
    f.text('bankName', '开户行', { required, readonly: true }),
  ]
}

/**
 * `phone` is spread after `required`, so an option of the same name in it wins.
 */
export const contactFields = (row: SupplierContactRow, phone: PhoneOptions) => [
  fields(row).text('lxr', '联系人', { required: true }),
  fields(row).text('lxfs', '联系电话', { required: true, ...phone }),
]

export const contactLines = ({ lxr, lxfs }: SupplierContactRow): Line[] => [
  ['联系人', lxr],
  ['联系电话', lxfs],
]

/** A field that one of the registers' own controls draws. */
export const customField = (
  record: object,
  field: { name: string; label: string; verb: Verb; control: Component; options?: FieldOptions; bound?: object },
) =>
  h(FieldRow, {
    key: field.name,
    record: record as Record<string, unknown>,
    owner: record,
    options: {},
    bound: {},
    // `options`, `bound` and `reads` are defaults. `...field` has to come after them, and replaces
    // `options` and `bound` whole instead of merging them.
    reads: value => value,
    ...field,
  })

/** A text that is written on a panel of its own. */
export const longText = <M extends object>(record: M, name: Entry<M>, pageTitle: string, label = pageTitle) =>
  customField(record, {
    name,
    label,
    verb: '请选择',
    control: CustomTextareaEdit,
    options: { placeholder: `请输入${pageTitle}` },
    bound: { pageTitle, suffixIcon: 'arrow-right' },
  })

/** An entry that holds attachments. */
export interface FileEntry<Name extends string = string> {
  label: string
  /**
   * The record's entry that holds the paths as one text, such as "upload/a.pdf,upload/b.pdf".
   */
  key: Name
}

/**
 * `NoInfer` lets `Name` follow from `entries` alone, and the record is then checked against those
 * names. An entry without files still gets its heading, with "" for its list.
 */
export const fileGroups = <Name extends string>(
  record: { [Key in NoInfer<Name>]?: string },
  entries: readonly FileEntry<Name>[],
) =>
  entries.map(({ label, key }) =>
    h('div', { key, class: 'register__files' }, [h('h3', label), h(FileList, { fileList: record[key] ?? '' })]),
  )
