import type { Component } from 'vue'
import type { BillKind } from '../bill'
import { definedPage } from '../definedPage'
import type { FormDefinition } from './definition'
import FormPage from './FormPage'

/**
 * The page on which somebody applies for something: a new bill, or with `id` in its address a draft. "保存" keeps the
 * bill as it stands; "保存并提交" checks it, saves it and starts its process.
 */
export function billForm<M extends object, State extends object = object>(
  kind: BillKind<M>,
  definition: FormDefinition<M, State>,
): Component {
  return definedPage(FormPage, kind, definition)
}
