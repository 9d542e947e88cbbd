import { queryPostRecordByInfo } from '@/api'
import { need } from '@/api/request'
import { getUserInfo } from '@/store'
import type { Code } from '@/utils/codes'

/** A step in an employee's history of posts. Some bills keep the post by its id, others by its code. */
interface PostChangeRecord {
  teamId?: string | null
  postId?: string | null
  postCode?: string | null
  positionCategory?: Code | null
  positionLevelId?: string | null
}

/** The user's post in the department they are signed in with; undefined without one. Throws on a refusal. */
export async function currentPost(): Promise<PostChangeRecord | undefined> {
  const { empId: employeeId, deptId: departId } = getUserInfo()
  return need(await queryPostRecordByInfo<PostChangeRecord[] | null>({ employeeId, departId }))?.[0]
}
