/*
 * Supplies two groups of fields that the form and the administrator's node share. The purchase
 * fields can be edited: the type decides which one link is offered, and choosing it empties the
 * others through `followProvision`. The project fields are only shown, since their values are
 * written by `takeProject` or come from an archived contract.
 */
import { ownerFields } from '@/bills/shared/owner'
import { fields } from '@/fields'
import {
  companies,
  personsPopup,
  calibrations,
  purchaseApplications,
  teamTenderPurchases,
  tenderPurchases,
} from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import type { Contract } from '../contract'
import { followProvision } from './choices'
import { isResearch, labelsOf } from './feeTypes'

/** The purchase on which the contract rests. */
export function purchaseFields(bill: Contract, { atNode = false } = {}) {
  const f = fields(bill)
  const isPurchase = is(bill.isCategoryType, 1)
  // At the node a contract without a purchase gets none of these fields, even if a type is still
  // stored. On the form the link depends on `provisionType` alone.
  if (atNode && !isPurchase) return []
  // For '采购申请单' this gives '请选择采购申请单!' as the message for a missing link and '请关联采购申请单' as the
  // placeholder.
  const linked = (name: string) => ({ required: `请选择${name}!`, placeholder: `请关联${name}` })
  return [
    isPurchase &&
      f.dict('provisionType', '采购类型', 'provision_type', {
        required: true,
        // The links that no longer fit become "" at the node and null on the form.
        onPick: () => followProvision(bill, atNode ? '' : null),
      }),
    is(bill.provisionType, 1) &&
      f.pick('calibrationId', '关联单据', calibrations, {
        ...linked('定标结果确认单'),
        query: { projectId: bill.xmmc ?? '' },
      }),
    is(bill.provisionType, 2) && f.pick('purchaseApplyId', '关联单据', purchaseApplications, linked('采购申请单')),
    is(bill.provisionType, 3) &&
      (atNode
        ? f.pick('invitationId', '关联单据', teamTenderPurchases, linked('招标采购申请单'))
        : f.pick('invitationId', '关联单据', tenderPurchases, linked('招标采购申请单'))),
  ]
}

/** What comes with the project. */
export function projectFields(bill: Contract) {
  const f = fields(bill)
  const labels = labelsOf(bill)
  const owner = ownerFields(bill, { unit: 'yzdw', contact: 'lxr', phone: 'lxfs' })
  // Some of these are required although nobody can type them: the values have to arrive with the
  // project or the contract.
  const readonly = true
  return [
    f.dict('yjgsnd', labels.year, 'yjgsnd', { readonly, required: true }),
    f.pick('xmcjr', labels.undertaker, personsPopup, { readonly, required: true }),
    f.pick('collectSignUnit', labels.company, companies, { readonly }),
    ...(isResearch(bill)
      ? []
      : [
          owner.unit('业主单位', { readonly }),
          owner.contact('联系人', { readonly }),
          owner.phone('联系方式', { readonly }),
        ]),
  ]
}
