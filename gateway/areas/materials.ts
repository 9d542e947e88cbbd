/*
 * Sets up the register of materials with its two levels of categories, and the bills for material
 * master data. One table of goods feeds both categories and materials: its keys become the
 * category tree, its lists the materials under it. Category rows must therefore exist before
 * materials, which look up their category by name. The routes add the register's own handling and
 * two lookups that walk the tree one level at a time.
 */
import { area } from '../area'
import { head } from '../nodes'
import { registerRoutes } from '../register'

const materials = '/api/erp/purchase/material/erpMaterial'
const categories = `${materials}Category`
const master = '/api/erp/srm/material/master/srmMaterialMaster'

/**
 * Keys read parent/child, and each tuple is name, brand, specification, unit and reference price.
 * Child names must differ across parents too, because a material finds its category by the child
 * name alone.
 */
const goods: Record<string, [string, string, string, string, number][]> = {
  '实验耗材/采样器材': [
    ['聚乙烯采样瓶', '海蓝', '500mL', '个', 4.5],
    ['不锈钢采水器', '海蓝', '2.5L', '台', 680],
    ['大气采样滤膜', '清源', '90mm', '盒', 260],
  ],
  '实验耗材/化学试剂': [
    ['硫酸（优级纯）', '国试', '500mL', '瓶', 38],
    ['重铬酸钾标准溶液', '国试', '100mL', '瓶', 126],
  ],
  '仪器设备/检测仪器': [
    ['便携式多参数水质仪', '清源', 'MP-600', '台', 28600],
    ['声级计', '安声', 'AS-5688', '台', 5200],
    ['pH 计', '清源', 'PH-30', '台', 1850],
  ],
  '仪器设备/测绘设备': [
    ['手持定位仪', '北图', 'G130', '台', 2380],
    ['激光测距仪', '北图', 'L50', '台', 460],
  ],
  '办公用品/纸张耗材': [
    ['复印纸', '晨光', 'A4 70g', '箱', 118],
    ['硒鼓', '金格', 'TL-410', '支', 265],
  ],
  '办公用品/电子设备': [
    ['笔记本电脑', '启航', '14 寸', '台', 6299],
    ['移动硬盘', '启航', '2TB', '个', 489],
  ],
  '劳保用品/防护用品': [
    ['反光背心', '安途', '均码', '件', 32],
    ['防毒面具', '安途', '全面罩', '个', 215],
  ],
}

export default area({
  tables: {
    [categories]: {
      title: 'categoryName',
      // A category without a code gets one from the end of its id: an id ending in 123 gives
      // LB123. The top categories bring their own codes.
      derive: row => ({ categoryCode: row.categoryCode ?? `LB${row.id.slice(-3)}` }),
      rows: () => {
        // The Set drops repeated parents and keeps the order in which they first appear, so seven
        // keys give four top categories, coded 01 to 04.
        const tops = [...new Set(Object.keys(goods).map(path => path.split('/')[0]))]
        // Parents get fixed ids worked out from their position, so that children can name their
        // parent before a row is stored. The first ends in 100, the second in 101. Reordering the
        // goods moves these ids.
        const idOf = (name: string) => `1000000000000020${String(tops.indexOf(name) + 100)}`
        return [
          ...tops.map((categoryName, index) => ({
            id: idOf(categoryName),
            categoryName,
            categoryCode: `0${index + 1}`,
            parentId: '',
          })),
          ...Object.keys(goods).map(path => ({ categoryName: path.split('/')[1], parentId: idOf(path.split('/')[0]) })),
        ]
      },
    },
    [materials]: {
      verbs: { list: 'page', queryById: 'record', queryByIds: 'records' },
      title: 'materialName',
      search: ['materialName'],
      coded: { auditStatus: 'register_audit_status' },
      rows: samples => {
        const small = samples.db.table(categories).rows
        // The handler is looked up among the users, so that table has to be filled before this
        // one.
        const buyer = samples.db.table('/api/erpmng/sys/user').rows.find(user => user.username === 'luohaiyan')!
        return Object.entries(goods).flatMap(([path, list]) => {
          const category = small.find(row => row.categoryName === path.split('/')[1])!
          // The number joins the last four digits of the category id and the position in the list:
          // the second material in a category ending in 0105 is WL0105002. The unit is stored as
          // its position counted from 1, so 台 becomes '2'; the list must keep the order of
          // `unit_type`, and a unit outside it would come out as '0'.
          return list.map(([materialName, brand, specification, unit, referencePrice], index) => ({
            materialBill: `WL${category.id.slice(-4)}${String(index + 1).padStart(3, '0')}`,
            materialName,
            brand,
            specification,
            unit: String(['个', '台', '盒', '瓶', '箱', '支', '件'].indexOf(unit) + 1),
            referencePrice,
            provisionBroad: category.parentId,
            provisionSmall: category.id,
            auditStatus: 2,
            handlerId: buyer.empId,
            attachment:
              index % 2 ? '' : `upload/${materialName}_1730000000001.jpg,upload/${materialName}_1730000000002.jpg`,
          }))
        })
      },
    },
    [`${master}Main`]: {
      title: 'materialName',
      children: {
        specList: {
          table: `${master}SpecDetail`,
          key: 'mainId',
          verbs: { allList: 'page' },
          coded: { baseUnit: 'unit_type' },
        },
      },
      // The first two bills are at stage 0 and the other two are done. Odd ones have no remark,
      // attachment or specifications, so each of the two stages occurs with and without details.
      rows: samples =>
        samples.bills(4, 'WLZSJ').map(({ billNo, head }, index) => ({
          ...head,
          stage: index < 2 ? 0 : 'done',
          materialCode: billNo,
          materialName: ['棕色玻璃采样瓶', '一次性丁腈手套', '棕色螺口样品瓶', '聚四氟乙烯滤膜'][index],
          categorizeCodeId: samples.of(categories, row => row.categoryName === '采样器材').id,
          remark: index % 2 ? '' : '用于有机物水样的避光保存',
          attachment: index % 2 ? '' : 'upload/产品说明书_1730000000003.pdf',
          specList: index % 2 ? [] : ['250mL', '500mL', '1000mL'].map(specModel => ({ specModel, baseUnit: '1' })),
        })),
      bill: {
        name: '物料主数据管理',
        type: 'purchase',
        flow: 'onl_srm_material_master_main',
        detail: '/pages/synergy/ErpMaterialForm',
        nodes: [head],
      },
    },
  },

  samples(samples) {
    // Serves as a template for the extra materials, which inherit its category, brand, unit and
    // price.
    const like = samples.of(materials, row => row.materialName === '聚乙烯采样瓶')
    // These are the ones not yet approved: the first has audit status 1 and the other two 0, while
    // the materials made from `goods` have 2. The template's id is cleared so that the copies
    // don't share it.
    for (const [index, materialName] of ['广口采样瓶', '溶解氧瓶', '无菌采样袋'].entries())
      samples.add(materials, {
        ...like,
        id: undefined,
        materialName,
        materialBill: `WL900000${index + 1}`,
        attachment: `upload/${materialName}_1730000000001.jpg`,
        manufacturer: '海蓝实验器材有限公司',
        production: '江苏南通',
        auditStatus: index ? 0 : 1,
      })
  },

  menu: [{ group: '采购管理', title: '物料管理', page: '/pages/purchase/ErpMaterialList', icon: 'archive' }],

  dictionaries: { unit_type: ['个', '台', '盒', '瓶', '箱', '支', '件'] },
  coded: { unit: 'unit_type' },

  routes: {
    ...registerRoutes(materials, {
      // A new entry belongs to the user who makes it and takes the next WL number of the table.
      own: ({ db, user }) => ({ handlerId: user.empId, materialBill: db.table(materials).nextNumber('WL') }),
    }),
    // An empty `parentId` is what marks a top category.
    [`GET ${categories}/queryAllParent`]: ({ db }) => db.table(categories).rows.filter(row => !row.parentId),
    // The first test keeps top categories out: with an empty `parentId` in the query, the
    // comparison alone would match them all.
    [`GET ${categories}/queryChildrenByParentId`]: ({ db, query }) =>
      db.table(categories).rows.filter(row => row.parentId && row.parentId === query.parentId),
  },
})
