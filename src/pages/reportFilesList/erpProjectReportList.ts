/*
 * Lists projects under two tabs, the project archive and the project report. Each tab object
 * carries its own query, fixed conditions, card and target page, so the handlers below go through
 * the current tab instead of branching on it.
 */
import { projectReportList, queryProjectList } from '@/api/reports'
import { archivePages } from '@/bills/archives/links'
import type { ProjectReport } from '@/bills/archives/overview/report'
import { BaseTableFilter, filterFields, projectCard, reportCard } from '@/bills/archives/project/baseTable'
import type { Project } from '@/bills/archives/project/project'
import type { Rows } from '@/bills/archives/reported'
import { listPage, type Asked } from '@/frames/list'
import { openPage, storage, systemInfo } from '@/platform'
import { NEWEST_FIRST } from '@/utils/paging'
import type { PageAsked } from '@/utils/usePagedList'

const projects = { title: '项目档案', list: queryProjectList, only: {}, card: projectCard, opens: archivePages.project }
const reports = {
  title: '项目一览表',
  list: projectReportList,
  only: { status: '2' },
  card: reportCard,
  opens: archivePages.overview,
}

/**
 * Spread order matters: tab.only comes last, so a filter cannot replace the report tab's status
 * '2'. A keyword such as 桥 is sent as projectName *桥*, and an empty one adds no condition. The
 * same function serves as count, which keeps both on the same conditions.
 */
const list = (page: PageAsked, { tab, filter, keyword }: Asked<typeof projects | typeof reports, BaseTableFilter>) =>
  tab.list<Rows<Project & ProjectReport>>({
    ...page,
    ...NEWEST_FIRST,
    ...filter,
    ...(keyword && { projectName: `*${keyword}*` }),
    ...tab.only,
  })

export default listPage({
  setup: () => storage.set('getSystemInfo', systemInfo()),
  search: '请输入项目名称',
  tabs: [projects, reports],
  tabsApart: true,
  list,
  count: list,
  filter: { record: BaseTableFilter, fields: (filter, { tab }) => filterFields(filter, tab === reports), sheet: true },
  title: (row, { tab }) => tab.card.title(row),
  card: (row, { tab }) => tab.card.lines(row),
  more: (row, { tab }) => tab.card.more(row),
  open: ({ id }, { tab }) => openPage(tab.opens, { id }),
})
