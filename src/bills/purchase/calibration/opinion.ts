/*
 * Reads an opinion bill and its two child lists; nothing here adds or edits one. Both lists go
 * through `ownOrVoidedRows`, which awaits the stored bill first, so an opinion whose number begins
 * with ZF shows the rows of the bill it voids.
 */
import {
  queryByIdPurchaseCalibrationOpinion,
  queryByIdPurchaseCalibrationOpinionDetailAllList,
  queryByIdPurchaseCalibrationOpinionUnitAllList,
} from '@/api'
import { billKind } from '@/frames/bill'
import { FIRST_HUNDRED } from '@/utils/paging'
import { ownOrVoidedRows, type MayVoid } from '../voiding'
import type { TenderLink, WinningBid } from './calibration'

/** Allows bids above the limit. It is made at the desk. */
interface Opinion extends MayVoid {
  employeeId: string
  teamId: string
  remark: string
  purchaseFile: string | null
  detailList: TenderLink[]
  unitList: WinningBid[]
}

export const opinion = billKind<Opinion>({
  read: id => queryByIdPurchaseCalibrationOpinion({ id }),
  lists: {
    detailList: ownOrVoidedRows(queryByIdPurchaseCalibrationOpinionDetailAllList, FIRST_HUNDRED),
    unitList: ownOrVoidedRows(queryByIdPurchaseCalibrationOpinionUnitAllList, FIRST_HUNDRED),
  },
})
