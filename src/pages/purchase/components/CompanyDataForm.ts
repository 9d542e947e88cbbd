/*
 * Lets the user upload the files that the opening page lists in companyData. One page thus serves
 * both the pictures of a material and the qualifications of a supplier.
 */
import { h } from 'vue'
import { received } from '@/bills/registers/askSubPage'
import { customField, type FileEntry } from '@/bills/registers/parts'
import QualificationFiles from '@/bills/registers/QualificationFiles.vue'
import { subPage } from '@/bills/registers/subPage'
import { fields, section } from '@/fields'

export default subPage<Record<string, string>>('CompanyDataForm', {
  title: ({ title }) => title || '附件信息',
  sections(record, { companyData, uploadImage }) {
    // With uploadImage '1' each entry becomes a picture field; without it, a QualificationFiles
    // control.
    const entries = received<FileEntry[]>(companyData, []).map(({ label, key }) =>
      uploadImage
        ? fields<Record<string, string>>(record).pictures(key, label)
        : customField(record, { name: key, label, verb: '请上传', control: QualificationFiles }),
    )
    // Stands in when the list of entries is empty.
    const none = h('img', { class: 'files__none', src: '/static/empty/data.png', alt: '暂无数据' })
    return [
      section('', entries.length ? entries : [none], '提示：请等待附件上传完成，再点击保存，否则附件无法保存成功！'),
    ]
  },
})
