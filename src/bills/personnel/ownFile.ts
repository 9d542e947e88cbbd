import { unlessRefused } from '@/api/request'
import { getUserInfo, type EmployeeProfile } from '@/store'
import { currentPost } from '../shared/currentPost'

/** What the user's own file says; empty where it says nothing. */
export const ownEntry = (name: keyof EmployeeProfile) => getUserInfo().employee?.[name] ?? ''

/** A refusal is told, and the form opens without the post. */
export const ownPost = () => unlessRefused(currentPost(), { tells: true })
