// The device services as the phone apps provide them. Only this folder calls Capacitor's plugins.
export * from './askAndroid'
export * from './files'
export * from './life'
export * from './permissions'
export * from './pictures'
