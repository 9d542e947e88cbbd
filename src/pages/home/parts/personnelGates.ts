import {
  clearAdjustmentEmployeeId,
  clearRegularEmployeeId,
  editResignByEmployeeId,
  queryAdjustmentTempData,
  queryEmployeeRegularSuccess,
  queryEmployeeRegularTempData,
  queryHandleAdjustmentByEmployeeId,
  querySuccessResignByEmployeeId,
  queryTempData,
} from '@/api'
import { currentRoute, modal, openPage } from '@/platform'
import { getUserInfo } from '@/store'
import { writing } from '@/utils/patiently'

/** How many of the employee's bills of a kind are approved, and how many under way. */
interface BillStatus {
  success?: number
  handle?: number
}

/** Bills that an employee has once, or once at a time. */
const gates = {
  '/pages/hr/EmploeeRegularApply': {
    title: '转正审批单提示',
    onceOnly: true,
    status: queryEmployeeRegularSuccess,
    saved: queryEmployeeRegularTempData,
    discard: clearRegularEmployeeId,
  },
  '/pages/hr/EmploeeLeaveApply': {
    title: '离职审批单提示',
    onceOnly: true,
    status: querySuccessResignByEmployeeId,
    saved: queryTempData,
    discard: editResignByEmployeeId,
  },
  '/pages/work/ErpHrEmployeeAdjustPostBillForm': {
    title: '人员调岗单提示',
    onceOnly: false,
    status: queryHandleAdjustmentByEmployeeId,
    saved: queryAdjustmentTempData,
    discard: clearAdjustmentEmployeeId,
  },
}

type PersonnelPage = keyof typeof gates
export const isPersonnelPage = (page: string): page is PersonnelPage => page in gates

/** Asks the server what the user may do, and answers the way on; nothing when the server doesn't tell. */
export async function checkPersonnelBill(page: PersonnelPage) {
  const { title, onceOnly, status, saved, discard } = gates[page]
  const employeeId = getUserInfo().empId
  const refuse = (content: string) => () => modal({ title, content, showCancel: false })

  const bills = await status<BillStatus>({ employeeId })
  if (!bills.success) return
  if (onceOnly && Number(bills.result?.success) > 0) return refuse('您的审批单已经审核通过了，请勿重复提交审批！')
  if (Number(bills.result?.handle) > 0) return refuse('您的审批单正在处理中，请勿重复提交审批！')

  const drafts = await saved<{ records?: { id: string }[] } | null>({ employeeId })
  if (!drafts.success) return
  const draft = drafts.result?.records?.[0]
  if (!draft) return () => openPage(page)

  return async () => {
    const goesOn = await modal({
      title,
      content: '您当前存在未提交的审批单信息，是否继续编辑？点击【放弃编辑】按钮新增审批单信息。',
      cancelText: '放弃编辑',
      confirmText: '继续编辑',
    })
    if (goesOn === undefined) return
    if (goesOn) return openPage(page, { id: draft.id })
    // The server discards whatever is saved by then: a form that opens meanwhile could lose its bill.
    await writing(discard({ employeeId: getUserInfo().empId }), '加载中...')
    if (currentRoute() === '/pages/home/home') openPage(page)
  }
}
