import { h, type VNode } from 'vue'
import { cards, lines, SectionList, type Line, type Section, type Value } from '@/frames/detail'

/** A row's first line, without a label. */
export const heading = (text: Value): Line => ['', text]

type Lines = readonly Line[] | (() => readonly Line[])

/** Labels with their values. Only the sections of bills fold. */
export const facts = (title: string, rows: Lines): VNode => lines(title, rows, { folds: false })

/** Rows of which only the first shows until "展开" is tapped. */
export const expandable = <Row extends object>(
  title: string,
  rows: () => readonly Row[],
  linesOf: (row: Row, index: number) => readonly Line[],
  { above }: { above?: Lines } = {},
): VNode => cards(title, rows, linesOf, { above, folded: true, folds: false })

/** Sections one below the other, for a component to answer from its setup. */
export const drawSections = (sections: () => readonly Section[]) => () => h(SectionList, { sections, tabs: false })
