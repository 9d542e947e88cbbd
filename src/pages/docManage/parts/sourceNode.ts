/** A department or a contact group: where receivers are found. */
export interface SourceNode {
  key: string
  title: string
  /** By what its people are asked for. */
  orgCode: string
  children?: SourceNode[] | null
}
