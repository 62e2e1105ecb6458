/**
 * The keys with which requests to the sample API are signed. The keys for a real API come from environment variables.
 */
export const sampleSigningKeys = {
  debug: '205641e7ae4b1b37a0c81aa1b85438dc',
  release: '15746201da89670352b0caec874be4d1',
}

/** The public RSA key for passwords (SubjectPublicKeyInfo, base64). The sample API has the private key. */
export const samplePasswordKey =
  'MIGfMA0GCSqGSIb3DQEBAQUAA4GNADCBiQKBgQDmjcG+hNZW/XGAGhBzBpZEfoNGc+dRHyM/wWYvkgtkAMazy8d+0oFHuMPKysS9pC/38Mkxj9x9N8PoVBq+BtxLMjr8YkovXm0LO7hSUyCshxQ28030QYiN9SI50DCfz7Wq0GIkYTMXA1ENogVWPAb/gUt5xesNzZcPeDrVa3G6bwIDAQAB'

/** The document ids of the privacy policy and the user agreement. */
export const sampleAgreements = { privacy: '364137808364290048', user: '364137822557814784' }

/** The ids of the texts "关于我们" and "免责声明". They are strings, because a number can't hold 18 digits exactly. */
export const aboutDocumentId = '364137836877168640'
export const disclaimerId = '514440605772259328'

/** The key that the sample API expects in requests for its place search. */
export const samplePlaceKey = '5d1c0a7be3f94a6c8b20e7d41f6a9c35'

export const sampleService = { phone: '400-000-0100', email: 'service@example.com' }

export const sampleWechatAppId = 'wx0000000000000000'

/**
 * In a browser, users can't sign in through their mobile carrier or with Apple. For testing, the app sends one of
 * these tokens instead. Each token is named after the answer that the sample API gives to it.
 */
export const sampleCarrierTokens = {
  accepted: 'carrier-accepted',
  refused: 'carrier-refused',
  expired: 'carrier-expired',
}
export const sampleAppleTokens = { known: 'apple-known', new: 'apple-new', refused: 'apple-refused' }
