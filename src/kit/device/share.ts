import { copyText } from './clipboard'
import { doOnce, extensionOf, fetchPicture, pictureName, readDataUrl } from './pictures'
import { shell } from './platform'

/**
 * Opens the share sheet with a picture and, if given, a link. Gives false if the device can't share or the picture
 * can't be loaded.
 */
export const sharePicture = (url: string, title: string, link?: string) =>
  doOnce(`share ${url}`, () => share(url, title, link))

async function share(url: string, title: string, link?: string) {
  const picture = await fetchPicture(url)
  if (!picture) return false
  if (shell) return (await shell).sharePicture(await readDataUrl(picture), extensionOf(picture), title, link)
  const shared = { title, url: link, files: [new File([picture], pictureName(picture), { type: picture.type })] }
  if (!navigator.canShare?.(shared)) return false
  return hasShared(shared)
}

/** Gives false if the browser refuses to share. It isn't a failure if the user closes the share sheet. */
const hasShared = (shared: ShareData) =>
  navigator.share(shared).then(
    () => true,
    (reason: DOMException) => reason.name === 'AbortError',
  )

interface SharedLink {
  url: string
  title: string
  summary?: string
}

/** Opens the share sheet with a link. A browser without a share sheet copies the link instead. */
export async function shareLink({ url, title, summary }: SharedLink): Promise<'shared' | 'copied' | 'failed'> {
  const address = new URL(url, location.href).href
  if (shell) return (await (await shell).shareLink(title, address, summary)) ? 'shared' : 'failed'
  if (!navigator.share) return (await copyText(address)) ? 'copied' : 'failed'
  return (await hasShared({ url: address, title, text: summary })) ? 'shared' : 'failed'
}
