/**
 * The mobile number in a text that is pasted or filled in at once, such as "+86 138-0000-0001". Without this, the
 * field's `maxlength` would cut the number off.
 */
export function wholeNumber(input: InputEvent) {
  // While a keyboard composes, each event repeats all digits so far and can't be cancelled.
  if (!input.cancelable) return
  const [, number] = /^(?:(?:\+|00)?86)?(1\d{10})$/.exec(input.data?.replace(/[\s\p{Pd}\p{Cf}]/gu, '') ?? '') ?? []
  if (number) input.preventDefault()
  return number
}
