/*
 * Exposes one monitoring read whose path comes from urls.
 */
import { get } from './endpoint'
import * as urls from './urls'

export const getByOutletTypesAndFactorId = get(urls.INDEXBYPOINTID)
