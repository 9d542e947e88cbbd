import { need, type Envelope } from '@/api/request'

export type TreeNode<N> = { children?: N[] | null }

/** A tree that people choose from: departments, categories … */
export interface TreeDef<N extends TreeNode<N>> {
  /** The entry that a field keeps. */
  key: keyof N & string
  /** The entry that names a node in its tree. */
  label: keyof N & string
  /** How a field names a chosen node. */
  title: (node: ChosenNode<N>) => string
  /** The tree that the server offers for a field's value. */
  read: (value: string) => Promise<N[]>
}

/** A node with its label and those above it, the top one first. */
export type ChosenNode<N> = N & { id: string; name: string; parents: ChosenNode<N>[] }

/** A node of whatever tree. */
export type AnyNode = ChosenNode<{ children?: object[] | null }>

/** All nodes, each before its children. */
export function nodesOf<N extends TreeNode<N>>(
  def: Pick<TreeDef<N>, 'key' | 'label'>,
  tree: N[],
  parents: ChosenNode<N>[] = [],
): ChosenNode<N>[] {
  return tree.flatMap(node => {
    const own = { ...node, id: String(node[def.key]), name: String(node[def.label] ?? ''), parents }
    return [own, ...nodesOf(def, node.children ?? [], [...parents, own])]
  })
}

const MINUTE = 60_000

/** A form shows several fields over the same tree: one answer serves them all. */
export function readOnce<N>(read: (value: string) => Promise<Envelope<N[] | null>>) {
  const known = new Map<string, Promise<N[]>>()
  return (value: string) => {
    const forget = () => known.delete(value)
    const answer = known.get(value) ?? read(value).then(tree => need(tree) ?? [])
    if (!known.has(value)) answer.then(() => setTimeout(forget, MINUTE), forget)
    known.set(value, answer)
    return answer
  }
}
