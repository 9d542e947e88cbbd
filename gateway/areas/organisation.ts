/*
 * Supplies the group's companies and the teams that run it, with the year, level and team
 * dictionaries other pages read. The team rows are built from `parts`, and they look up heads in
 * the employee files and owners in the company rows, so both tables must be filled by the time the
 * teams are made. Two routes answer which companies a team belongs to and which accounting teams
 * fit an employee or a project. `teamsAround` turns one team into a comma list for use as a
 * filter.
 */
import dayjs from 'dayjs'
import { area } from '../area'
import type { Db } from '../db'

const teams = '/api/erp/omc/teammanager/erpOmcTeamManager'

/**
 * Name, legal representative, registered capital. The order carries meaning: the place sets the
 * company's level, and `parts` refers to companies by place, so a new entry belongs at the end.
 */
const companies: [string, string, number][] = [
  ['柯湾环境科技集团有限公司', '何志远', 20000],
  ['柯湾工程咨询有限公司', '陈建国', 5000],
  ['柯湾工程设计研究院有限公司', '谭国强', 8000],
  ['柯湾检测技术有限公司', '范晓东', 3000],
  ['柯湾水务工程有限公司', '高伟', 6000],
  ['柯湾生态修复有限公司', '邓雨欣', 4000],
  ['柯湾数字科技有限公司', '姚志恒', 2000],
  ['江南柯湾环保服务有限公司', '高伟', 1000],
  ['西部柯湾环境治理有限公司', '谭国强', 1500],
  ['柯湾安全评价有限公司', '邓雨欣', 1000],
  ['柯湾低碳技术服务有限公司', '姚志恒', 800],
  ['柯湾固废处置有限公司', '谭国强', 3500],
]

/** The managing team of each part of the company: department code, name, head, supervisor, companies by their place above. */
const parts: [string, string, string, string, number[]][] = [
  ['A01A06', '环境咨询', '陈建国', '何志远', [1]],
  ['A01A07', '工程设计', '谭国强', '何志远', [2, 4]],
  ['A01A09', '环境监测', '范晓东', '高伟', [3]],
  ['A01A08', '数字技术', '姚志恒', '高伟', [6]],
  ['A01', '集团职能', '何志远', '何志远', [0, 1, 2]],
]

/** Some pages show a year's code and others its text, so the two read alike. */
const years = Object.fromEntries(['2023', '2024', '2025', '2026', '2027'].map(year => [year, year]))

/** As a filter: a team with the one above it and those below. An accounting team bears its business team's costs. */
export function teamsAround(db: Db, id?: string) {
  // Without an id the result is an empty string, not a list with an empty entry.
  if (!id) return ''
  // Takes the teams below and the one above, but no siblings: an accounting team whose id ends in
  // 0001 yields itself and the team ending in 0000. A top team has an empty parentId, which
  // matches no id, so it yields itself and its six teams.
  const near = db.table(teams).rows.filter(team => team.parentId === id || team.id === db.record(id)?.parentId)
  return [id, ...near.map(team => team.id)].join(',')
}

export default area({
  tables: {
    '/api/erp/files/company/erpCompanyFiles': {
      verbs: { list: 'page', queryById: 'record' },
      title: 'fileName',
      // Place 0 becomes level 1, places 1 to 6 level 2 and the rest level 3.
      rows: samples =>
        companies.map(([fileName, legalRepresentative, registerCapital], index) => ({
          fileName,
          legalRepresentative,
          registerCapital,
          enterpriseCreditCode: samples.creditCode(),
          companyLevel: index ? (index < 7 ? '2' : '3') : '1',
          enterpriseAddress: samples.pick([
            '滨湖新区云谷路 2588 号',
            '高新区望江西路 800 号',
            '经开区翡翠路 168 号',
            '江宁区秣周东路 12 号',
          ]),
          auditStatus: 2,
          createTime: samples.date(-900 - index, -900),
        })),
    },
    [teams]: {
      verbs: { list2: 'page', queryById: 'record' },
      title: 'tdmc',
      search: ['tdmc'],
      rows: samples => {
        const employees = samples.db.table('erpEmployeeFile').rows
        // Each head and supervisor in `parts` must have an employee file under exactly that name,
        // or reading the id throws.
        const employee = (name: string) => employees.find(row => row.name === name)!.id
        // Ids in the order of the company rows, so a place in `parts` can serve as an index here.
        const companyIds = samples.db.table('erpCompanyFiles').rows.map(row => row.id)
        const year = dayjs().format('YYYY')
        return parts.flatMap(([orgCode, name, head, supervisor, places], part) => {
          // The same id the team at index 0 gets, since 0 is padded to 000. That is how the six
          // others point at it before any row is stored.
          const parentId = `100000000000001${part}000`
          const team = (tdlx: string, aliasName: string, tdnd: string, index: number) => ({
            id: `100000000000001${part}${String(index).padStart(3, '0')}`,
            parentId: index ? parentId : '',
            orgCode,
            tdlx,
            teamType: '1',
            tdbh: `TD${year}${part}${String(index).padStart(2, '0')}`,
            tdnd,
            tdmc: `柯湾${aliasName}`,
            aliasName,
            institutionManager: employee(supervisor),
            tdfzr: employee(head),
            tdfg: employee(supervisor),
            belongCompanyId: places.map(place => companyIds[place]).join(','),
            isGroupTeam: orgCode === 'A01' ? '1' : '0',
            auditStatus: 2,
            createTime: samples.date(-400, -300),
          })
          // Seven teams to a part: index 0 leads, 1 to 4 do the accounting, 5 and 6 the
          // production. The indexes must stay distinct within a part, as they make up the id.
          return [
            team('1', `${name}经营团队`, year, 0),
            ...['一', '二', '三'].map((place, index) => team('3', `${name}核算${place}组`, year, index + 1)),
            team('3', `${name}2023核算组`, '2023', 4),
            ...['甲', '乙'].map((place, index) => team('2', `${name}生产${place}组`, year, index + 5)),
          ]
        })
      },
    },
  },

  dictionaries: {
    tdnd_type: years,
    yjgsnd: years,
    company_level: ['集团公司', '一级子公司', '二级子公司'],
    team_type: ['经营团队', '生产团队', '核算团队'],
  },
  coded: {
    tdnd: 'tdnd_type',
    teamYear: 'tdnd_type',
    projectYear: 'yjgsnd',
    companyLevel: 'company_level',
    tdlx: 'team_type',
  },

  routes: {
    // Several companies come as one comma list; an unknown team gives an empty string.
    [`GET ${teams}/findBelongCompanyIdsByTeamId`]: ({ db, query }) => db.record(query.id)?.belongCompanyId ?? '',
    'GET /api/erp/omc/contractmanager/payment/erpOmcContractManager/teamByEmployeeAndProject': ({ db, query }) =>
      db
        .table(teams)
        .rows.filter(
          row =>
            row.tdlx === '3' && (row.tdfzr === query.employeeId || row.id === db.record(query.projectId)?.teamName),
        )
        .map(row => row.id)
        .join(','),
  },
})
