/**
 * Formats a byte count for display: 1536 becomes 1.50KB, and 1 TB becomes 1024.00GB.
 */
export function cacheSizeText(bytes: number): string {
  if (bytes < 1024) return `${bytes}B`
  const units = ['KB', 'MB', 'GB']
  const power = Math.min(Math.floor(Math.log2(bytes) / 10), units.length)
  return (bytes / 1024 ** power).toFixed(2) + units[power - 1]
}
