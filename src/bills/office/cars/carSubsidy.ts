import { erpCarSubsidyApi as api } from '@/api'
import { need, Refusal } from '@/api/request'
import { currentPost } from '@/bills/shared/currentPost'
import { numberedTitle } from '@/bills/shared/numberedTitle'
import { BillHead, billKind, sharedNumber } from '@/frames/bill'
import { toast } from '@/platform'
import { getUserInfo } from '@/store'

class CarSubsidy extends BillHead {
  belongTeam = ''
  payGrades = getUserInfo().employee?.payGradeId ?? ''
  job = getUserInfo().employee?.positionLevelId ?? ''
  carNumber = ''
  /** The grade that the allowance follows. Its code is its amount in yuan. */
  parallelismPayGrades = ''
  carSubsidy = ''
  remark = ''
  attachments: string | null = null
}

export const carSubsidy = billKind({
  record: CarSubsidy,
  number: sharedNumber('CLBT', '04'),
  title: numberedTitle,
  read: id => api.detail({ id }),
  add: api.add,
  edit: api.edit,
  process: {
    flowCode: 'onl_erp_car_subsidy',
    formUrl: 'erp/workbench/carSubsidy/modules/ErpCarSubsidyForm',
    formUrlMobile: '/pages/synergy/ErpCarSubsidyList',
    beanName: 'erpCarSubsidyServiceImpl',
  },
})

const ownFile = async () =>
  need(await api.queryFileById<{ payGradeId?: string | null } | null>({ id: getUserInfo().empId }))

/** The files may be newer than the profile that came with the sign-in. Where they can't be read, the profile holds. */
export async function takeCurrentGrades(bill: CarSubsidy) {
  const [file, post] = await Promise.allSettled([ownFile(), currentPost()])
  if (file.status === 'fulfilled' && file.value) bill.payGrades = file.value.payGradeId ?? ''
  if (post.status === 'fulfilled' && post.value) bill.job = post.value.positionLevelId ?? ''
  if (post.status === 'rejected' && post.reason instanceof Refusal)
    void toast('未找到您的职务，请联系综管核查员工档案的岗位信息是否正确！')
}
