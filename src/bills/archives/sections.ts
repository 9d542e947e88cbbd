import { h, type VNode } from 'vue'
import { cards, SectionList, type Line, type Section, type Value } from '@/frames/detail'

/** A row's first line, without a label. */
export const heading = (text: Value): Line => ['', text]

/** Rows of which only the first shows until "展开" is tapped. */
export const expandable = <Row extends object>(
  title: string,
  rows: () => readonly Row[],
  linesOf: (row: Row, index: number) => readonly Line[],
  { above }: { above?: readonly Line[] | (() => readonly Line[]) } = {},
): VNode => cards(title, rows, linesOf, { above, folded: true })

/** Sections one below the other, for a component to answer from its setup. */
export const drawSections = (sections: () => readonly Section[]) => () => h(SectionList, { sections, tabs: false })
