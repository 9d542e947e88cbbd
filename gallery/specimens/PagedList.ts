import { defineComponent, h } from 'vue'
import type { Envelope, PageResult } from '@/api/request'
import { usePagedList, type PageAsked } from '@/utils/usePagedList'
import { scene } from '../specimen'
import PagedList from '@/qx-components/list/PagedList.vue'

type Answer = Envelope<PageResult<number>>

const list = (title: string, read: (page: PageAsked) => Promise<Answer>) =>
  defineComponent(() => {
    const rows = usePagedList(read)
    return () => [
      h('h2', { style: 'margin: 12px 16px; font-size: 15px' }, title),
      h('div', { style: 'height: 320px; overflow: auto' }, [
        h(
          PagedList<number>,
          { list: rows },
          { default: ({ row }: { row: number }) => h('p', { style: 'margin: 0 16px 12px' }, `第 ${row} 行`) },
        ),
      ]),
    ]
  })

const answer = (records: number[], success = true): Answer => ({
  success,
  code: 200,
  message: '查询超时，请稍后再试',
  result: { records, total: 30, current: 1, pages: 3 },
})
const page = ({ pageNo, pageSize }: PageAsked) =>
  Array.from({ length: pageNo > 3 ? 0 : pageSize }, (_, index) => (pageNo - 1) * pageSize + index + 1)

const scenes = [
  list('三页', async asked => answer(page(asked))),
  list('第二页失败', async asked => answer(page(asked), asked.pageNo === 1)),
  list('没有数据', async () => answer([])),
  list('失败', async () => answer([], false)),
  list('加载中', () => new Promise(() => {})),
]

export default scene('PagedList', () => scenes.map(one => h(one)))
