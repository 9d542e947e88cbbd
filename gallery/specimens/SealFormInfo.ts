import { states } from '../states'
import SealFormInfo from '@/qx-components/seal/SealFormInfo.vue'

const item = {
  id: '1',
  sealQualificationId: 'YZ011',
  name: '柯湾环境科技有限公司公章',
  sealType: '1',
  sealType_dictText: '公章',
  handlerId: '何志远',
  handlerDeptId: '行政中心',
}

export default states('SealFormInfo', SealFormInfo, ['item'], {
  已填: { item },
  没有类别名称: { item: { ...item, sealType_dictText: undefined } },
})
