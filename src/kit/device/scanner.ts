/** Reads one code with the phone's camera; undefined when the user cancels or the camera can't be used. */
export const scanCode = async () => (await import('./browserScanner')).scanInBrowser()
