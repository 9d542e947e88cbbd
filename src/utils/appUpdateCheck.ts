import { sysAppConfigList } from '@/api'
import { rowsOf, type PageResult } from '@/api/request'
import { system, toast, type AppVersionRecord, type UpdateCheck } from '@/platform'
import { imageUrl } from './files'

/** Asks the server for a newer version of the app; whoever asked by hand is told when there is none. */
export const getServerNo: UpdateCheck = async (installed, prompt, found) => {
  const adaptEquipment = system.platform === 'android' ? 1 : 2
  const answer = await sysAppConfigList<PageResult<AppVersionRecord>>({ adaptEquipment }).catch(() => undefined)
  if (!answer) return
  if (!answer.success) return void (prompt && toast(answer.message))

  const offered = rowsOf(answer.result)[0]
  const isNewer = offered && Number(offered.versionCode) > installed.versionCode
  if (!isNewer) {
    if (prompt) void toast('暂无新版本')
    return
  }
  found({
    ...offered,
    versionName: offered.version,
    downloadUrl: imageUrl(offered.downloadUrl),
    updateType: offered.updateType || (offered.forceUpdate ? 'forcibly' : 'solicit'),
  })
}
