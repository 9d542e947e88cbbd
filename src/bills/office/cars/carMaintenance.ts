/*
 * Describes a car's repair bill to the shared bill and form frames: how it is numbered, read,
 * stored and passed on, and how its repairs are edited and shown. The repairs are rows of their
 * own, fetched by the bill's id apart from the bill itself.
 */
import { addCarMaintenance, editCarMaintenance, getChildrenListCarMaintenance, queryByIdCarMaintenance } from '@/api'
import { numberedTitle } from '@/bills/shared/numberedTitle'
import { fields } from '@/fields'
import type { Line } from '@/frames/detail'
import { Bill, billKind, sharedNumber } from '@/frames/bill'
import type { RowKind } from '@/frames/form'
import { ALL_ROWS, NEWEST_FIRST } from '@/utils/paging'

class Repair {
  fault = ''
  maintenanceItems = ''
  maintenanceMoney = ''
  remark = ''
}

/** A company car's repair or service. Its amounts are not added up. */
export class CarMaintenance extends Bill {
  documentNo = ''
  handlerId = ''
  applyDept = ''
  applyDeptText = ''
  managementTeam = ''
  carId = ''
  carNum = ''
  repairReportType = ''
  repairShop = ''
  carKilometers = ''
  insuranceEndTime = ''
  faultCause = ''
  remark = ''
  fileInfo: string | null = null
  erpCarMaintenanceDetailsList: Repair[] = []
}

/**
 * The key has to match the bill's list field. Only page 1 is asked for, so repairs beyond
 * `pageSize` are left out; `carMaintenance` passes the size of `ALL_ROWS` for that reason.
 */
export const repairsUpTo = (pageSize: number) => ({
  erpCarMaintenanceDetailsList: (maintenanceId: string) =>
    getChildrenListCarMaintenance({ maintenanceId, pageNo: 1, pageSize, ...NEWEST_FIRST }),
})

export const carMaintenance = billKind({
  record: CarMaintenance,
  head: { number: 'documentNo', applicant: 'handlerId', department: 'applyDept', departmentText: 'applyDeptText' },
  number: sharedNumber('CLWX', '04'),
  title: numberedTitle,
  read: id => queryByIdCarMaintenance({ id }),
  lists: repairsUpTo(ALL_ROWS.pageSize),
  add: addCarMaintenance,
  edit: editCarMaintenance,
  process: {
    flowCode: 'dev_erp_car_maintenance_001',
    formUrl: 'oa/carmaintenance/modules/ErpCarMaintenanceForm',
    formUrlMobile: '/pages/synergy/erpCarMaintenanceList',
    beanName: 'carMaintenanceFlow',
  },
})

/**
 * The caller names the amount, so the label can differ from the form's, as in `repairRow`, which
 * drops the unit here.
 */
export const repairLines = (repair: Repair, amountLabel: string): Line[] => [
  ['故障', repair.fault],
  ['维修项目', repair.maintenanceItems],
  [amountLabel, repair.maintenanceMoney],
  ['备注', repair.remark],
]

export const repairRow: RowKind<Repair> = {
  record: Repair,
  name: '维修明细',
  // The names given to `f` are properties of `Repair`. Item and amount must be filled in; fault
  // and remark may stay empty.
  fields(repair) {
    const f = fields(repair)
    return [
      f.text('fault', '故障'),
      f.text('maintenanceItems', '维修项目', { required: true }),
      f.money('maintenanceMoney', '维修金额(元)', { required: true }),
      f.area('remark', '备注'),
    ]
  },
  lines: repair => repairLines(repair, '维修金额'),
  words: { save: '确定' },
}
