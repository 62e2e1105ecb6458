// The shells' side of the device services: every call of a plugin stands in this folder.
export * from './askAndroid'
export * from './files'
export * from './life'
export * from './permissions'
export * from './pictures'
