/**
 * Cleans a pasted mobile number: "+86 138-0000-0001" becomes "13800000001". Otherwise the field's `maxlength` would cut
 * the pasted text off. Returns undefined if the input isn't a whole mobile number, for example if the user types a
 * single digit.
 */
export function wholeNumber(input: InputEvent) {
  // While the user is composing, each event repeats all digits typed so far, and can't be cancelled.
  if (!input.cancelable) return
  const [, number] = /^(?:(?:\+|00)?86)?(1\d{10})$/.exec(input.data?.replace(/[\s\p{Pd}\p{Cf}]/gu, '') ?? '') ?? []
  if (number) input.preventDefault()
  return number
}
