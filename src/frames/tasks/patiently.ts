import { hideLoading, showLoading } from '@/platform'

/** Says that something is under way as soon as it takes longer than a moment. */
export async function patiently<T>(step: Promise<T>): Promise<T> {
  const late = setTimeout(showLoading, 300)
  try {
    return await step
  } finally {
    clearTimeout(late)
    hideLoading()
  }
}
