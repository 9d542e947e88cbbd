/*
 * Declares the seals of each company and three kinds of bills about them: use, authorization and
 * change of a seal. Seal rows are made from the company files, and the bills then draw one or two
 * seals of a single company and keep their ids as a comma-separated string. Use and authorization
 * bills share one helper that renames the applicant's fields, while change bills pick theirs
 * directly. A route of its own turns such a string of ids back into seals for display.
 */
import { area } from '../area'
import { administration, head, informed } from '../nodes'
import type { Samples } from '../samples'

const seal = '/api/erp/administration/seal'
const seals = `${seal}/erpSealCertificateFileManage`
const uses = `${seal}/erpSealUsageInformation`
const authorizations = `${seal}/erpSealQualificationAuthorizationAudit`
const changes = `${seal}/erpSealCertificationChangeRecord`
const users = '/api/erpmng/sys/user'

const nodes = [head, administration, informed]
/**
 * The position in this list is the seal's type code, counted from 1, and the same list serves as
 * the dictionary. Reordering it changes what the stored codes mean.
 */
const kinds = ['公章', '合同专用章', '财务专用章', '法定代表人章', '报告专用章']

/**
 * The company is drawn first and the seals are searched within it, so a bill never mixes seals of
 * two companies. The seal rows must be there before any bill is made.
 */
function someSeals(samples: Samples) {
  const sealCompany = samples.of('erpCompanyFiles').id
  const chosen = samples.some(samples.db.table(seals).find({ sealCompany }), samples.whole(1, 2))
  return { sealCompany, ids: chosen.map(row => row.id).join(',') }
}

/**
 * The applicant's three fields are taken out of the head and put back under handler names, so the
 * old names don't stay on the row. The bill number becomes `applyCode`.
 */
const sealBills = (samples: Samples, prefix: string) =>
  samples.bills(12, prefix).map(({ billNo, head: { proposer, proposerDeptId, proposerDeptText, ...rest } }) => ({
    ...rest,
    applyCode: billNo,
    handlerId: proposer,
    handlerDeptId: proposerDeptId,
    handlerDeptText: proposerDeptText,
    ...someSeals(samples),
  }))

function useSamples(samples: Samples) {
  // Drawn once for the whole batch: bills that share a purpose also share its project or team. The
  // last purpose has no explanation and keeps the default one.
  const purposes = [
    {
      plateType: '2',
      businessSegment: 'HBZXYWBKFZR',
      isTend: 1,
      fileType: 3,
      preProjectId: samples.establishedProject().id,
      fileToManageTream: samples.of('erpOmcTeamManager', row => row.tdlx === '1').id,
      userExplain: '投标报价文件盖章',
    },
    {
      plateType: '1',
      businessSegment: 'JYJCYWBKFZR',
      fileType: 20,
      projectTypeNew: '1',
      paymentCollectionProveFile: 'temp/回款凭证.pdf',
      systemId: 'lims',
      userExplain: '检测报告加盖 CMA 章',
    },
    { plateType: '3', fileType: 1, userExplain: '致园区管委会的工作联系函' },
    { plateType: '3', fileType: 18, businessSegment: 'ZLYWYWBKFZR', userExplain: '季度业务简报' },
    { applyType: 2, fileType: 5, contractAmount: '1', expenseToTream: samples.accountingTeam().id },
  ]
  // The purpose is spread last, so its `applyType`, `isTend` and `userExplain` replace the
  // defaults. Twelve bills go round five purposes, which gives the first two three bills each and
  // the others two. Bills 0, 4 and 8 lend the seal out and have it not yet returned; for the rest
  // `returnSeal` is empty.
  return sealBills(samples, 'YZSY').map((bill, index) => ({
    ...bill,
    bpmBizTitle: bill.bpmBizTitle.replace('-', ' - '),
    applyType: 1,
    applyTeam: samples.accountingTeam().id,
    signSealWay: samples.pick(['online', 'offline']),
    applyCompany: bill.sealCompany,
    isTend: 0,
    lendYn: index % 4 ? 0 : 1,
    returnSeal: index % 4 ? '' : '0',
    userExplain: '采购付款申请函',
    quantity: samples.whole(1, 6),
    signFile: 'temp/用印文件.pdf',
    useFile: '',
    ...purposes[index % purposes.length],
  }))
}

/**
 * Some tables answer under a second address declared with `sameAs`. For authorizations, editing is
 * switched off at the first address and named at the second. The route `queryByIds2` replaces
 * keeper and department by their titles on copies of the rows, so the stored seals keep the ids.
 * Where codes start at 0, as in `return_seal`, the dictionary is written with explicit keys, not
 * as a list.
 */
export default area({
  tables: {
    [seals]: {
      verbs: { list1: 'page' },
      title: 'name',
      // Five seals for each company, numbered by company and kind: the third seal of the second
      // company is YZ023. The scopes are matched to `kinds` by position, so both lists must keep
      // the same length and order.
      rows: samples =>
        samples.db.table('erpCompanyFiles').rows.flatMap((company, place) =>
          kinds.map((name, index) => {
            // The keeper comes from one of two departments, and person and department are read
            // from the same user so that they belong together.
            const keeper = samples.of(users, user => ['A01A03', 'A01A05'].includes(user.orgCode))
            return {
              sealQualificationId: `YZ${String(place + 1).padStart(2, '0')}${index + 1}`,
              name: `${company.fileName}${name}`,
              sealType: String(index + 1),
              sealCompany: company.id,
              handlerId: keeper.empId,
              handlerDeptId: keeper.deptId,
              sealCertificationUseScope: ['对外行文', '签订合同', '银行及税务', '银行及工商', '技术报告'][index],
            }
          }),
        ),
    },
    [uses]: {
      verbs: { queryByIdNew: 'record' },
      title: 'applyCode',
      number: 'YZSY',
      numeric: ['isTend', 'lendYn', 'fileType'],
      coded: {
        signSealWay: 'seal_way',
        plateType: 'plate_type_code',
        businessSegment: 'business_segment',
        isTend: 'yes_no',
        lendYn: 'yes_no',
        contractAmount: 'contract_amount_code',
        projectTypeNew: 'project_type_seal',
        returnSeal: 'return_seal',
      },
      rows: useSamples,
      bill: {
        name: '印章使用申请',
        type: 'administration',
        icon: 'seal',
        flow: 'dev_erp_seal_usage_information_001',
        form: '/pages/seal/ErpSealCertificationUseRecordList',
        detail: '/pages/synergy/certificationUseRecord',
        nodes,
      },
    },
    [`${seal}/erpSealCertificationUseRecord`]: { sameAs: uses, verbs: { queryById: 'record' } },
    [authorizations]: {
      verbs: { edit: false },
      title: 'applyCode',
      number: 'YZSQ',
      // The start is drawn from 1 to 10 and the end from 60 to 180, so the period can't end before
      // it begins. `projectName` holds a project's id, and every second bill leaves it blank.
      rows: samples =>
        sealBills(samples, 'YZSQ').map((bill, index) => {
          // The company that receives the authorization must differ from the one that owns the
          // seals, so the company files need at least two entries.
          const company = samples.of('erpCompanyFiles', row => row.id !== bill.sealCompany)
          return {
            ...bill,
            applyCompany: company.id,
            companyLevel: company.companyLevel,
            applyDept: bill.handlerDeptId,
            applyAuthPerson: samples.of(users).empId,
            trustee: samples.of(users).empId,
            authDateStart: samples.ahead(bill, 1, 10),
            authDateEnd: samples.ahead(bill, 60, 180),
            projectName: index % 2 ? '' : samples.establishedProject().id,
            scopeContent: '仅用于项目现场签证和往来函件，不得用于签订合同',
            upload: 'temp/授权委托书.pdf',
          }
        }),
      bill: {
        name: '印章授权审核',
        type: 'administration',
        icon: 'seal',
        flow: 'dev_erp_seal_qualification_authorization_audit_001',
        form: '/pages/seal/ErpSealQualificationAuthorizationAuditList',
        detail: '/pages/synergy/sealQualification',
        nodes,
      },
    },
    [`${seal}/erpSealAuthorizationInformation`]: {
      sameAs: authorizations,
      verbs: { queryById: 'record', edit: 'edit' },
    },
    [changes]: {
      // Three bills, one for each stage listed; the stages and the reasons are taken by position
      // and need an entry for every bill. The chosen seals are stored in `baseId`.
      rows: samples =>
        samples.bills(3, 'YZBG').map(({ head: { createTime, createBy, bpmBizTitle, ...applicant } }, index) => ({
          createTime,
          createBy,
          bpmBizTitle,
          stage: [0, 1, 'done'][index],
          handlerId: applicant.proposer,
          applyDept: applicant.proposerDeptId,
          reason: ['原保管人调岗，变更印章保管人', '印面磨损，重新刻制', '公司更名'][index],
          baseId: someSeals(samples).ids,
        })),
      bill: {
        name: '印章变更管理',
        type: 'administration',
        flow: 'dev_erp_seal_certification_change_record_001',
        detail: '/pages/synergy/certificationChangeRecord',
        nodes,
      },
    },
  },

  dictionaries: {
    yzlx_type: kinds,
    plate_type_code: ['生产板块', '经营板块', '职能板块'],
    contract_amount_code: ['50 万元以下', '50 万元及以上'],
    return_seal: { 0: '未归还', 1: '已归还' },
  },
  coded: { sealType: 'yzlx_type' },

  routes: {
    /** The seals that a bill has chosen; the cards show keeper and department as they come. */
    [`GET ${changes}/queryByIds2`]: ({ db, query }) =>
      db
        .table(seals)
        .some(query.ids)
        .map(row => ({ ...row, handlerId: db.titleOf(row.handlerId), handlerDeptId: db.titleOf(row.handlerDeptId) })),
  },
})
