import { isNative, shellService } from './platform'

/** Reads one code with the phone's camera; undefined when the user cancels or the camera can't be used. */
export async function scanCode(): Promise<string | undefined> {
  if (isNative) {
    const { service } = await shellService<{ scan(): Promise<{ text: string }> }>('CodeScanner')
    return service.scan().then(
      ({ text }) => text,
      () => undefined,
    )
  }
  const { scanInBrowser } = await import('./browserScanner')
  return scanInBrowser()
}
