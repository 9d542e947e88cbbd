import { area, type Row } from '../area'
import { administration, head, informed } from '../nodes'
import { paged } from '../paging'
import type { Samples } from '../samples'

const cars = '/api/erp/oa/car/erpCarInfo'
const bookings = '/api/erp/erpcarusing/erpCarUsing'
const repairs = '/api/erp/carmaintenance/erpCarMaintenance'

const nodes = [head, administration, informed]

/** Name, type, seats, state. */
const fleet = [
  ['黑色公务轿车', '1', '5', '1'],
  ['七座商务车', '2', '7', '1'],
  ['环境监测采样车', '3', '9', '1'],
  ['白色新能源轿车', '1', '5', '1'],
  ['应急监测车', '3', '7', '1'],
  ['银色公务轿车', '1', '5', '2'],
  ['旧款面包车', '3', '7', '3'],
]

const plateOf = (place: number) => `皖AK${6123 + place * 417}`

const allowances = { 500: '一级', 800: '二级', 1200: '三级', 1800: '四级', 2500: '五级' }

const mayHoldCar = (booking: Row) => !['1', '4'].includes(booking.bpmStatus)

/** Car bills have a head of their own. */
const carBills = (samples: Samples, prefix: string) =>
  samples.bills(12, prefix).map(({ billNo, head: { proposer, proposerDeptId, proposerDeptText, ...rest } }) => ({
    path: proposerDeptText,
    head: { ...rest, documentNo: billNo, handlerId: proposer, applyDept: proposerDeptId },
  }))

/** The first car is free. Today the second is held by zhoumin, the third by somebody else; the fourth came back early. */
function bookingSamples(samples: Samples) {
  const all = samples.db.table(cars).rows
  const today: Record<number, [car: number, from: number, to: number]> = { 2: [1, 0, 1], 1: [2, -1, 2], 5: [3, -3, 2] }
  return carBills(samples, 'YC').map(({ head, path }, index) => {
    const [car, from, to] = today[index] ?? [4, index * 3 + 3, index * 3 + 4]
    const isBack = car === 3
    return {
      ...head,
      proposerDeptText: path,
      carId: all[car].id,
      carAdmin: all[car].carAdmin,
      businessUnit: samples.accountingTeam().id,
      projectId: index % 3 ? samples.establishedProject().id : '',
      isDriver: index % 4 === 3 ? '0' : '1',
      driver: head.stage === 'done' && index % 4 !== 3 ? all[car].carAdmin : '',
      usingType: samples.pick(['1', '2']),
      usingEndTime: samples.date(to),
      reserveStartTime: `${samples.date(from)} 00:00:00`,
      reserveEndTime: `${samples.date(to)} 23:59:59`,
      isReturnCar: isBack ? '1' : '',
      returnCarTime: isBack ? `${samples.date(-1)} 17:30:00` : '',
      subjectMatter: samples.pick(['项目现场踏勘', '接送评审专家', '赴厂区采样', '递交投标文件']),
      remark: '',
      fileInfo: index % 2 ? '' : 'temp/行程安排.docx',
    }
  })
}

export default area({
  tables: {
    [cars]: {
      verbs: { queryById: 'record' },
      title: 'nameAndPlate',
      coded: { carType: 'car_type_oa', carState: 'car_state', leaseType: 'lease_type' },
      rows: samples =>
        fleet.map(([carName, carType, carSeatNum, carState], index) => ({
          documentNo: `CL20230${index + 1}150001`,
          createBy: 'luohaiyan',
          createTime: `2023-0${index + 1}-15 10:20:00`,
          affiliatedUnit: samples.of('erpCompanyFiles').id,
          teamId: samples.accountingTeam().id,
          carName,
          carNum: plateOf(index),
          nameAndPlate: `${carName} ${plateOf(index)}`,
          carType,
          carSeatNum,
          carState,
          purchaseTime: `2023-0${index + 1}-08 00:00:00`,
          firstBuyInsuranceTime: `2023-0${index + 1}-09 00:00:00`,
          insuranceEndTime: `${samples.date(30, 300)} 00:00:00`,
          carAdmin: samples.of('/api/erpmng/sys/user', user => ['A01A03', 'A01A05'].includes(user.orgCode)).empId,
          leaseType: index % 2 ? '2' : '1',
          rent: index % 2 ? 4500 : null,
          remark: null,
          fileInfo: index % 2 ? null : 'temp/行驶证.jpg',
        })),
    },
    [bookings]: {
      title: 'documentNo',
      number: 'YC',
      coded: { isDriver: 'YES_OR_NO', isReturnCar: 'YES_OR_NO', usingType: 'using_type' },
      numeric: ['usingType'],
      rows: bookingSamples,
      bill: {
        name: '车辆使用申请',
        type: 'administration',
        icon: 'car',
        flow: 'onl_erp_car_using',
        form: '/pages/hr/CarUserInfoForm',
        detail: '/pages/synergy/erpCarUsingList',
        nodes: [head, { ...administration, name: '行政派车', page: '/pages/synergy/erpCarUsingListBack' }, informed],
      },
    },
    [repairs]: {
      title: 'documentNo',
      number: 'CLWX',
      coded: { repairReportType: 'repaire_status' },
      children: {
        erpCarMaintenanceDetailsList: {
          table: '/api/erp/erpcarmaintenancedetails/erpCarMaintenanceDetails',
          key: 'maintenanceId',
          verbs: { list: 'page' },
        },
      },
      rows: samples =>
        carBills(samples, 'CLWX').map(({ head, path }) => ({
          ...head,
          applyDeptText: path,
          managementTeam: samples.accountingTeam().id,
          carId: samples.of(cars).id,
          repairReportType: samples.pick(['1', '2']),
          repairShop: samples.pick(['合肥顺达汽车修理厂', '高新区安行汽车服务中心']),
          carKilometers: samples.whole(20_000, 160_000),
          insuranceEndTime: samples.date(30, 300),
          faultCause: '已到保养里程，制动时有异响',
          remark: '',
          fileInfo: 'temp/维修报价单.pdf',
          erpCarMaintenanceDetailsList: [
            { fault: '制动异响', maintenanceItems: '更换前刹车片', maintenanceMoney: 680, remark: '含工时费' },
            {
              fault: null,
              maintenanceItems: '更换机油、机滤',
              maintenanceMoney: samples.money(300, 900),
              remark: null,
            },
          ],
        })),
      bill: {
        name: '车辆维修保养',
        type: 'administration',
        icon: 'tool',
        flow: 'dev_erp_car_maintenance_001',
        form: '/pages/synergy/erpCarMaintenance',
        detail: '/pages/synergy/erpCarMaintenanceList',
        nodes,
      },
    },
    '/api/erp/workbench/article/erpCarSubsidy': {
      title: 'billNo',
      number: 'CLBT',
      rows: samples =>
        samples.bills(12, 'CLBT').map(({ billNo, head }) => {
          const grade = samples.pick(Object.keys(allowances))
          return {
            ...head,
            billNo,
            belongTeam: samples.accountingTeam().id,
            payGrades: samples.of('erpPayGrade').id,
            job: samples.of('erpOrgPositionLevel').id,
            carNumber: `皖A${samples.whole(10_000, 99_999)}`,
            parallelismPayGrades: grade,
            carSubsidy: Number(grade),
            remark: '常驻项目现场，使用自有车辆',
            attachments: 'temp/行驶证.jpg',
          }
        }),
      bill: {
        name: '车辆补贴申请',
        type: 'administration',
        icon: 'car',
        flow: 'onl_erp_car_subsidy',
        form: '/pages/synergy/ErpCarSubsidy',
        detail: '/pages/synergy/ErpCarSubsidyList',
        nodes,
      },
    },
  },

  dictionaries: { salary_level: allowances },

  routes: {
    /** All bookings, whatever their day and state: the app sorts them out. */
    [`POST ${bookings}/getUsingCarInfo`]: ({ db }) =>
      paged([{ erpCarInfoList: db.table(cars).rows, erpCarUsingList: db.table(bookings).rows }], {}),
    [`GET ${bookings}/checkUsingCar`]: ({ db, query }) =>
      db
        .table(bookings)
        .find({ carId: query.carId })
        .filter(mayHoldCar)
        .filter(row => row.reserveStartTime <= query.reserveEndTime)
        .filter(row => (row.returnCarTime || row.reserveEndTime) >= query.reserveStartTime),
    [`GET ${repairs}/carNumList`]: ({ db }) => db.table(cars).rows.map(({ id, carNum }) => ({ id, car_num: carNum })),
  },
})
