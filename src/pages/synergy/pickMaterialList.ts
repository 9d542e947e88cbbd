/*
 * Lets the user pick one material and hands it over on the page's channel. The definition tells
 * the picker panel how to search and which lines to show, and onDone takes the first record of
 * what was picked, emits it and goes back.
 */
import { defineComponent, h } from 'vue'
import { erpPurchaseMaterialList } from '@/api'
import type { PageResult } from '@/api/request'
import { goBack, usePage } from '@/platform'
import { found, picker } from '@/qx-components/pickerEngine/definition'
import PickerPanel from '@/qx-components/pickerEngine/PickerPanel.vue'
import type { Picked } from '@/qx-components/pickerEngine/pickRecords'
import { categoriesOf, type MaterialRecord } from '@/qx-components/pickers'

const def = picker<MaterialRecord, { provisionSmall?: string }>({
  query: {},
  async list({ provisionSmall }, materialName, { pageNo, pageSize }) {
    // Without provisionSmall the list is empty and the server isn't asked.
    if (!provisionSmall) return found([])
    const asked = { pageNo, pageSize, auditStatus: 2, materialName, provisionSmall }
    return erpPurchaseMaterialList<PageResult<MaterialRecord>>(asked)
  },
  search: '请输入物料名称',
  title: 'materialName',
  lines: [
    ['物料名称', 'materialName'],
    ['物料编码', 'materialBill'],
    ['规格型号', 'specification'],
    ['单位', 'unit_dictText'],
    ['品牌', 'brand'],
    ['物料类别', categoriesOf],
  ],
  mayEmpty: false,
  keepsTick: true,
})

export default defineComponent(() => {
  const { query, channel } = usePage()
  function onDone({ records: [material] }: Picked<MaterialRecord>) {
    // The record is emitted before goBack, while this page is still the current one.
    channel.emit('pageEvent', material)
    goBack()
  }
  return () => h(PickerPanel as never, { def, query, value: '', onDone })
})
