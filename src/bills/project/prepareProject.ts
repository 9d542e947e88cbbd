import { getPrepareProjectChild } from '@/api'
import type { Sealing } from '@/bills/shared/seal'
import { fields } from '@/fields'
import type { Line } from '@/frames/detail'
import { BillHead, billKind, sharedNumber } from '@/frames/bill'
import { clientRowId, type RowKind } from '@/frames/form'
import type { Code } from '@/utils/codes'
import { thisMinute } from '@/utils/dates'
import type { Amount } from '@/utils/money'
import { ALL_ROWS } from '@/utils/paging'

/** A business category that the expected work covers: its code and name. */
class PrepareProjectItem {
  id: string | number = clientRowId()
  ywfl = ''
  ywmc = ''
}

/** Work that the company expects and has not won yet. */
export class PrepareProject extends BillHead implements Sealing {
  override createTime = thisMinute()
  /** The project's name. */
  mc = ''
  /** The business team, and the company that it belongs to. */
  ywtd = ''
  businessCompanyId = ''
  /** The undertaker. */
  cjr = ''
  /** The company that will sign. */
  qddw = ''
  /** The year to which the performance counts. */
  yjgsnd: Code = ''
  /** The client, its contact, and their phone. */
  yzdw = ''
  lxr = ''
  lxdh = ''
  /** Province, city and district, joined by ",". */
  ssq = ''
  projectAddress = ''
  /** The project's source. */
  xmly = ''
  /** The expected amount in yuan, and in capitals. */
  yjhte: Amount = ''
  dx = ''
  /** The reason, and the attachments. */
  lxsyjsm = ''
  xgfj = ''
  itemList: PrepareProjectItem[] = []

  isSeal: Code = '0'
  signSealWay: Code = ''
  lendYn: Code = ''
  quantity: Code = ''
  userExplain = ''
  sealIds = ''
  signFile = ''
}

export const prepareProject = billKind({
  record: PrepareProject,
  url: '/api/erp/omc/prepareproject/erpOmcPrepareProject',
  number: sharedNumber('YLX', '05'),
  lists: { itemList: mainId => getPrepareProjectChild({ mainId, ...ALL_ROWS }) },
  process: {
    flowCode: 'dev_erp_omc_prepare_project_001',
    formUrl: 'erp/omc/prepareproject/modules/ErpOmcPrepareProjectForm',
    formUrlMobile: '/pages/synergy/erpOmcPrepareProjectDetail',
    processId: '1557666877169283074',
    beanName: 'erpOmcPrepareProjectServiceImpl',
  },
})

export const itemLines = (item: PrepareProjectItem): Line[] => [
  ['业务编码', item.ywfl],
  ['业务名称', item.ywmc],
]

export const itemRow: RowKind<PrepareProjectItem> = {
  record: PrepareProjectItem,
  name: '业务分类',
  lines: itemLines,
  fields(item) {
    const f = fields(item)
    return [
      f.category('ywfl', '业务编码', {
        required: '请选择业务分类!',
        placeholder: '请选择业务分类',
        selectParent: false,
        shows: item.ywfl ?? '',
        onPick: ({ categoryName }) => (item.ywmc = categoryName),
      }),
      f.text('ywmc', '业务名称', { required: true, readonly: true }),
    ]
  },
  words: { save: '确定' },
}
