import { inject } from 'vitest'

/** This file's own data on the stand-in gateway. */
export const origin = `${inject('gateway')}/~${Math.random().toString(36).slice(2)}`

// Read when the app's settings are first imported, so this file must be imported before them.
Object.assign(import.meta.env, { VITE_GATEWAY_ORIGIN: origin })
