export { billDetail, type DetailOptions } from './billDetail'
export { late } from './late'
export { attachments, cards, lines, type Section } from './sections'
export type { Line } from './LabelLines'
