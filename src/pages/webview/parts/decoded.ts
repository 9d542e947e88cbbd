import { decode } from '@/platform'

/** Openers encode an address once more than the page stack decodes it. */
export const decoded = (address = '') => decode(address)
