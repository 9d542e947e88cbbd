import { is, type Code } from '@/utils/codes'

/** What an operations team claims under the fee category "02" must all belong to one project. */
export function checkOneProject(
  teamName: string,
  { teamFeeCategory, isRelProject }: { teamFeeCategory: string; isRelProject: Code },
  rows: readonly { projectId?: string | null }[],
) {
  if (!teamName.includes('工程运维') || !is(teamFeeCategory, '02') || !is(isRelProject, 1)) return
  const projects = new Set(rows.map(row => row.projectId).filter(Boolean))
  return projects.size !== 1 && '工程运维、数字信息类项目只能关联同一个项目'
}
