import { computed, ref } from 'vue'
import { assign, type BillHead, type Shown } from '@/frames/bill'
import { afterReading } from '@/frames/form'
import { tellRefusal } from '@/frames/tasks'
import { financePosts, type TeamRecord } from '@/qx-components/pickers/teams'
import { $hasPerm } from '@/utils/permissions'
import { companiesOfTeam, isForeign } from './crossEntity'

interface TeamBill extends BillHead {
  teamId: string | null
  companyId: string | null
}

/**
 * Which company pays for a team. The team decides it where it belongs to one company, the applicant among several; who
 * holds a post in a team of the whole group, or may see to all companies, chooses freely.
 */
export function useTeamCompany(bill: Shown<TeamBill>) {
  /** The companies of the bill's team. */
  const companies = ref<string[]>([])
  const isGroupTeam = ref(false)
  const isFree = computed(() => isGroupTeam.value || $hasPerm('company:finance:all'))

  async function readPost() {
    const { proposer, proposerDeptId, teamId } = bill
    const asked = { employeeId: proposer, departId: proposerDeptId, isDuty: '1', isVirtual: '0' }
    const [post] = await financePosts(asked)
    isGroupTeam.value = post?.isGroupTeam === '1'
    const found = post && teamId ? await companiesOfTeam(teamId) : []
    if (found.length && bill.teamId === teamId) companies.value = found
  }
  readPost().catch(tellRefusal)

  return {
    /** The company is none of the team's own: the bill must say why. */
    isCrossEntity: computed(() => isForeign(bill.companyId, companies.value)),
    /** For the company's field: whether it may be chosen, and among which. */
    company: computed(() => ({
      readonly: !isFree.value && !!bill.teamId && companies.value.length < 2,
      locked: !isFree.value && !bill.teamId && '请先选择团队',
      query: { listRange: isFree.value ? '' : companies.value.join(',') },
    })),
    /** For the team's field. */
    takeTeam: afterReading(async (team: Partial<TeamRecord>) => {
      companies.value = team.id ? await companiesOfTeam(team.id) : []
      const [only, ...others] = companies.value
      assign(bill, { companyId: others.length ? '' : (only ?? '') })
    }),
  }
}
