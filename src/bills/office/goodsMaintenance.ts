import { addGoodsMaintenance, queryByIdGoodsMaintenance } from '@/api'
import { numberedTitleWith } from '@/bills/shared/numberedTitle'
import { BillHead, billKind, sharedNumber } from '@/frames/form'

class GoodsMaintenance extends BillHead {
  teamId = ''
  damageGoods = ''
  damageZone = ''
  remark = ''
  attachments: string | null = null
}

export const goodsMaintenance = billKind({
  record: GoodsMaintenance,
  url: '/api/erp/workbench/article/erpGoodsMaintenance',
  number: sharedNumber('WPWX', '04'),
  title: numberedTitleWith(' - '),
  read: id => queryByIdGoodsMaintenance({ id }),
  add: addGoodsMaintenance,
  process: {
    flowCode: 'onl_erp_goods_maintenance',
    formUrl: 'erp/workbench/goodsmaintenance/modules/ErpGoodsMaintenanceForm',
    formUrlMobile: '/pages/synergy/erpGoodsMaintenanceList',
    beanName: 'erpGoodsMaintenanceServiceImpl',
  },
})
