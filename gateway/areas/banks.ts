import { area } from '../area'

const banks = '/api/erp/finance/kingdee/base/erpFinanceKingdeeBaseBank'

export default area({
  tables: {
    // A branch is known by its interbank number.
    [banks]: {
      verbs: { list: 'page', queryById: 'record', queryByIds: 'records' },
      title: 'bankBranchName',
      rows: samples =>
        ['中国工商银行', '中国农业银行', '中国建设银行', '招商银行', '徽商银行'].flatMap((bankName, bank) =>
          ['合肥长江路支行', '合肥高新支行', '芜湖鸠江支行', '南京江宁支行', '杭州余杭支行', '武汉光谷支行'].map(
            (branch, index) => ({
              id: `10${bank + 2}3610${String(index * 137 + 10213).padStart(5, '0')}`,
              bankName,
              bankBranchName: `${bankName}${branch}`,
              interviewResult: 1,
              createTime: samples.date(-500),
            }),
          ),
        ),
    },
  },
})
