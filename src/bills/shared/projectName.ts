import { h, shallowRef } from 'vue'
import { checkProjectDuplicate } from '@/api'
import type { FieldAction, TypedOptions } from '@/fields'
import { link } from '@/frames/detail'
import { openPage } from '@/platform'
import { tellRefusal } from '@/utils/tellRefusal'
import { isNotBlank } from './checks'

type Name = string | null | undefined

interface Exceptions {
  /** The name that the bill has already: it isn't asked about. */
  own?: Name
  /** False: `type` is sent with the submission only. */
  typeOnLeaving?: boolean
}

/**
 * Whether no other project bears a name; `projectId` is the one that may. For a page's `setup`: spread `field(name)`
 * into the name's options, and call `check(name)` among the page's checks.
 */
export function nameIsFree(type: string, projectId?: () => Name, { own, typeOnLeaving = true }: Exceptions = {}) {
  const refusals = shallowRef<Record<string, string | false>>({})

  async function ask(projectName: Name, withType: boolean) {
    if (!projectName || projectName === own) return
    const { success, message } = await checkProjectDuplicate({
      projectName,
      projectId: projectId && (projectId() ?? ''),
      type: withType ? type : undefined,
    })
    refusals.value = { ...refusals.value, [keyOf(projectName)]: !success && message }
    return !success && message
  }
  const keyOf = (name: Name) => `${projectId?.()} ${name}`

  return {
    field: (name: Name): TypedOptions => ({
      check: isNotBlank('请输入项目名称!'),
      warning: refusals.value[keyOf(name)],
      onLeft: text => void ask(text, typeOnLeaving).catch(tellRefusal),
    }),
    check: (name: Name) => ask(name, true),
  }
}

/** Beside a name that can only be read: the approver looks for projects like it. */
export const findNamesakes = {
  text: '校重检验',
  onTap: () => void openPage('/pages/common/ErpOmcProjectNameCheckList'),
  always: true,
} satisfies FieldAction

/** The same on a detail. */
export const checkableName = (name: Name, isCheckable: boolean) =>
  isCheckable ? h('span', [name, ' ', link(findNamesakes.text, findNamesakes.onTap)]) : name
