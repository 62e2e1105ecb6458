import { crossed } from '@/filter/numbers'

/** The lowest and the highest registered capital that the user has typed, in 10,000 yuan. */
export interface Bounds {
  min: string
  max: string
}

/** The error message for a typed bound; empty if it is valid. */
export function refuseCapital(bounds: Bounds, bound: keyof Bounds) {
  if (!/^[1-9]\d*$/.test(String(Number(bounds[bound])))) return '请输入正确数字'
  if (!crossed(bounds.min, bounds.max)) return ''
  return bound === 'min' ? '最低资本应小于最高资本' : '最高资本应大于最低资本'
}

/**
 * The request's fields for the capital. They come from the code of a chosen option ("100,499"), or from the typed
 * bounds.
 */
export function capitalFields(code: string | number, { min, max }: Bounds) {
  const [regCapFrom, regCapTo = ''] = code === '' ? [min, max] : String(code).split(',')
  return { regCapFrom, regCapTo }
}
