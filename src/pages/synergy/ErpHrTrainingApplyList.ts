/*
 * Displays a training bill with its trainees and files. One layout serves applications, changes
 * and cancellations, with a few lines depending on trainingType.
 */
import { erpHrTrainingDetailList } from '@/api'
import { training, type TrainingApplyBill } from '@/bills/personnel/training/training'
import { billKind } from '@/frames/bill'
import { attachments, billDetail, cards, lines } from '@/frames/detail'

/**
 * Uses the training API with a kind of its own, whose type adds createBy because the applicant
 * line reads that field's text.
 */
const stored = billKind<TrainingApplyBill & { createBy: string }>({
  api: training.api,
  lists: {
    // Trainees are read for this bill in order of creation, oldest first.
    erpHrTrainingDetailList: billId =>
      erpHrTrainingDetailList({ pageSize: -1, pageNo: 1, column: 'createTime', order: 'asc', billId }),
  },
})

export default billDetail(stored, {
  // An apply bill shows neither the archive number nor a closing description. A change shows the
  // archive number and changeRemark, and a cancel shows the archive number and invalidRemark.
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.billNo],
      ['申请时间', bill.createTime],
      ['申请人', bill.createBy_dictText],
      ['申请部门', bill.applyDeptId_dictText],
      ['申请人所属团队', bill.costTeamId_dictText],
      bill.trainingType !== 'apply' && ['选择培训档案', bill.finalNo],
      ['培训分类', bill.trainingCategory_dictText],
      ['培训目的', bill.trainingObjective],
      ['培训地点', bill.trainingAddress],
      ['获得证书名称', bill.certificateName],
      ['培训开始日期', bill.trainingStartDate],
      ['培训结束日期', bill.trainingEndDate],
      ['服务开始日期', bill.serviceStartDate],
      ['培训服务期限', bill.trainingServiceLimit_dictText],
      ['服务结束日期', bill.serviceEndDate],
      ['培训费用(元/人)', bill.trainingFee],
      ['培训费用合计(元)', bill.trainingFeeTotal],
      ['备注', bill.remark],
      bill.trainingType === 'change' && ['变更描述', bill.changeRemark],
      bill.trainingType === 'cancel' && ['作废描述', bill.invalidRemark],
    ]),
    cards(
      '培训人员',
      () => bill.erpHrTrainingDetailList,
      row => [
        ['姓名', row.employeeId_dictText],
        ['所属部门', row.departId_dictText],
        ['联系方式', row.linkTel],
      ],
      { folded: true },
    ),
    attachments(bill.attachment, '附件信息'),
  ],
})
