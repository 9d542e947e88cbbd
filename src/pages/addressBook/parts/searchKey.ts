/** A short Chinese text is a name, any other a phone number. */
export function searchKey(text: string) {
  if (!text) return { realname: '', phone: '' }
  return /^[\u4E00-\u9FA5]{1,8}$/.test(text) ? { realname: text } : { phone: text }
}
