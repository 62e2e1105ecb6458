import { md5 } from 'js-md5'
import { signingKey } from '@/config/settings'

const alphabet = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789'

function nonce() {
  let text = ''
  while (text.length < 12) {
    const [byte] = crypto.getRandomValues(new Uint8Array(1))
    // Only bytes below 248, a multiple of 62, are used. With all 256 values, the first characters of `alphabet` would
    // come more often than the others.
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
