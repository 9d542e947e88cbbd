import { inject, vi } from 'vitest'
import './world'
import '@/styles/kit.css'
import '@/styles/base.css'

const { waitFor } = vi
vi.waitFor = (check, options = inject('aWait')) => waitFor(check, options)

// Taps of a test follow each other faster than a thumb's: none of them is the second one of a double tap.
for (const type of ['mousedown', 'click'])
  addEventListener(type, event => event.isTrusted && Object.defineProperty(event, 'detail', { value: 0 }), true)

// Files follow each other in one browser tab: the dictionaries that the last one stored would answer for the gateway.
localStorage.clear()
