import type { FieldOptions } from '@/fields'
import { isEmpty } from '@/utils/isEmpty'

/** What a node page opens: each entry with what is said when it is missing, or false where it may be. */
export type Opens<M> = { [Name in keyof M]?: string | false }

export const openedBy = <M>(opens: Opens<M>) => Object.keys(opens) as (keyof M & string)[]

/** A field's rule at such a node. Blanks count as a value there. */
export const askedAt =
  <M>(bill: NoInfer<M>, opens: Opens<M>) =>
  (name: keyof M): FieldOptions => ({
    starred: !!opens[name],
    required: isEmpty(bill[name]) && opens[name],
  })
