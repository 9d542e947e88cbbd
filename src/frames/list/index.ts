export type { Action, Asked, ListDefinition, OpenList } from './definition'
export { listPage } from './listPage'
