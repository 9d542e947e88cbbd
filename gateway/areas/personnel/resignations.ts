/*
 * Makes the sample resignation bills and answers what the leaving employee has to hand over. The
 * functions in holdings collect projects, tasks and post records from the database, and their keys
 * double as the list names on the bill. addHandovers uses them to store the lists on the sample
 * bills, and handoverList uses them again to compare a saved bill with today's state. addHandovers
 * reads the stored bills, so it has to run after they and the tables behind holdings are filled.
 */
import type { Handler, Row } from '../../area'
import type { Db } from '../../db'
import { paged } from '../../paging'
import type { Samples } from '../../samples'
import { attachment, billsOf, company, placementOf, user } from './bills'

const resign = 'erpHrEmployeeResignBill'

/** What an employee has to hand over by now, under the bill's name for each list. */
const holdings = {
  // Takes projects with status '2' alone. The project's id becomes sourceId, the key by which
  // handoverList recognises the same item in a saved bill.
  employeeUndertakeProjects: (db: Db, undertaker: string) =>
    db
      .table('erpOmcProject')
      .find({ undertaker, status: '2' })
      .map(({ id, finalNo, projectName, teamName, signUnit, ownerUnit }) => ({
        sourceId: id,
        finalNo,
        projectName,
        teamName,
        signUnit,
        ownerUnit,
        undertaker,
      })),
  employeeManagedProjects: (db: Db, projectLeading: string) =>
    db
      .table('erpOmcProjectTask')
      .find({ projectLeading })
      .map(({ id, billNo, projectName, categoryName, productTeam }) => ({
        sourceId: id,
        billNo,
        projectName,
        categoryName,
        productTeam,
        taskStatus: '生产中',
        projectLeading,
      })),
  // Copies the whole record except its id, which moves to sourceId, so a row on the bill does not
  // pass for the change record itself.
  employeePostInfos: (db: Db, employeeId: string) =>
    db
      .table('erpEmployeePostChangeRecord')
      .find({ employeeId })
      .map(({ id, ...record }) => ({ ...record, sourceId: id })),
}

/** The rows that a bill was saved with; with `queryNewData` those of today, with the successors named so far. */
export const handoverList =
  (list: keyof typeof holdings): Handler =>
  ({ db, query }) => {
    const bill = db.table(resign).get(query.mainId)
    // With no bill under mainId, as for one not yet saved, the list is empty and the request still
    // succeeds.
    const saved: Row[] = bill ? db.table(resign).whole(bill)[list] : []
    // Query values arrive as text, hence the comparison with 'true'. Anything else, including a
    // missing parameter, returns the saved rows.
    if (query.queryNewData !== 'true') return paged(saved, query)
    // Today's holdings decide which rows appear; the saved ones only lend their successor. If A
    // was saved with a successor and the employee now holds A and B, A keeps that successor and B
    // gets null. An item no longer held disappears.
    const held = holdings[list](db, query.empId).map(row => ({
      ...row,
      handoverPerson: saved.find(one => one.sourceId === row.sourceId)?.handoverPerson ?? null,
    }))
    return paged(held, query)
  }

export const resignations = (samples: Samples) =>
  billsOf(samples, 'LZSQ', applicant => {
    // The last day is fetched once and used for four fields, so resignation, salary, social
    // security and provident fund end on the same date.
    const [lastDay, successor] = [samples.date(20, 40), user(samples, 'chenjianguo').empId]
    return {
      ...placementOf(samples, applicant),
      workUnit: company(samples),
      entryTime: applicant.createTime.slice(0, 10),
      contractTime: samples.date(300),
      employeeType: '1',
      resignType: '1',
      resignReason: '因家庭原因迁往外地。',
      remark: '',
      resignTime: lastDay,
      salaryEndDate: lastDay,
      socialSecurityDeadline: lastDay,
      accumulationFundDate: lastDay,
      assets: '笔记本电脑一台、门禁卡',
      loanMoney: '无',
      workHandover: successor,
      profiles: '项目底稿及往来函件',
      computerDeduction: 0,
      otherDeduction: 120.5,
      handoverDescription: '在手项目资料已整理至部门共享盘。',
      attachment,
    }
  })

/** Needs the posts as the employees' files complete them. */
export function addHandovers({ db }: Samples) {
  for (const { id, employeeId, workHandover } of db.table(resign).rows) {
    // Each entry becomes a pair of list name and rows. All rows get the bill's single workHandover
    // as successor.
    const lists = Object.entries(holdings).map(([list, held]) => [
      list,
      held(db, employeeId).map(row => ({ ...row, handoverPerson: workHandover })),
    ])
    // The pairs turn into fields of the bill. Trainings are added separately because they name no
    // successor and are not among the lists handoverList can refresh.
    db.table(resign).edit(id, {
      ...Object.fromEntries(lists),
      employeeTrainingList: db.table('erpEmployeeTraining').find({ employeeId }),
    })
  }
}
