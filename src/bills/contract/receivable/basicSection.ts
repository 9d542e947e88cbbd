/*
 * Builds the first section of the contract form from the bill as it stands. Whether the bill is a
 * change and whether it is opened at a node decide which fields appear, and a few more hang on
 * values chosen in the section itself. The contract and project picks work in steps: `brings`
 * reads what belongs to the picked record, and `onPick` writes it to the bill.
 */
import { businessTeam } from '@/bills/shared/team'
import { assign, fields, section } from '@/fields'
import { head, mayEmpty } from '@/frames/form'
import { companies, contracts, personsPopup, projects } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { contractOwner, servicePeriod } from '../commonFields'
import { isChange } from '../terms'
import { emptiedByPricing, readContract, readForProject, takeContract, takeProject } from './choices'
import type { Receivable } from './receivable'

/**
 * Shared by both contract pickers, so the contract to change and the framework contract are
 * searched under the same status conditions. Each picker adds its own `htlx`, '1' or '3'.
 */
const inForce = { allList: true, status: '2,3,7', changeStatus: 'unchanged' }

export function basicSection(bill: Receivable, atNode: boolean) {
  const f = fields(bill)
  const changes = isChange(bill)
  // The framework contract is searched by `signUnit`, so another signing unit or another answer to
  // the yes/no question clears the link. Otherwise the bill would keep a contract that was picked
  // for the former unit.
  const dropFramework = () => assign(bill, { frameContractId: null })

  return section('基本信息', [
    head(bill),
    changes &&
      f.pick('caId', '合同编号', contracts, {
        required: true,
        query: { ...inForce, htlx: '1' },
        brings: readContract,
        onPick: (_picked, contract) => takeContract(bill, contract),
      }),
    f.text('htmc', '合同名称', { required: true }),
    atNode && f.dict('htlx', '合同类型', 'htlx_type'),
    changes &&
      f.dict('bglx', '变更类型', 'bglx_type', { required: true, onPick: () => assign(bill, { stopTime: '' }) }),
    changes && is(bill.bglx, 2) && f.date('stopTime', '终止时间', { required: true }),
    f.pick('xmmc', '项目名称', projects, {
      required: true,
      readonly: changes,
      query: { projectStatus: '2', isOldSystem: '!1', currentProjectStatus: '!2', isRdTask: '!development' },
      // Compares the picked project with the bill as it still is, and names the parts whose
      // entered rows would be lost. The list is empty when nothing entered is at stake.
      accept: project => mayEmpty(emptiedByPricing(bill, project), '项目名称'),
      brings: readForProject,
      onPick: (project, rows) => takeProject(bill, project, rows),
    }),
    businessTeam(bill, 'jytd', { required: true }),
    f.dict('yjgsnd', '业绩归属年度', 'yjgsnd', { required: true }),
    f.pick('qddw', '签订单位', companies, { required: true, onPick: dropFramework }),
    f.radio('isFrameContract', '框架下合同', 'is_frame_contract', { required: true, onPick: dropFramework }),
    bill.isFrameContract === 'yes' &&
      f.pick('frameContractId', '关联框架合同', contracts, {
        required: true,
        locked: !bill.qddw && '请选择签订单位',
        query: {
          ...inForce,
          htlx: '3',
          signUnit: bill.qddw ?? '',
          contractType: 'frameworkContract',
          navigationBarTitle: '选择框架合同',
        },
      }),
    f.pick('xmcjr', '项目承接人', personsPopup, { required: true, query: { empUserType: 'full_research' } }),
    ...contractOwner(bill, { takesType: true, checksClosed: true }),
    f.dict('ownerRole', '业主角色', 'owner_role', { required: true }),
    f.dict('enterpriseType', '企业类型', 'enterprise_type', { readonly: true }),
    ...servicePeriod(bill),
  ])
}
