/*
 * Builds the fields that open a project change: the project, the kind of change, and whether the
 * name changes too. The end date and the new name are drawn only once the matching choice has been
 * made. What happens after a choice is left to the calling page, whose options are merged into the
 * fields.
 */
import { fields, type ChoiceOptions, type TypedOptions } from '@/fields'
import { projects, type ProjectRecord } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import type { DictItem } from '@/utils/dictionaries'
import type { ProjectBill } from './projectApply'
import type { ProjectTaskRow } from './taskRow'

/**
 * `Money` and `Name` are the types that a page's own options work with; `changeFields` only passes
 * them on.
 */
interface PageOptions<Money, Name> {
  /**
   * May be left out: spreading `undefined` adds nothing, and the picker keeps its standard query.
   */
  project?: ChoiceOptions<Partial<ProjectRecord>, ProjectTaskRow[]>
  changeType: ChoiceOptions<DictItem, Money>
  isChangeName?: ChoiceOptions<DictItem, Name>
  name: TypedOptions
}

/** Which project is changed, and how. The form and the node page each say what follows from a choice. */
export function changeFields<Money, Name>(
  bill: ProjectBill,
  { project, changeType, isChangeName, name }: PageOptions<Money, Name>,
) {
  const f = fields(bill)
  // Page options are spread last, so one that repeats a key such as `query` or `required` replaces
  // the whole value given here. Status 2 asks for the end date, and `isChangeName` 1 for the name.
  return [
    f.pick('projectId', '选择已立项项目', projects, {
      required: '请选择已立项项目!',
      placeholder: '请选择已立项项目',
      query: {
        projectStatus: '2',
        currentProjectStatus: '!2',
        dataType: 'username',
        dataIsolation: 'create_by',
        changeStatus: 'unchanged',
      },
      ...project,
    }),
    f.dict('projectChangeStatus', '变更类型', 'project_change_status', { required: true, ...changeType }),
    is(bill.projectChangeStatus, 2) && f.date('projectEndDate', '终止时间', { required: true }),
    f.radio('isChangeName', '是否变更项目名称', 'YES_OR_NO', isChangeName),
    is(bill.isChangeName, 1) && f.text('projectName', '项目名称', { required: true, ...name }),
  ]
}
