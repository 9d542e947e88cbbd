/*
 * Shows a project archive bill: who applied, the archived project with its approval data and
 * classification, one card per archive line, and the attachments. The bill is read the way
 * projectArchive defines it, except that the archive lines come from the reader set up here.
 */
import { erpProjectArchiveInfoList } from '@/api'
import { archiveLines } from '@/bills/closeout/archive/archiveFields'
import { projectArchive } from '@/bills/closeout/archive/projectArchive'
import { attachments, billDetail, cards, lines, place } from '@/frames/detail'

/**
 * Asks for at most 100 lines of the bill whose id is given as mainId, so a longer archive isn't
 * shown in full.
 */
const firstLines = (mainId: string) => erpProjectArchiveInfoList({ mainId, pageSize: 100 })

/**
 * The spread makes a copy, so the shared projectArchive that the edit form also uses stays as it
 * is. lists is replaced as a whole, not merged, which leaves details as the one list in this kind;
 * the key must match bill.details below.
 */
const kind = { ...projectArchive, lists: { details: firstLines } }

export default billDetail(kind, {
  // Two sections and the cards are spread over one subject, so 项目信息 and 存档信息 pass tab: false while
  // 基本信息 keeps the default.
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.billNo],
      ['申请时间', bill.createTime],
      ['申请人', bill.proposer_dictText],
      ['申请人部门', bill.proposerDeptId_dictText],
    ]),
    lines(
      '项目信息',
      [
        ['项目名称', bill.projectName],
        ['项目编号', bill.projectNo],
        ['签订单位', bill.signUnit_dictText],
        ['经营团队', bill.managementTeam_dictText],
        ['项目承接人', bill.undertaker_dictText],
        ['项目地址', place(bill.area, bill.projectAddress)],
        ['业务名称', bill.businessName_dictText],
        ['任务编号', bill.taskNo],
        ['实施部门', bill.implementationDepartment_dictText],
        ['生产团队', bill.productionTeam_dictText],
        ['项目负责人', bill.projectLeader_dictText],
        ['行业类别', bill.industryCategory_dictText],
        ['审批级别', bill.approvalLevel],
        ['审批机构', bill.approvalAuthority],
        ['投资额(元)', bill.investmentAmount],
        ['规模', bill.scale],
        ['批复文号', bill.approvalDocumentNo],
        ['批复日期', bill.approvalDate],
        ['档案大类', bill.archiveMajorCategory_dictText],
        ['档案小类', bill.archiveMinorCategory_dictText],
        ['档案所属团队', bill.archiveBelongingTeam_dictText],
        ['密级', bill.secrecyLevel_dictText],
      ],
      { tab: false },
    ),
    cards('存档信息', () => bill.details, archiveLines, { tab: false }),
    attachments(bill.attachments),
  ],
})
