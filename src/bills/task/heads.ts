import { queryUsersByUsernames } from '@/api'
import { assign, fields, type FieldOptions } from '@/fields'
import { keysOf } from '@/utils/keys'
import { tellRefusal } from '@/utils/tellRefusal'
import type { Distribution } from './taskDistribution'

type Led = Pick<Distribution, 'executeDepart' | 'executeDepartText' | 'minister'>

/** Their employee ids, joined by ",". Nobody when they can't be read: the user can still choose them. */
export async function headsOf({ minister: usernames }: { minister?: string }) {
  if (!usernames) return ''
  const users = await queryUsersByUsernames<{ empId: string }>({ usernames }).catch(tellRefusal)
  return (users ?? []).map(user => user.empId).join(',')
}

/** "实施部门", which brings its heads. */
export const departmentField = (bill: Led, options?: FieldOptions) =>
  fields(bill).department('executeDepart', '实施部门', {
    ...options,
    text: 'executeDepartText',
    // The way back when they couldn't be read.
    again: !bill.minister,
    brings: headsOf,
    onPick: (_department, minister) => assign(bill, { minister }),
  })

export const hasOneHead = (bill: Led) => keysOf(bill.minister).length > 1 && '部门负责人只能选择一个'
