import { selectDepart } from '@/api'
import { useStore, type UserInfo } from '@/store'

let choices = 0
/** The last choice that the server has carried out. */
let taken = { choice: 0, orgCode: '' }

/** The department chosen last counts, on the phone as on the server, also for whoever no longer waits for the answer. */
export async function switchDepartment(orgCode: string) {
  const store = useStore()
  const { id } = store.userInfo
  const choice = ++choices
  const answer = await selectDepart<{ userInfo: UserInfo }>({ orgCode })
  if (!answer.success || store.userInfo.id !== id) return answer
  if (choice > taken.choice) {
    taken = { choice, orgCode }
    await store.setUserInfo(answer.result.userInfo)
  }
  // Of two that were under way together, the server may have carried out the first one last.
  else if (taken.choice === choices) await switchDepartment(taken.orgCode)
  return answer
}
