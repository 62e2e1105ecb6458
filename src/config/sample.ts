/** What the app and the sample API share. The keys of the real API come from the build's environment. */
export const sampleSigningKeys = {
  debug: '205641e7ae4b1b37a0c81aa1b85438dc',
  release: '15746201da89670352b0caec874be4d1',
}
