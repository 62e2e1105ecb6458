import { md5 } from 'js-md5'
import { sampleSigningKeys } from '../src/config/sample.ts'

const keys = Object.values(sampleSigningKeys)

/**
 * Whether a request is signed correctly. The signature `header` must be made for this address, with one of the keys.
 */
export function isSigned(address: string, header = '') {
  const [, seconds, nonce, digest] = /^(\d+)\|([A-Za-z0-9]{12})\|([0-9a-f]{32})$/.exec(header) ?? []
  // The app may have signed an https address, but a proxy in front of this server passes the request on by http.
  const addresses = [address, address.replace(/^http:/, 'https:')]
  return keys.some(key => addresses.some(url => md5(seconds + nonce + key + url) === digest))
}
