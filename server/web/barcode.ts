import JsBarcode from 'jsbarcode'

/** An EAN-13 barcode with its digits, as SVG. Undefined if the digits are no valid EAN-13 number. */
export function barcode(digits: string) {
  if (!/^\d{13}$/.test(digits)) return undefined
  const drawn: { encodings?: { data: string }[] } = {}
  JsBarcode(drawn, digits, { format: 'EAN13', flat: true, valid: () => {} })
  const modules = drawn.encodings?.map(({ data }) => data).join('')
  if (!modules) return undefined
  const bars = [...modules.matchAll(/1+/g)].map(
    ({ 0: bar, index }) => `M${10 + index} 4h${bar.length}v44h-${bar.length}z`,
  )
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 115 62"><path d="M0 0h115v62H0z" fill="#fff"/><path d="${bars.join('')}"/><text x="10" y="58" font-family="monospace" font-size="9" textLength="95">${digits}</text></svg>`
}
