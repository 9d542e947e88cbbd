import { area } from '../area'
import { head, informed } from '../nodes'

const tender = '/api/erp/omc/tender/erpOmcTender'
const accounts = '/api/erp/omc/platformaccount/erpOmcPlatformAccount'

const platforms = [
  '全国公共资源交易平台',
  '安徽省政府采购网',
  '长三角电子招标平台',
  '江苏公共资源交易网',
  '浙江政府采购云平台',
  '中部工程招标网',
  '水利工程招投标网',
  '环保设备采购网',
]

export default area({
  tables: {
    [tender]: {
      title: 'billNo',
      children: { itemList: { table: `${tender}Service`, key: 'tenderId' } },
      number: 'TB',
      bill: {
        name: '投标申请',
        type: 'project',
        icon: 'tender',
        flow: 'dev_erp_omc_tender_002',
        form: '/pages/project/ErpOmcTenderForm',
        detail: '/pages/synergy/erpOmcTenderList',
        nodes: [
          { ...head, page: '/pages/synergy/ErpOmcTenderEngineerFormBack' },
          { name: '经管中心负责人', role: 'business', page: '/pages/synergy/erpOmcTenderBussinessEditFormBack' },
          informed,
        ],
      },
    },
    [`${tender}Final`]: {
      verbs: { listForPop: 'page', queryById: 'record', queryByIds: 'records' },
      title: 'finalNo',
      rows: samples =>
        samples.times(30, 500).map((createTime, index) => {
          const project = samples.of('erpOmcProject')
          return {
            createTime,
            finalNo: `TBDA${createTime.slice(0, 4)}${String(300 - index).padStart(4, '0')}`,
            projectName: project.projectName,
            prepareProjectId: project.id,
            undertaker: project.undertaker,
            tenderPerson: project.undertaker,
            year: project.year,
            businessTeam: project.teamName,
            businessCompanyId: project.signUnit,
            ownerUnit: project.ownerUnit,
            ownerLinkman: project.contacts,
            ownerTel: project.contactTel,
            projectAddress: project.areaCode,
            detailedAddress: project.detailedAddress,
            tenderUnit: project.signUnit,
            enterpriseType: samples.pick(['1', '2', '3']),
            estimatedContractAmount: project.estimatedContractAmount,
            tenderBond: samples.money(5000, 80_000),
          }
        }),
    },
    // Their rows are asked for by the bill's id, under the plain name `id`.
    [`${tender}Service`]: { renamed: { id: 'tenderId' } },
    '/api/erp/omc/tenderfile/erpOmcTenderPerson': {
      verbs: { queryTenderPersonListByTenderFileId: 'list' },
      renamed: { id: 'tenderFileId' },
    },
    '/api/erp/omc/tenderresult/erpOmcTenderResultUnit': {
      verbs: { queryTenderResultUnitListByResultId: 'list' },
      renamed: { id: 'resultId' },
    },
    '/api/erp/omc/tenderfile/erpOmcTenderFile': {
      title: 'billNo',
      children: { personList: { table: '/api/erp/omc/tenderfile/erpOmcTenderPerson', key: 'tenderFileId' } },
      number: 'TBWJ',
      bill: {
        name: '投标文件审核',
        type: 'project',
        icon: 'tender',
        flow: 'onl_erp_omc_tender_file',
        form: '/pages/project/ErpOmcTenderFileForm',
        detail: '/pages/synergy/erpOmcTenderFileList',
      },
    },
    '/api/erp/omc/tenderresult/erpOmcTenderResult': {
      title: 'billNo',
      children: { resultUnitList: { table: '/api/erp/omc/tenderresult/erpOmcTenderResultUnit', key: 'resultId' } },
      number: 'TBJG',
      bill: {
        name: '投标结果申请',
        type: 'project',
        icon: 'tender',
        flow: 'dev_erp_omc_tender_result_001',
        form: '/pages/project/ErpOmcTenderResultForm',
        detail: '/pages/synergy/erpOmcTenderResultList',
      },
    },
    [accounts]: {
      numeric: ['lx'],
      title: 'billNo',
      number: 'PTZH',
      bill: {
        name: '平台账号申请',
        type: 'project',
        icon: 'book',
        flow: 'dev_erp_omc_platform_account_001',
        form: '/pages/project/ErpOmcPlatformAccountForm',
        detail: '/pages/synergy/erpOmcPlatformAccountList',
      },
    },
    [`${accounts}Final`]: {
      verbs: { list2: 'page', queryById: 'record', queryByIds: 'records' },
      title: 'ptzhbm',
      search: ['ptmc'],
      rows: samples =>
        samples.times(24, 500).map((createTime, index) => ({
          createTime,
          ptzhbm: `PT${String(index + 1).padStart(4, '0')}`,
          ptmc: platforms[index % platforms.length],
          hydw: samples.db.titleOf(samples.of('erpCompanyFiles').id),
          status: 2,
          bgr: samples.of('/api/erpmng/sys/user').empId,
        })),
    },
  },
  menu: [
    { group: '项目管理', title: '平台账号变更', page: '/pages/project/ErpOmcPlatformAccountChangeForm', icon: 'book' },
  ],
})
