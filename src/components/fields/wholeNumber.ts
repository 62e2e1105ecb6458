/**
 * The mobile number that is put into a field whole, as contacts write it: "+86 138-0000-0001". As it stands, the
 * field's `maxlength` would cut it off.
 */
export function wholeNumber(input: InputEvent) {
  // A keyboard that composes tells all digits again with each one, and they go in anyway.
  if (!input.cancelable) return
  const [, number] = /^(?:(?:\+|00)?86)?(1\d{10})$/.exec(input.data?.replace(/[\s\p{Pd}\p{Cf}]/gu, '') ?? '') ?? []
  if (number) input.preventDefault()
  return number
}
