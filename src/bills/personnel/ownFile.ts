import { unlessRefused } from '@/api/request'
import { currentPost } from '@/bills/shared/currentPost'
import { getUserInfo, type EmployeeProfile } from '@/store'

/** What the user's own file says; empty where it says nothing. */
export const ownEntry = (name: keyof EmployeeProfile) => getUserInfo().employee?.[name] ?? ''

/** A refusal is told, and the form opens without the post. */
export const ownPost = () => unlessRefused(currentPost(), { tells: true })
