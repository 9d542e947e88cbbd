import { computed, type ShallowUnwrapRef } from 'vue'
import { unlessRefused } from '@/api/request'
import { assign, type ChoiceOptions, type Entry } from '@/fields'
import { headEntry, lookUp } from '@/frames/form'
import { financePosts, type TeamRecord } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { $hasPerm } from '@/utils/permissions'
import { companiesOfTeam, hasReason, isCrossEntity, isForeign, type MayGiveReason } from './crossEntity'

export const readCompanies = (teamId: string) => unlessRefused(companiesOfTeam(teamId), { tells: true })

/** What a team's field `brings`: nothing when the server refuses. */
export const companiesOf = async ({ id }: { id?: string }) => (id ? readCompanies(id) : undefined)

type Team = Partial<TeamRecord>

async function readPost(applicant: { employeeId: string; departId: string }) {
  const posts = await unlessRefused(financePosts({ ...applicant, isDuty: '1', isVirtual: '0' }))
  return { hasNone: posts?.length === 0, isInGroupTeam: is(posts?.[0]?.isGroupTeam, 1) }
}

/**
 * Which company pays for a team. The team decides it where it belongs to one company, the applicant among several; who
 * holds a post in a team of the whole group, or may see to all companies, chooses freely.
 */
export function useTeamCompany<M extends object>(bill: M, names: { team?: Entry<M>; company?: Entry<M> } = {}) {
  const { team = 'teamId', company = 'companyId' } = names
  const entries = bill as Record<string, string | null | undefined>
  const stored = { ...entries }

  const post = lookUp(
    () => ({ employeeId: headEntry(bill, 'applicant'), departId: headEntry(bill, 'department') }),
    readPost,
  )
  const isAsStored = () => entries[team] === stored[team] && entries[company] === stored[company]
  // The bill of an applicant without a finance post is taken as it was stored.
  const isInQuestion = () => post.value?.hasNone === false || !isAsStored()
  const found = lookUp(() => isInQuestion() && entries[team], readCompanies)
  const companies = computed(() => found.value ?? [])
  const isUnread = () => !found.value && !post.value?.hasNone && isAsStored()
  const isFree = computed(() => !!post.value?.isInGroupTeam || $hasPerm('company:finance:all'))

  return {
    /** The company is none of the team's own: the bill must say why. */
    isCrossEntity: computed(() => (isUnread() ? hasReason(stored) : isForeign(entries[company], companies.value))),
    /** For the company's field: whether it may be chosen, and among which. */
    company: computed(() => ({
      readonly: !isFree.value && !!entries[team] && !isUnread() && companies.value.length < 2,
      // A stored bill's field may turn out to be a choice: it has the room of one from the start.
      locked: !isFree.value && ((!entries[team] && '请先选择团队') || (isUnread() && '请选择申请公司')),
      query: { listRange: isFree.value ? '' : companies.value.join(',') },
    })),
    /**
     * For the team's field; `accept` and `onPick` are for all else that hangs on the team. While its companies are
     * unread, confirming the same team asks for them again, and changes nothing that is there.
     */
    teamChoice: (
      onPick: (team: Team) => void,
      accept?: () => Promise<boolean>,
    ): ChoiceOptions<Team, string[] | undefined> => {
      const former = entries[team]
      return {
        again: !found.value,
        accept,
        brings: companiesOf,
        onPick(picked, itsCompanies, isOther) {
          found.value = itsCompanies
          const only = itsCompanies?.length === 1 ? itsCompanies[0] : ''
          // A team that names no company leaves the chosen one; so does the first that names several.
          if (itsCompanies?.length !== 0 && (isOther || !entries[company]) && (only || former))
            assign(entries, { [company]: only })
          if (isOther) onPick(picked)
        },
      }
    },
  }
}

export type TeamCompany = ShallowUnwrapRef<ReturnType<typeof useTeamCompany>>

/** For a node page's `setup`, where neither team nor company can change. */
export function useFixedTeam(bill: { teamId: string | null } & MayGiveReason, companyId: string | null) {
  const isCross = lookUp(
    () => bill.teamId,
    async team => !!(await unlessRefused(isCrossEntity(team, companyId))),
  )
  const gaveReason = hasReason(bill)
  return { isCrossEntity: computed(() => isCross.value ?? gaveReason) }
}
