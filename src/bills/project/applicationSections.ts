/*
 * Lays out the application for a project, from its source through amounts and tasks to the
 * attachments. The chosen source decides which picker is drawn, and a pick there fetches further
 * data before a patch is made and assigned to the bill. The fields for project, amount and
 * production come from the shared builders, which work on the same bill.
 */
import { assign, fields, section, type TypedOptions } from '@/fields'
import { head } from '@/frames/form'
import { projects, tenders } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { amountSection, HEAD, productionFields, projectFields } from './commonFields'
import type { ProjectBill } from './projectApply'
import { outcomeOfTender, rowsOfProject } from './reads'
import { fromPrepared, fromTender, withoutSource } from './takeovers'

/** The application, on its form and at its nodes. `name` holds the page's own rules for the project's name. */
export function applicationSections(bill: ProjectBill, name: TypedOptions, words?: { noPerformance: string }) {
  // `name` is spread after `required: true` further down, so a page can add to that rule or
  // replace it.
  const f = fields(bill)
  return [
    section('基本信息', [
      head(bill, HEAD),
      f.dict('isPrepareEstablish', '数据来源', 'omc_project_type', {
        required: true,
        clearsMessages: true,
        // Runs for whichever source is picked. The new value then draws one of the two pickers
        // below: 0 the advance project, 1 the tender, and an empty one neither.
        onPick: () => assign(bill, withoutSource()),
      }),
      is(bill.isPrepareEstablish, 0) &&
        f.pick('finalProjectId', '预立项', projects, {
          required: true,
          query: { tenderStatus: '0', projectStatus: '1', changeStatus: 'unchanged' },
          clearsMessages: true,
          brings: rowsOfProject,
          // The bill goes in as well, so the patch can take account of what it already holds.
          onPick: (project, rows) => assign(bill, fromPrepared(project, rows, bill)),
        }),
      is(bill.isPrepareEstablish, 1) &&
        f.pick('tenderFinalCode', '投标档案', tenders, {
          query: { isBid: 1, queryType: 'prepare' },
          clearsMessages: true,
          brings: outcomeOfTender,
          // `outcome` is what `outcomeOfTender` brought for this tender. Unlike the advance
          // project, the tender is not marked as required.
          onPick: (tender, outcome) => assign(bill, fromTender(tender, outcome, bill)),
        }),
      f.text('projectName', '项目名称', { required: true, ...name }),
      ...projectFields(bill),
    ]),
    amountSection(bill, words),
    section('任务信息', [...productionFields(bill), f.area('establishReason', '立项事由及说明')]),
    section('相关附件', [f.files('attachment')]),
  ]
}
