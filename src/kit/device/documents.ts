import { openBrowser } from './browser'
import { isNative, shellService } from './platform'

interface DocumentService {
  /** Fetches the file and shows it; rejects when either fails. */
  open(options: { url: string; type: string }): Promise<void>
}

/** Shows a file from the web, `type` being its extension; false when it can't be fetched or shown. */
export async function openDocument(url: string, type: string) {
  if (isNative) {
    const { service } = await shellService<DocumentService>('Documents')
    return service.open({ url, type }).then(
      () => true,
      () => false,
    )
  }
  const file = await fetch(url).catch(() => undefined)
  void file?.body?.cancel()
  // From its own address: a copy of ours could run as a part of the app.
  if (file?.status === 200) openBrowser(url)
  return file?.status === 200
}
