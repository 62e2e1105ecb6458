import { crossed } from '@/filter/numbers'

/** The typed bounds of the registered capital, in 10,000 yuan. */
export interface Bounds {
  min: string
  max: string
}

/** Why a bound can't stay as it was typed; empty when it can. */
export function refuseCapital(bounds: Bounds, bound: keyof Bounds) {
  if (!/^[1-9]\d*$/.test(String(Number(bounds[bound])))) return '请输入正确数字'
  if (!crossed(bounds.min, bounds.max)) return ''
  return bound === 'min' ? '最低资本应小于最高资本' : '最高资本应大于最低资本'
}

/** The fields of a request from the code of a chip, "100,499", or else from what was typed. */
export function capitalFields(code: string | number, { min, max }: Bounds) {
  const [regCapFrom, regCapTo = ''] = code === '' ? [min, max] : String(code).split(',')
  return { regCapFrom, regCapTo }
}
