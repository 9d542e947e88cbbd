export type { At } from '../at'
export {
  Bill,
  BillHead,
  billKind,
  numberForApplicant,
  sharedNumber,
  type BillKind,
  type Shown,
  type Step,
} from '../bill'
export { useEnd, useLeave } from '../start'
export { billForm } from './billForm'
export { head, headEntry } from './head'
export { lookUp } from './lookUp'
export { mayEmpty } from './mayEmpty'
export { nodeEdit, type Path } from './nodeEdit'
export { plainForm } from './plainForm'
export { useOnce } from './useOnce'
export { useSaving } from './useSaving'
export { useWholeBill } from './useWholeBill'
export { askFields } from './rows/askFields'
export { clientRowId } from './rows/clientRowId'
export type { RowKind } from './rows/rowKind'
export { rowList } from './rows/rowList'
