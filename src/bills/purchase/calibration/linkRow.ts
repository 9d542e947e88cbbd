/*
 * Manages the links from a calibration to its tender purchases and keeps the bill's budget and
 * bids in step with them. Each change of the list first stores the links, then starts two requests
 * side by side: one completes and sums the budgets, the other reads the opinion's bids where the
 * first link calls for it. Both read the bill's links, so these must be set before.
 */
import { erpPurchaseApplyInvitationQueryById } from '@/api'
import { need } from '@/api/request'
import { assign, fields, take } from '@/fields'
import type { RowKind } from '@/frames/form'
import { calibrationOpinions, projects, teams, teamTenderPurchases, type TenderPurchase } from '@/qx-components/pickers'
import { patiently } from '@/utils/patiently'
import { tellRefusal } from '@/utils/tellRefusal'
import { takeBidsOfOpinion } from './bidRow'
import { opinionOf, setBids, setLinks, TenderLink, type Calibration } from './calibration'

/** A link that came without its budget takes that of its application, however late, as long as it names that one. */
export async function completeBudgets({ detailList }: Calibration) {
  const complete = async (link: TenderLink) => {
    // Kept from before the wait, as the user may pick another application meanwhile. A late answer
    // for the former one is then dropped.
    const { invitationId: id } = link
    const application = need(await erpPurchaseApplyInvitationQueryById<TenderPurchase | null>({ id }))
    if (link.invitationId === id) link.projectBudget = application?.projectBudget
  }
  await Promise.all(detailList.filter(link => !link.projectBudget && link.invitationId).map(complete))
}

/** Answers the sum. It follows the links also when nobody waits for it any more. */
async function sumBudgets(bill: Calibration) {
  await completeBudgets(bill)
  // Sums only now, when the missing budgets are in, and reads the list again because it may have
  // changed during the wait.
  setLinks(bill, bill.detailList)
  return bill.budget
}

/** The links belong to the team. Bids that were typed by hand stay. */
export function dropLinks(bill: Calibration) {
  // Must come before the links go: the opinion is read from the first of them.
  if (opinionOf(bill)) setBids(bill, [])
  setLinks(bill, [])
}

/**
 * An empty, null or missing opinion counts as the same.
 */
const namesTheSame = (one: TenderLink, other: TenderLink) =>
  one.invitationId === other.invitationId && (one.opinionId || '') === (other.opinionId || '')

const differInProject = (one: TenderLink, other: TenderLink) => (one.projectId || '') !== (other.projectId || '')

export const linkRow = (bill: Calibration): RowKind<TenderLink> => ({
  record: TenderLink,
  name: '招标采购申请',
  can: { add: !bill.detailList.length },
  mayAdd: () => !bill.teamId && '请先选择所属团队',
  fields(link) {
    const f = fields(link)
    return [
      f.pick('invitationId', '招标采购申请单', teamTenderPurchases, {
        required: '请选择关联招标采购申请!',
        placeholder: '请关联招标采购申请单',
        query: { teamId: bill.teamId },
        onPick(application) {
          // A pick without an id leaves the link as it was.
          if (!application.id) return
          take(link, application, ['projectId', 'teamId', 'projectBudget', 'provisionBroad', 'businessSegment'])
          // The opinion was chosen for the former application, so it can't stay.
          assign(link, { opinionId: '' })
        },
      }),
      f.pick('projectId', '项目名称', projects, { readonly: true }),
      f.pick('teamId', '团队名称', teams, { readonly: true }),
      f.pick('opinionId', '定标意见单', calibrationOpinions, {
        locked: !link.invitationId && '请先关联招标采购申请单',
        placeholder: '请关联定标意见单',
        query: { teamId: bill.teamId, invitationId: link.invitationId },
      }),
    ]
  },
  // The first link sets the project for the others. It isn't compared with itself when it is the
  // one being edited, so it may move to another project.
  check(link, { before }) {
    const [first] = bill.detailList
    return (
      !!first?.projectId && first !== before && differInProject(first, link) && '请关联同一个项目的招标采购申请单！'
    )
  },
  onChange(links, { saved: [saved], before }) {
    const first = saved === links[0] ? saved : undefined
    const hasLeftProject = first && before && differInProject(first, before)
    // When the first link moves to another project, the others no longer match it and go.
    setLinks(bill, hasLeftProject ? [first] : links)
    // A first link that is new or names another application or opinion has the bids read anew, and
    // so does an emptied list. Saving a later link leaves them alone.
    const losesBids = first ? !before || !namesTheSame(first, before) : !links.length
    void Promise.all([patiently(sumBudgets(bill)), losesBids && takeBidsOfOpinion(bill)]).catch(tellRefusal)
  },
})
