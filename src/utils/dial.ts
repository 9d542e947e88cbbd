/*
 * Places a call once the permission step agrees; a throw becomes a toast.
 */
import { call, explainPermission, toast } from '@/platform'

export async function dial(phone: string) {
  if (!(await explainPermission('CALL_PHONE', 'top'))) return
  try {
    call(phone)
  } catch {
    await toast('拨打电话失败')
  }
}
