import { erpProgressTemplateId, erpProgressTemplateList } from '@/api'
import type { PageResult } from '@/api/request'
import { ask } from '@/platform'
import type { Code } from '@/utils/codes'
import { byId, like, picker, whenSet, type Entries } from '../pickerEngine/definition'
import TemplateNodes from './TemplateNodes.vue'

/** Named steps, each with its share of the progress, that a task takes over. */
export type ProgressTemplate = Entries<{
  templateNo: string
  templateName: string
  bussinessType: string
  confirmIncomeMethod: Code
  isAddChildNode: Code
}>

/** `qSelectProcessTemplateInput`: a tap shows the template's steps. */
export const progressTemplates = picker({
  page: '/pages/common/selectProcessTemplate',
  query: {
    templateType: '',
    /** One, or several joined by ",". */
    confirmIncomeMethod: '',
    disableFlag: '0',
  },
  list: (filters, keyword, page) =>
    erpProgressTemplateList<PageResult<ProgressTemplate>>({
      ...page,
      ...whenSet({ ...filters, templateName: like(keyword) }),
    }),
  end: 'counted',
  read: byId<ProgressTemplate>(erpProgressTemplateId),
  search: '请输入模板名称',
  title: 'templateName',
  lines: [
    ['模板编号', 'templateNo'],
    ['模板名称', 'templateName'],
    ['业务分类', 'bussinessType_dictText'],
  ],
  onTick: ({ id }, isTicked) => void (isTicked && ask(TemplateNodes, { template: id })),
})
