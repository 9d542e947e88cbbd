/*
 * Builds the form for a project in preparation. The bill's amount and codes are brought into the
 * form's shape first, one name helper serves both the name field and the final check, and the
 * signing company governs the seals. The amount lives in two fields, yjhte in digits and dx in
 * capitals, which have to be kept in step.
 */
import { HEAD } from '@/bills/project/commonFields'
import { capitalsOf, isNumeric, signedKeyboard, twoDecimals } from '@/bills/project/entering'
import { itemRow, prepareProject, type PrepareProject } from '@/bills/project/prepareProject'
import { ownerFields } from '@/bills/shared/owner'
import { nameIsFree } from '@/bills/shared/projectName'
import { dropSeals, sealSections } from '@/bills/shared/seal'
import { businessTeam } from '@/bills/shared/team'
import { isTelephone } from '@/bills/shared/telephone'
import { assign, fields, section } from '@/fields'
import { billForm, head, rowList } from '@/frames/form'
import { companies, persons } from '@/qx-components/pickers'

/**
 * Text that isn't numeric is left as it stands, so the field's check can still report it.
 * Otherwise the capitals are made from the two-decimal amount, so that both fields show the same
 * figure.
 */
function formatAmount(bill: PrepareProject) {
  if (!isNumeric(bill.yjhte)) return
  const yjhte = twoDecimals(bill.yjhte)
  assign(bill, { yjhte, dx: capitalsOf(yjhte) })
}

export default billForm(prepareProject, {
  prepare(bill) {
    formatAmount(bill)
    // A number such as 1 becomes '1', while null and undefined are left alone, so an unset field
    // doesn't turn into the text 'null'.
    for (const name of ['yjgsnd', 'lendYn'] as const)
      if (typeof bill[name] === 'number') bill[name] = String(bill[name])
  },
  setup: () => ({ name: nameIsFree('prepare') }),
  sections(bill, { name }) {
    const f = fields(bill)
    const owner = ownerFields(bill, { unit: 'yzdw', contact: 'lxr', phone: 'lxdh' })
    return [
      section('基本信息', [
        head(bill, HEAD),
        f.text('mc', '项目名称', { required: true, ...name.field(bill.mc) }),
        businessTeam(bill, 'ywtd', { required: true }),
        f.pick('cjr', '项目承接人', persons, { required: true, query: { empUserType: 'full_research' } }),
        f.pick('qddw', '签订单位', companies, { required: true, onPick: () => dropSeals(bill) }),
        f.dict('yjgsnd', '业绩归属年度', 'yjgsnd', { required: true }),
        owner.unit('业主单位', { required: true }),
        owner.contact('联系人', { required: '请输入联系人!' }),
        owner.phone('联系电话', { required: true, check: isTelephone('请输入正确的联系电话!') }),
        f.region('ssq', '项目所在地址', { required: '请选择省市区!', placeholder: '请选择项目地址' }),
        f.text('projectAddress', '项目详细地址', { required: '请输入详细地址!' }),
        f.dict('xmly', '项目来源', 'xmly_type', { required: true }),
        f.text('yjhte', '预计合同额(元)', {
          required: true,
          keyboard: signedKeyboard(),
          check: text => !isNumeric(text) && '请输入预计合同额!',
          // While the user types, only the capitals follow; rewriting yjhte waits for onLeft, so
          // the digits don't change under the cursor. An emptied field counts as 0.
          onTyped: text => assign(bill, { dx: capitalsOf(text || 0) }),
          onLeft: () => formatAmount(bill),
        }),
        f.shown('dx', '大写预计合同额(元)'),
        f.area('lxsyjsm', '立项事由及说明'),
      ]),
      section('相关附件', [f.files('xgfj')]),
      section('业务分类信息', [rowList(bill, 'itemList', itemRow)]),
      ...sealSections(bill, bill.qddw, '请先选择签订单位'),
    ]
  },
  // The name is asked about first, and its message hides the one about the empty list.
  check: async (bill, { name }) => (await name.check(bill.mc)) || (!bill.itemList.length && '必须填写业务分类信息！'),
})
