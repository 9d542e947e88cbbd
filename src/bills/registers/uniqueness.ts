import { erpPurchaseSupplierApi as api } from '@/api/registers'
import type { Envelope } from '@/api/request'
import { is, type Code } from '@/utils/codes'

/** Whoever has kept their own name finds it in the register. A check that fails objects in the server's words. */
function verdict({ success, message, result }: Envelope<Code>, isOwn: boolean, taken: string) {
  if (!success) return message
  return !(is(result, 0) || (is(result, 1) && isOwn)) && taken
}

export const nameIsTaken = async (query: { enterpriseName: string; commercialType: Code; id: Code }, own?: string) =>
  verdict(await api.queryByEnterpriseName(query), query.enterpriseName === own, '企业名称已存在，请重新输入！')

export const creditCodeIsTaken = async (query: { enterpriseCreditCode: string; commercialType: Code }, own?: string) =>
  verdict(
    await api.queryByEnterpriseCreditCode(query),
    query.enterpriseCreditCode === own,
    '企业信用代码已存在，请重新输入！',
  )
