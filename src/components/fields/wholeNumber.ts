/**
 * Cleans a pasted mobile number: "+86 138-0000-0001" becomes "13800000001". Otherwise the field's `maxlength` would cut
 * the pasted text off. Returns undefined if the input isn't a whole mobile number, for example if the user types a
 * single digit.
 */
export function wholeNumber(input: InputEvent) {
  // An event that can't be cancelled comes from an input method (IME) while the user types. Its `data` repeats all
  // digits typed so far, which could look like a pasted number.
  if (!input.cancelable) return
  const [, number] = /^(?:(?:\+|00)?86)?(1\d{10})$/.exec(input.data?.replace(/[\s\p{Pd}\p{Cf}]/gu, '') ?? '') ?? []
  if (number) input.preventDefault()
  return number
}
