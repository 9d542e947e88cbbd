import { defineComponent, reactive } from 'vue'
import { Button } from 'vant'
import { companies, persons, suppliers, teams } from '@/qx-components/pickers'
import { toast } from '@/platform'
import { is } from '@/utils/codes'
import { scene } from '../specimen'
import { fields, own, section, useForm } from '@/fields'

const bill = reactive({
  billNo: 'JK202612260001',
  proposer: '',
  teamId: '',
  teamYear: '',
  companyId: '',
  isFree: '1',
  projectYear: '2025',
  amount: '1200',
  days: 3,
  borrowExplain: '',
  bankName: '徽商银行滨湖支行',
  bankAccountNo: '',
  supplierId: '',
  password: 'kewan2026',
  pictures: '',
})

export default scene(
  '表单',
  defineComponent(() => {
    const { checkFields } = useForm()
    const f = fields(bill)
    return () => [
      section('基本信息', [
        f.shown('billNo', '单据编号'),
        f.pick('proposer', '申请人', persons, { required: true }),
        f.pick('teamId', '借款所属团队', teams, {
          required: true,
          query: { tdlx: 3 },
          onPick: team => (bill.teamYear = team.tdnd ?? ''),
        }),
        f.pick('companyId', '申请公司', companies, { required: true, locked: !bill.teamId && '请先选择团队' }),
        f.dict('teamYear', '费用所属年度', 'tdnd_type', { readonly: true }),
        f.radio('isFree', '是否关联项目', 'YES_OR_NO'),
        is(bill.isFree, 1) && f.dict('projectYear', '业绩归属年度', 'yjgsnd', { required: true }),
        f.money('amount', '借款金额(元)', { required: true, max: 20000, hint: '可借款金额：20000.00 元' }),
        f.number('days', '天数', { digit: 0, min: 1 }),
        f.computed('平均每天(元)', (Number(bill.amount) / bill.days).toFixed(2)),
        f.area('borrowExplain', '借款说明', { required: true }),
      ]),
      section('收款信息', [
        f.text('bankName', '开户银行', { required: true }),
        f.text('bankAccountNo', '银行账户', { required: true, keyboard: 'tel' }),
      ]),
      section('', [
        f.pick('supplierId', '供应商', suppliers, {
          required: true,
          action: { text: '+', onTap: () => toast('新增') },
        }),
        f.secret('password', '密码', { starred: true }),
        f.pictures('pictures', '图片'),
      ]),
      own(Button, { type: 'primary', block: true, text: '检查', onClick: () => checkFields() }),
    ]
  }),
)
