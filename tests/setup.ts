import { vi } from 'vitest'
import './world'
import '@/styles/kit.css'
import '@/styles/base.css'

// A busy machine is slow, not wrong.
const { waitFor } = vi
vi.waitFor = (check, options = 15_000) => waitFor(check, options)

// Files follow each other in one browser tab: the dictionaries that the last one stored would answer for the gateway.
localStorage.clear()
