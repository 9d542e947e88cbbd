import { holdLoading } from '@/platform'

/** Says that something is under way, as a rule as soon as it takes longer than a moment. */
export async function patiently<T>(step: T | Promise<T>, text?: string, after = 300): Promise<T> {
  let end = () => {}
  const late = setTimeout(() => (end = holdLoading(text)), after)
  try {
    return await step
  } finally {
    clearTimeout(late)
    end()
  }
}
