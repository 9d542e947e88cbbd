/*
 * Turns a contract's project tasks into the rows that divide its amount among them. shareOf maps a
 * single task; readShares maps a whole list and puts names from the dictionaries over the task's
 * own texts.
 */
import { unlessRefused } from '@/api/request'
import { STAFF, TEAMS } from '@/bills/shared/tableDicts'
import type { ProjectTaskRow } from '@/qx-components/pickers'
import { dictItems, filterMultiDictText } from '@/utils/dictionaries'
import type { TaskShare } from './rows'

/**
 * The task's id serves both as the row's id and as projectTaskId. Only the amount fphte is filled
 * here, not the percentage htzb.
 */
export const shareOf = (task: ProjectTaskRow): TaskShare => ({
  id: task.id,
  projectTaskId: task.id,
  ywfl: task.categoryCode,
  ywmc: task.categoryName,
  pricingMode: task.pricingMode,
  pricingMode_dictText: task.pricingMode_dictText,
  fphte: task.contractAmount,
  sctd: task.productTeam,
  sctd_dictText: task.productTeam_dictText,
  tdfzr: task.teamLeader,
  tdfzr_dictText: task.teamLeader_dictText,
  cutContractAmount: task.cutContractAmount,
  productCompanyId: task.productCompanyId,
})

/** The bare lists of a contract's tasks name no team and no head: the dictionaries do. */
export async function readShares(
  asked: Promise<ProjectTaskRow[]>,
  more?: (task: ProjectTaskRow) => TaskShare,
): Promise<TaskShare[]> {
  // Only the dictionaries go through unlessRefused; if the task list itself fails, the whole call
  // fails.
  const [tasks, teams, employees] = await Promise.all([
    asked,
    unlessRefused(dictItems(TEAMS)),
    unlessRefused(dictItems(STAFF)),
  ])
  // The order of the spreads matters: dictionary names replace what shareOf copied, and whatever
  // more returns wins over both.
  return tasks.map(task => ({
    ...shareOf(task),
    sctd_dictText: filterMultiDictText(teams, task.productTeam),
    tdfzr_dictText: filterMultiDictText(employees, task.teamLeader),
    shouldPayFlag: task.shouldPayFlag,
    distributionType: task.distributionType,
    ...more?.(task),
  }))
}
