import { md5 } from 'js-md5'
import { signingKey } from '@/config/settings'

const alphabet = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789'

function nonce() {
  let text = ''
  while (text.length < 12) {
    const [byte] = crypto.getRandomValues(new Uint8Array(1))
    // 248 is the last multiple of 62. Bytes from there on would make the first characters likelier than the others.
    if (byte < 248) text += alphabet[byte % 62]
  }
  return text
}

/** The signature of a request address: time, nonce and digest. */
export function getYDToken(url: string) {
  const seconds = Math.floor(Date.now() / 1000)
  const random = nonce()
  return `${seconds}|${random}|${md5(`${seconds}${random}${signingKey}${url}`)}`
}
