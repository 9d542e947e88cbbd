/*
 * Serves departments, users, employee files, pay grades and posts, and decides who approves a
 * bill. The samples build on one another: departments come first, employee files refer to them,
 * users are derived from the files, and posts from the users. Each entry under `roles` yields user
 * names, which have to exist among the users for a node to reach somebody. The routes read the
 * same tables for trees, pickers and the address book.
 */
import { bare } from '../answers'
import { area, type Row } from '../area'
import type { Db } from '../db'
import { paged } from '../paging'
import { departs, posts, users } from './people/paths'
import { departments, departOf, levels, makeEmployees, makeUsers, named, positions, sequenceOf } from './people/samples'

interface DepartNode extends Row {
  children?: DepartNode[]
}

/** The department tree as pickers and the address book read it. */
function tree(db: Db, withCount: boolean): DepartNode[] {
  const people = withCount ? db.table(users).rows : []
  // Sorted as a copy, because sorting in place would reorder the table itself. Siblings then
  // appear in the order of their codes.
  const rows = [...db.table(departs).rows].sort((a, b) => (a.orgCode > b.orgCode ? 1 : -1))
  // Calls itself for each department found, starting from the empty parent id of the top one. The
  // head count goes by code prefix and so includes the departments below: A01A06 counts its own 2
  // people plus 9 and 7, which makes 18.
  const below = (parentId: string): DepartNode[] | undefined => {
    const children = rows
      .filter(row => row.parentId === parentId)
      .map(row => ({
        ...row,
        key: row.id,
        value: row.id,
        title: row.departName,
        ...(withCount && { personCount: people.filter(person => person.orgCode.startsWith(row.orgCode)).length }),
        children: below(row.id),
      }))
    // A department with none below gets undefined instead of an empty list, so it reads as a leaf.
    return children.length ? children : undefined
  }
  return below('') ?? []
}

/**
 * Looks users up by the id of their employee file, not by their own id.
 */
const byEmpIds = (db: Db, ids?: string) => db.table(users).some(ids, 'empId')

export default area({
  tables: {
    [departs]: {
      name: 'sys_depart',
      title: 'departName',
      rows: samples => {
        // Filled while the rows are made, so a department must be listed after the one above it;
        // otherwise its parent is not found and it would become a root.
        const ids = new Map<string, string>()
        const names = new Map(departments.map(([code, name]) => [code, name]))
        return departments.map(([orgCode, departName, , minister], index) => {
          // The id follows from the place in the list, 101 for the first, so inserting a
          // department in the middle shifts the ids after it.
          const id = `1000000000000000${String(index + 101)}`
          ids.set(orgCode, id)
          // Names the departments between the company and this one. For A01A06A01 the cut at 6
          // letters gives 环境咨询事业部, and the path reads 环境咨询事业部/环评一部; the company itself is left
          // out.
          const above = [6, 9]
            .filter(length => length < orgCode.length)
            .map(length => names.get(orgCode.slice(0, length)))
          return {
            id,
            orgCode,
            departName,
            minister,
            parentId: ids.get(orgCode.slice(0, -3)) ?? '',
            gradationThirdShow: [...above, departName].join('/'),
            createTime: samples.date(-2000, -1900),
          }
        })
      },
    },
    [users]: {
      name: 'sys_user',
      title: 'realname',
      alias: 'username',
      search: ['realname', 'phone', 'username'],
      rows: makeUsers,
    },
    '/api/erp/files/employee/erpEmployeeFile': {
      title: 'name',
      search: ['name'],
      coded: { gender: 'sex' },
      rows: makeEmployees,
    },
    '/api/erp/hr/pay/erpPayGrade': {
      title: 'salaryGrade',
      // Employee files point at one of these grades, and its `dayCost` is what the day cost route
      // returns.
      rows: () =>
        [420, 560, 680, 820, 980, 1250].map((dayCost, index) => ({
          salaryGrade: `${index + 1}档`,
          dayCost,
          delFlag: 0,
          auditStatus: 2,
        })),
    },
    '/api/erp/hr/org/erpOrgPositionLevel': {
      title: 'levelName',
      rows: () => levels.map(levelName => ({ levelName, delFlag: 0, auditStatus: 2 })),
    },
    '/api/erpmng/sys/sysPosition': {
      name: 'sys_position',
      title: 'name',
      // Posts held by named people come first, then the general ones. The set drops repeats such
      // as 高级工程师, so a post has one code, numbered by its place from GW001.
      rows: () =>
        [...new Set([...named.map(([, , , post]) => post), ...positions])].map((name, index) => ({
          name,
          code: `GW${String(index + 1).padStart(3, '0')}`,
          delFlag: 0,
          auditStatus: 2,
          isVirtual: 0,
          positionCategory: sequenceOf(name),
        })),
    },
    [posts]: {
      // One record for each department a user belongs to, the first being the main one. linhao
      // therefore gets two: A01A07A01 as main and A01A04 beside it.
      rows: ({ db }) =>
        db.table(users).rows.flatMap(user =>
          (user.orgCodes as string[]).map((code, index) => {
            const depart = departOf(db, code)
            // Takes the first leading team whose code begins the department's code. The group's
            // own team has the code A01, which fits them all, so it has to stand last in `parts`.
            // A01A06A01 finds the team of A01A06, while A01A04 has none of its own and falls to
            // the group's.
            const team = db
              .table('erpOmcTeamManager')
              .rows.find(row => row.tdlx === '1' && code.startsWith(row.orgCode))
            return {
              employeeId: user.empId,
              departId: depart.id,
              postName: user.post,
              teamId: team?.id ?? '',
              isGroupTeam: team?.isGroupTeam ?? '0',
              isDuty: '1',
              isVirtual: '0',
              isMain: index ? '0' : '1',
            }
          }),
        ),
      verbs: { queryPostInfoByFinance: 'bare', queryPostRecordByInfo: 'list' },
    },
  },

  coded: { sex: 'sex', bpmStatus: 'bpm_status' },
  dictionaries: {
    sex: ['男', '女'],
    gender: ['男', '女'],
    bpm_status: ['待提交', '处理中', '已完成', '已退回'],
    employee_type: ['正式员工', '试用期员工', '实习生', '外聘专家'],
    position_category: ['管理类', '技术类', '职能类', '生产类'],
    highest_degree: ['大专', '本科', '硕士', '博士'],
  },

  roles: {
    /** Of the applicant's department; a head's own bills go one department up. */
    head: (_, applicant, db) => {
      // Climbs by cutting three letters until the leader is somebody else, which can take more
      // than one step. chenjianguo leads both A01A06A01 and A01A06, so his own bill ends with
      // hezhiyuan at A01.
      for (let code = String(applicant.orgCode); code; code = code.slice(0, -3)) {
        // Where two people lead a department, the first one named approves.
        const [minister] = departOf(db, code).minister.split(',')
        if (minister !== applicant.username) return [minister]
      }
      // Reached when the applicant leads every department on the way up, as hezhiyuan does, who
      // then gets his own bill.
      return ['hezhiyuan']
    },
    accountant: () => ['wangfang', 'liujing'],
    financeDirector: () => ['xuminghui'],
    generalManager: () => ['hezhiyuan'],
    personnel: () => ['sunlijuan'],
    business: () => ['gaowei'],
    administration: () => ['luohaiyan'],
    directors: () => ['xuminghui', 'gaowei'],
    informed: (_, applicant) =>
      ['xuminghui', 'chenjianguo', 'linhao'].filter(username => username !== applicant.username),
  },

  routes: {
    [`GET ${departs}/queryTreeList`]: ({ db }) => tree(db, false),
    [`GET ${departs}/queryTreeAndCountList`]: ({ db }) => tree(db, true),
    // Without a keyword the empty string matches each department name, so the whole list comes
    // back.
    [`GET ${departs}/searchRealDepart`]: ({ db, query }) =>
      db
        .table(departs)
        .rows.filter(row => row.departName.includes(query.keyWord ?? ''))
        .map(row => ({ ...row, key: row.id, value: row.id, title: row.departName })),

    /** With `ministerDepartId`: only who leads that department. */
    [`GET ${users}/list`]: ({ db, query }) => {
      // A department may have several leaders in one comma list, hence the flattening.
      const heads = db
        .table(departs)
        .some(query.ministerDepartId)
        .flatMap(depart => depart.minister.split(','))
      const found = db.table(users).find(query)
      // No leaders means no narrowing. Paging comes last, so that pages are cut from the narrowed
      // list.
      return paged(heads.length ? found.filter(user => heads.includes(user.username)) : found, query)
    },
    [`GET ${users}/queryByEmpId`]: ({ db, query }) => byEmpIds(db, query.empId)[0] ?? null,
    [`GET ${users}/queryByEmpIds`]: ({ db, query }) => byEmpIds(db, query.empId),
    // The users behind a node: their order is the order in which they approve.
    [`GET ${users}/userList`]: ({ db, query }) => {
      // Goes through the names asked for rather than the table, which keeps their order. A name
      // without a user drops out, and no names at all gives an empty page.
      const wanted = (query.username ?? '').split(',')
      const people = wanted.flatMap(username => db.table(users).rows.find(row => row.username === username) ?? [])
      return paged(
        people.filter(row => row.realname.includes(query.realname ?? '')),
        query,
      )
    },
    [`GET ${users}/queryByOrgCodeForAddressList`]: ({ db, query }) => {
      // `orgCode` and `isAll` are taken out so that `find` does not treat them as plain field
      // filters. With `isAll` of 1 the code works as a prefix and brings in the departments below;
      // otherwise it must match exactly, and without a code everybody passes.
      const { orgCode = '', isAll, ...rest } = query
      const there = (row: Row) =>
        isAll === '1' ? row.orgCode.startsWith(orgCode) : !orgCode || row.orgCode === orgCode
      return paged(db.table(users).find(rest).filter(there), query)
    },
    'GET /api/erpmng/sys/api/queryUsersByUsernames': ({ db, query }) =>
      bare(db.table(users).some(query.usernames ?? query.username, 'username')),
    'GET /api/erp/files/employee/erpEmployeeFile/queryFileById': ({ db, query }) => db.record(query.id) ?? null,
    /** What a day of this person costs. */
    'GET /api/erp/files/employee/erpEmployeeFile/queryPayGradeByEmpId': ({ db, query }) =>
      db.record(db.record(query.empId)?.payGradeId)?.dayCost ?? 0,
  },
})
