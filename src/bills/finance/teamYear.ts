import { fields } from '@/fields'
import { is, type Code } from '@/utils/codes'

/** Only the teams of 2023 show their year. */
export const teamYearField = (bill: { teamYear?: Code }) =>
  is(bill.teamYear, 2023) && fields(bill).dict('teamYear', '费用所属年度', 'tdnd_type', { readonly: true })
