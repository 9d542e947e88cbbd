import { defineComponent, h } from 'vue'
import { bus, usePage } from '@/platform'
import { selectionPage } from '@/qx-components/pickerEngine/selectionPage'
import { platformAccounts } from '@/qx-components/pickers'

const Selection = selectionPage(platformAccounts)

/** Whoever keeps accounts on screen hears of the choice, too. */
export default defineComponent(() => {
  usePage().channel.on('picked', picked => picked && bus.emit('selectPlatformAccount', { msg: '页面更新' }))
  return () => h(Selection)
})
