import { is } from '@/utils/codes'
import { isEmpty } from '@/utils/isEmpty'
import type { SplitContract } from '../contract'
import { checkFrameworkPartiesAtNode } from '../partyChecks'
import { checkProductionCosts, isFiled, isSealed } from '../terms'

/** The archive node's first objection. A bill that lacks what is locked there can only be returned. */
export const checkFiling = (bill: SplitContract) =>
  checkProductionCosts(bill) ||
  (!bill.htmc && '请输入合同名称') ||
  (!bill.yjgsnd && '请选择业绩归属年度') ||
  (!bill.yzdw && '请选择业主单位') ||
  (!bill.qdrq && '请选择签订日期') ||
  (isSealed(bill) && !bill.yzlx && '请选择印章类型') ||
  (isSealed(bill) && !Number(bill.yyfs) && '请输入用印份数') ||
  (isSealed(bill) && !bill.signSealWay && '请选择用印类型') ||
  (is(bill.sfyz, 0) && isEmpty(bill.noFormalContract) && '请选择无正式合同') ||
  (is(bill.glskht, 1) && !bill.skhtmc && '请选择收款合同名称') ||
  (isEmpty(bill.sfcd) && '请选择是否存档') ||
  (!bill.fwqx && '请选择服务期限') ||
  (!bill.contractOrgFile && '请上传合同原件或扫描件') ||
  (isFiled(bill) && isEmpty(bill.cdfs) && '请输入存档份数') ||
  (isFiled(bill) && isEmpty(bill.contractFileType) && '请选择存档形式') ||
  checkFrameworkPartiesAtNode(bill)
