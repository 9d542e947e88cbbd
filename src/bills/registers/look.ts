import { defineComponent, h, type Component } from 'vue'
import CustomHeader from '@/custom-qx-components/customHeader.vue'
import type { At } from '@/frames/at'
import { usePage } from '@/platform'
import './registers.css'

/** A page of a register below a header of its own. */
export const underHeader = (title: string | ((query: At['query']) => string), page: Component) =>
  defineComponent(() => {
    const text = typeof title === 'string' ? title : title(usePage().query)
    return () => h('div', { class: 'register' }, [h(CustomHeader, { title: text }), h(page)])
  })

/** The same below the app's usual bar. */
export const underUsualBar = (page: Component) => () => h('div', { class: 'register' }, h(page))

export const inRed = (text: string) => h('span', { class: 'register__red' }, text)
