/*
 * Form for reporting a car repair: car, workshop, mileage, cause and the list of repairs. The bill
 * keeps both the car's id and its number plate, so the plate is set whenever a car is picked and
 * again when the list of cars arrives for a stored bill. At least one repair row is needed to pass
 * the check.
 */
import { queryCarNumList } from '@/api'
import { carMaintenance, repairRow, type CarMaintenance } from '@/bills/office/cars/carMaintenance'
import { assign, fields, section } from '@/fields'
import { billForm, head, rowList } from '@/frames/form'
import { teams } from '@/qx-components/pickers'
import { is } from '@/utils/codes'

const required = true

/** The cars to choose from. A stored bill learns its number plate from them. */
const carsFor = (bill: CarMaintenance) => async () => {
  const answer = await queryCarNumList<{ id: string; car_num: string }[]>()
  const car = answer.result?.find(({ id }) => is(bill.carId, id))
  // Without a match, as on a new bill with no car yet, carNum is left as it is.
  if (car) assign(bill, { carNum: car.car_num })
  // The whole answer is passed on, not just the cars, because the dropdown uses this function as
  // its source.
  return answer
}

export default billForm(carMaintenance, {
  setup: bill => ({ cars: carsFor(bill) }),
  sections(bill, { cars }) {
    const f = fields(bill)
    return [
      section('基本信息', [
        head(bill, { order: ['number', 'time', 'applicant', 'department'] }),
        f.pick('managementTeam', '经营团队', teams, { required, query: { tdlx: 3 } }),
        f.dropdown('carId', '车牌号', cars, {
          required,
          text: 'car_num',
          // The dropdown itself is bound to carId, so the plate has to be copied separately to
          // stay in step with it.
          onPick: car => assign(bill, { carNum: car.car_num }),
        }),
        f.dict('repairReportType', '修报类型', 'repaire_status', { required }),
        f.text('repairShop', '维修厂', { required }),
        f.money('carKilometers', '当前里程数', { placeholder: '请输入当前里程数(km)' }),
        f.date('insuranceEndTime', '保险到期时间'),
        f.area('faultCause', '维修情况说明', { required: '输入维修情况说明!' }),
        f.area('remark', '备注'),
      ]),
      section('维修明细', [rowList(bill, 'erpCarMaintenanceDetailsList', repairRow)]),
      section('附件信息', [f.files('fileInfo')]),
    ]
  },
  // Zero rows give the message; one row makes the expression false, which lets the bill pass.
  check: bill => !bill.erpCarMaintenanceDetailsList.length && '请添加维修明细',
})
