import { modal } from '@/platform'
import type { ProjectChoice } from './auditForm'
import type { Disclaimer } from './disclaimer'
import type { Project } from './project'

const maySwitch = () => modal({ title: '确认切换项目', content: '切换项目会清空免责信息数据，您确定要切换吗' })

/** Exemptions belong to the project that was taken last, even while its field is empty: another one is asked about. */
export function askBeforeSwitch(bill: Disclaimer, usual: ProjectChoice<Disclaimer>): ProjectChoice<Disclaimer> {
  let lastProject = bill.projectId
  const isOther = ({ id }: Project) => !!id && id !== lastProject
  const isFirst = () => !lastProject && !bill.disclaimerInfoList.length
  return {
    accept: project => !isOther(project) || isFirst() || maySwitch(),
    brings: project => (isOther(project) ? usual.brings?.(project, true) : undefined),
    onPick(project, entries, isAnother) {
      lastProject = project.id || lastProject
      usual.onPick?.(project, entries, isAnother)
    },
  }
}
