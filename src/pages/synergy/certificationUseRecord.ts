/*
 * Read-only detail page for the use of a seal. The record is read by id, and the seals it names
 * are read separately, then shown both as a summary line and as cards. Which of the optional lines
 * appear follows from shownBy, the rules module's answer for this bill.
 */
import { queryByIdCertificationUseGetId } from '@/api'
import { detailTextOf, shownBy } from '@/bills/office/seals/rules'
import type { SealUse } from '@/bills/office/seals/sealUse'
import { kindsOf, readSeals, sealCard } from '@/bills/shared/seal'
import { billKind } from '@/frames/bill'
import { attachments, billDetail, cards, late, lines } from '@/frames/detail'
import { is } from '@/utils/codes'

const useRecord = billKind<SealUse>({ read: id => queryByIdCertificationUseGetId({ id }) })

export default billDetail(useRecord, {
  // The list is empty until the read is done, so whatever uses it must cope with no seals.
  setup: bill => ({ seals: late([], () => readSeals(bill.ids)) }),
  sections(bill, { seals }) {
    // One flag can govern several entries: bidProjects covers two lines, and proof covers both the
    // project type line and the proof attachments. In turn businessSegment hangs on two flags,
    // segment and briefingSegment, which place it at different points in the list. 选择印章 is a
    // function so that it reads the seals when called; while kindsOf gives nothing, it falls back
    // to the text stored on the bill.
    const shows = shownBy(bill)
    return [
      lines('基本信息', [
        ['申请人', bill.handlerId_dictText],
        ['申请部门', bill.handlerDeptId_dictText],
        ['申请时间', bill.createTime],
        ['单据编号', bill.applyCode],
        ['印章资质所属公司', bill.sealCompany_dictText],
        ['申请人所属团队', bill.applyTeam_dictText],
        ['用印类型', bill.signSealWay_dictText],
        ['选择印章', () => kindsOf(seals()) || bill.ids_dictText],
        ['申请公司', bill.applyCompany_dictText],
        is(bill.applyType, 1) && ['板块类别', bill.plateType_dictText],
        shows.segment && ['所属业务板块', bill.businessSegment_dictText],
        shows.category && ['文件类别', detailTextOf(bill.fileType)],
        shows.bidQuestion && ['是否投标报价类', bill.isTend_dictText],
        shows.contractAmount && ['合同金额', bill.contractAmount_dictText],
        shows.bidProjects && ['关联预立项项目', bill.preProjectId_dictText],
        shows.bidProjects && ['文件所属经营团队', bill.fileToManageTream_dictText],
        shows.expenseTeam && ['费用所属团队', bill.expenseToTream_dictText],
        shows.project && ['项目名称', bill.projectName_dictText],
        shows.briefingSegment && ['所属业务板块', bill.businessSegment_dictText],
        shows.proof && ['项目类型', bill.projectTypeNew_dictText],
        ['是否借出', bill.lendYn_dictText],
        ['用印说明', bill.userExplain],
        ['文件份数', bill.quantity],
        ['归还状态', bill.returnSeal_dictText],
      ]),
      cards('选择印章', seals, sealCard),
      attachments(bill.signFile, '用印文件'),
      shows.proof && attachments(bill.paymentCollectionProveFile, '上传回款证明'),
      attachments(bill.useFile),
    ]
  },
})
