/*
 * Describes the contract borrowing bill: its table, eight sample rows, and an approval that ends
 * with an archive keeper's confirmation. The samples borrow archived contracts and alternate
 * between taking them out and only consulting them.
 */
import { area } from '../area'
import { head } from '../nodes'

const archive = 'erpOmcContractManagerFinal'

export default area({
  tables: {
    '/api/erp/omc/contractmanager/erpOmcContractBorrowManager': {
      title: 'borrowApplyNo',
      number: 'HTJY',
      coded: { takeout: 'yes_no', giveBack: 'yes_no' },
      numeric: ['giveBack'],
      // Within this callback head means the bill's common fields; the head in nodes further down
      // is the imported one.
      rows: samples =>
        samples.bills(8, 'HTJY').map(({ billNo, head }, index) => {
          // One contract with status '2' supplies the company, so the search below has at least
          // that contract to find and applyCompany fits whatever is borrowed.
          const { qddw } = samples.of(archive, row => row.status === '2')
          const borrowed = samples.some(samples.db.table(archive).find({ qddw, status: '2' }), 2)
          // Index 0 gives '1', with a return date and an upload; index 1 gives '0' and leaves both
          // blank.
          const takeout = index % 2 ? '0' : '1'
          return {
            ...head,
            borrowApplyNo: billNo,
            payee: head.proposer,
            applyCompany: qddw,
            contractId: borrowed.map(row => row.id).join(','),
            contractName: borrowed.map(row => row.htmc).join(','),
            takeout,
            giveBack: takeout,
            borrowDate: samples.ahead(head, 1),
            predictReturnDate: takeout === '1' ? samples.ahead(head, 4) : '',
            borrowCount: 1,
            borrowCause: takeout === '1' ? '投标现场核验业绩原件。' : '年度审计查阅。',
            remark: '',
            applyUpload: takeout === '1' ? 'contract/招标文件节选.pdf' : '',
          }
        }),
      bill: {
        name: '合同借阅',
        type: 'contract',
        icon: 'book',
        flow: 'dev_erp_omc_contract_borrow_manager_001',
        form: '/pages/contract/ErpOmcContractBorrowManagerForm',
        detail: '/pages/synergy/erpOmcContractBorrowManagerList',
        nodes: [head, { name: '档案管理员确认', role: 'administration' }],
      },
    },
  },
})
