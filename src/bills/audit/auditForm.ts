/*
 * Builds the applicant's form that the audit bills share, from an `AuditKind` and a page
 * description. Choosing a project runs `kind.fromProject` with the dictionaries kept for this
 * bill, and `onPick` copies the resulting entries into the bill. The page adds its own sections
 * and check, while head, project field and attachments are put together here.
 */
import type { VNode } from 'vue'
import { assign, fields, section, type ChoiceOptions, type Entry, type Maybe, type Verdict } from '@/fields'
import type { Shown } from '@/frames/bill'
import { billForm, head } from '@/frames/form'
import {
  companiesPopup,
  contractsPopup,
  customersPopup,
  personsPopup,
  projectsPopup,
  teams,
} from '@/qx-components/pickers'
import { forApplicant, type AuditBill, type AuditKind } from './auditBill'
import { dictionariesOf } from './dictionaries'
import type { Project, ProjectBill } from './project'

export type ProjectChoice<M> = ChoiceOptions<Project, Partial<M> | undefined>

interface AuditPage<M> {
  /** Runs once, where choosing a project takes more than the usual. */
  choice?: (bill: Shown<M>, usual: ProjectChoice<M>) => ProjectChoice<M>
  /** Below the head, in its section. `project` is the field "项目名称", for whichever section it belongs to. */
  basics?: (bill: Shown<M>, project: VNode) => Maybe<VNode>[]
  /** Between the head and the attachments. */
  sections: (bill: Shown<M>, project: VNode) => Maybe<VNode>[]
  check: (bill: Shown<M>) => Verdict
}

export const auditForm = <M extends AuditBill>(kind: AuditKind<M>, page: AuditPage<M>) =>
  billForm(forApplicant(kind), {
    setup(bill) {
      const dictionaries = dictionariesOf(bill)
      // Whoever needs one that has failed asks again, and tells.
      for (const table of kind.dictionaries) dictionaries.read(table).catch(console.warn)
      const usual = {
        // An emptied field brings a project without an id. Nothing is read then, and `onPick` gets
        // no entries, so it leaves the rest of the bill alone.
        brings: (project: Project) => (project.id ? kind.fromProject(project, dictionaries) : undefined),
        onPick: (_project: Project, entries?: Partial<M>) => entries && assign<M>(bill, entries),
      }
      // What the page returns replaces the usual choice completely, so it has to pass `brings` and
      // `onPick` on if the project should still fill the bill.
      return { choice: page.choice?.(bill, usual) ?? usual }
    },
    sections(bill, { choice }) {
      // `choice` is spread last, so an option in it wins over `required` and `query` here.
      const project = fields<AuditBill>(bill).pick('projectId', '项目名称', projectsPopup, {
        required: true,
        query: { projectStatus: '2' },
        ...choice,
      })
      return [
        section('基本信息', [
          head(bill, { order: ['number', 'time', 'applicant', 'department'] }),
          ...(page.basics?.(bill, project) ?? []),
        ]),
        ...page.sections(bill, project),
        section('任务附件', [fields<M>(bill).files(kind.attachments)]),
      ]
    },
    check: page.check,
  })

/** What the project has filled in. */
export function projectFields<M extends ProjectBill>(bill: M, team: Entry<M>) {
  const f = fields<ProjectBill>(bill)
  const readonly = true
  return {
    contract: f.pick('contractId', '合同名称', contractsPopup, {
      readonly,
      // The name follows the contract that was read, and becomes undefined if the read yields
      // none.
      onRead: ([contract]) => (bill.contractName = contract?.htmc),
    }),
    undertaker: f.pick('undertaker', '项目承接人', personsPopup, { readonly }),
    team: fields(bill).pick(team, '经营团队', teams, { readonly, query: { tdlx: 1 } }),
    year: f.dict('year', '业绩归属年度', 'yjgsnd', { readonly }),
    signUnit: f.pick('signUnit', '签订单位', companiesPopup, { readonly }),
    ownerUnit: f.pick('ownerUnit', '业主单位', customersPopup, { readonly }),
  }
}
