import dayjs from 'dayjs'
import { assign } from '@/fields'
import type { Transfer } from './transfer'

// What follows once the user's choice is in the bill. A choice that can't stand is emptied, and the reason answered.

const SAME_TEAM = '调入团队不能和调出团队相同'

const isOneTeam = (bill: Transfer) => bill.exportTeamId === bill.foldTeamId
const arrivesEarlier = (bill: Transfer) => dayjs(bill.foldTime).isBefore(bill.exportTime)

export function afterExportTeam(bill: Transfer) {
  assign(bill, { exportWarehouse: '', detailList: [] })
  if (!isOneTeam(bill)) return
  assign(bill, { exportTeamId: '' })
  return SAME_TEAM
}

export function afterFoldTeam(bill: Transfer) {
  assign(bill, { foldWarehouse: '' })
  if (!isOneTeam(bill)) return
  assign(bill, { foldTeamId: '' })
  return SAME_TEAM
}

export function afterExportTime(bill: Transfer): undefined {
  if (arrivesEarlier(bill)) assign(bill, { foldTime: '' })
}

export function afterFoldTime(bill: Transfer) {
  if (bill.exportTime && !arrivesEarlier(bill)) return
  assign(bill, { foldTime: '' })
  return bill.exportTime ? '调入日期必须大于调出日期！' : '请先选择调出日期'
}
