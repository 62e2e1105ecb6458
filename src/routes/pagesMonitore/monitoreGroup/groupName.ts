/** The error message for a group's name; empty if the name is valid. */
export function refuseName(name: string) {
  if (name.length > 10) return '最多十个字符'
  return /[\n\r\u2028\u2029\\/:*?<>|'%@#&$^]/.test(name) ? '格式不正确' : ''
}
