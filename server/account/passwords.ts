import { constants, createPrivateKey, privateDecrypt } from 'node:crypto'

/** The private RSA key that belongs to `samplePasswordKey`. It was made for the sample and protects nothing else. */
const privateHalf =
  'MIICdgIBADANBgkqhkiG9w0BAQEFAASCAmAwggJcAgEAAoGBAOaNwb6E1lb9cYAaEHMGlkR+g0Zz51EfIz/BZi+SC2QAxrPLx37SgUe4w8rKxL2kL/fwyTGP' +
  '3H03w+hUGr4G3EsyOvxiSi9ebQs7uFJTIKyHFDbzTfRBiI31IjnQMJ/PtarQYiRhMxcDUQ2iBVY8Bv+BS3nF6w3Nlw94OtVrcbpvAgMBAAECgYAahYYbF4bc' +
  'nO0YkmcABGr22CLb0Ot0LoPMir/piwBacahp+HAri6WpjXygcHDva9rEx+MtG2J+2RJlQH+PCpT+rZCy6s02hMFJeuU9vHyECSVldGEbLwEANAKW9YQtL0jR' +
  'REWPvhi+mTpR+4RH/X1HUuX6UrYxIvKmg7716GrkIQJBAPilcv1qa+7NgZGrxtzI6bnnlDCIp8GIKhnCp+RA1d6xJXTAHv5fUBia3utnAyVZ2Jx37r/y/QYs' +
  '0soOYneJbFECQQDtX1NIr3//vgXfM2dgIGTJY/cD4Xa9DKzlxWhJe6IG0V0DqCH9Pv0lj7x9BNKjUO6FBipB0Tli8bVzeu9S0sq/AkEAw5pET588sWvxlgsw' +
  'MdfMJndLWLLoZZMcq486TJHErZ9l++Z3e1y3weNzonQzQVrg0JZ4t4AMFKOGX3XZeHgfQQJAISBehRRI7q3cL+wCjz22EwzqWhZK9dMhBefox+iDEiSBsJL0' +
  'O11hAq7uhRv5MWWIA/R6TTkfoxlMU1NittJIDQJACR8cQBekSi1yZTp2FFG2IJx/hYr8vXuRPKnfbqm7RQKWliWkxAiBOUJz0yysK3sVGFj1vClxksuSYA+B' +
  'fdQutQ=='

const key = createPrivateKey({ key: Buffer.from(privateHalf, 'base64'), format: 'der', type: 'pkcs8' })

/** Decrypts a password that the app has sent. Undefined if the password was encrypted with another key. */
export function decrypt(encrypted: unknown) {
  const bytes = Buffer.from(String(encrypted), 'base64')
  if (bytes.length !== 128) return
  // Node 20 no longer removes PKCS#1 v1.5 padding, which is 0, 2, random bytes other than 0, and a 0 before the text.
  const padded = privateDecrypt({ key, padding: constants.RSA_NO_PADDING }, bytes)
  const end = padded.indexOf(0, 2)
  if (padded[0] === 0 && padded[1] === 2 && end >= 10) return padded.subarray(end + 1).toString()
}
