/**
 * The message for a refused number; empty if the number is accepted. Whole numbers from 0 to `max` are accepted, and so
 * is an empty box.
 */
export function refuseWhole(text: string | number, max: number, tooMuch: string) {
  if (text === '') return ''
  if (!/^\d+$/.test(String(text))) return '请输入正确的数值'
  return Number(text) > max ? tooMuch : ''
}

/** Whether a typed text is a number without a sign, or empty. */
export const isAmount = (text: string) => /^(\d+\.?\d*|\.\d+)?$/.test(text)

/** True when both bounds are filled and the lower one is above the upper one. */
export const crossed = (low: string | number, high: string | number) =>
  parseFloat(String(low)) > parseFloat(String(high))
