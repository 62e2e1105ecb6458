import { passwordPublicKey } from '@/config/settings'
import { showToast } from '@/kit/dialogs'

const bytesOf = (base64: string) => Uint8Array.from(atob(base64), character => character.charCodeAt(0))
const numberOf = (bytes: Uint8Array) =>
  BigInt(`0x${Array.from(bytes, byte => byte.toString(16).padStart(2, '0')).join('')}`)

function power(base: bigint, exponent: bigint, modulus: bigint) {
  let result = 1n
  for (; exponent; exponent >>= 1n, base = (base * base) % modulus)
    if (exponent & 1n) result = (result * base) % modulus
  return result
}

/** RSA with PKCS#1 v1.5 padding, which browsers don't offer. Takes a key of 1024 bits. */
export function encrypt(text: Uint8Array, key: string) {
  const bytes = bytesOf(key)
  const [modulus, exponent] = [bytes.subarray(29, 157), bytes.subarray(159)]
  if (!exponent.length || bytes[28] !== 0) throw new Error('The password key is no RSA key of 1024 bits')
  // The block to encrypt: the bytes 0 and 2, at least eight random bytes other than 0, another 0, then the text.
  const block = crypto.getRandomValues(new Uint8Array(128)).map(byte => byte || 1)
  block.set([0, 2])
  block.set([0, ...text], 127 - text.length)
  const cipher = power(numberOf(block), numberOf(exponent), numberOf(modulus))
  return btoa(
    String.fromCharCode(
      ...cipher
        .toString(16)
        .padStart(256, '0')
        .match(/../g)!
        .map(pair => parseInt(pair, 16)),
    ),
  )
}

/** The encrypted password, as requests send it. Undefined if it can't be encrypted; a toast then tells the user. */
export function encryptPassword(password: string) {
  const text = new TextEncoder().encode(password)
  if (text.length > 117) {
    showToast('请输入8-18位密码')
    return undefined
  }
  try {
    return encrypt(text, passwordPublicKey)
  } catch (error) {
    console.error('The password key is unusable', error)
    showToast('密码加密失败，请稍后重试')
    return undefined
  }
}
