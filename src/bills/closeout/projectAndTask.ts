import { teamEntryOf } from '@/bills/shared/project'
import { take, type Entry } from '@/fields'
import { modal } from '@/platform'
import type { ProjectRecord, ProjectTaskRow } from '@/qx-components/pickers'

type Project = Partial<ProjectRecord>
type Task = Partial<ProjectTaskRow>
type Copied<M, From> = { [Name in keyof M]?: keyof From & string }

/** What a record keeps of its project and of that project's task: its own entry, and the one that fills it. */
export interface TaskLink<M> {
  /** The entry for the task's id. */
  task: Entry<M>
  ofProject: Copied<M, Project & { businessTeam: string }>
  ofTask: Copied<M, Task>
  /** Another project is asked about. A project that is only cleared leaves the task, for it may come back. */
  asks?: boolean
}

function withBusinessTeam(project: Project) {
  const team = teamEntryOf(project)
  return { ...project, businessTeam: project[team], businessTeam_dictText: project[`${team}_dictText`] }
}

const maySwitch = () => modal({ title: '确认切换项目', content: '切换项目会清空所有任务相关信息，您确定要切换吗？' })

/** The options of the two fields "a project, then one of its tasks". Where it `asks`, call it once, in `setup`. */
export function projectAndTask<M extends { projectId?: string | null }>(record: M, link: TaskLink<M>) {
  let lastProject = record.projectId
  const isAnother = ({ id }: Project) => !!id && id !== lastProject && !!(lastProject || record[link.task])

  const takeTask = (task: Task) => take<M, Task>(record, task, [], link.ofTask)
  const dropTask = () => take<M, Task>(record, {}, [], { ...link.ofTask, [link.task]: 'id' })

  return {
    project: {
      required: true,
      accept: link.asks ? async (project: Project) => !isAnother(project) || maySwitch() : undefined,
      onPick(project: Project) {
        take(record, withBusinessTeam(project), [], link.ofProject)
        if (!link.asks || isAnother(project)) dropTask()
        lastProject = project.id || lastProject
      },
    },
    task: {
      required: true,
      get locked() {
        return !record.projectId && '请先选择项目'
      },
      onPick: takeTask,
    },
  }
}
