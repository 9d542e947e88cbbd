/*
 * Sets up the bill for repairing damaged goods: a flat record without detail rows, whose
 * numbering, title, reading, saving and approval process are all handed to billKind as settings,
 * which leaves no logic of its own here.
 */
import { erpGoodsMaintenanceApi as api } from '@/api'
import { numberedTitleWith } from '@/bills/shared/numberedTitle'
import { BillHead, billKind, sharedNumber } from '@/frames/bill'

class GoodsMaintenance extends BillHead {
  teamId = ''
  damageGoods = ''
  damageZone = ''
  remark = ''
  attachments: string | null = null
}

export const goodsMaintenance = billKind({
  record: GoodsMaintenance,
  number: sharedNumber('WPWX', '04'),
  title: numberedTitleWith(' - '),
  read: id => api.queryById({ id }),
  add: api.add,
  edit: api.edit,
  process: {
    flowCode: 'onl_erp_goods_maintenance',
    formUrl: 'erp/workbench/goodsmaintenance/modules/ErpGoodsMaintenanceForm',
    formUrlMobile: '/pages/synergy/erpGoodsMaintenanceList',
    beanName: 'erpGoodsMaintenanceServiceImpl',
  },
})
