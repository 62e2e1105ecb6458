/**
 * The user pastes "+86 138-0000-0001" into a field for a mobile number. This function returns "13800000001" and cancels
 * the input, because the field's `maxlength` would cut the pasted text off. It returns undefined for any other text.
 */
export function wholeNumber(input: InputEvent) {
  // While the user is composing, each event repeats all digits typed so far, and can't be cancelled.
  if (!input.cancelable) return
  const [, number] = /^(?:(?:\+|00)?86)?(1\d{10})$/.exec(input.data?.replace(/[\s\p{Pd}\p{Cf}]/gu, '') ?? '') ?? []
  if (number) input.preventDefault()
  return number
}
