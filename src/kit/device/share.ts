import { copyText } from './clipboard'
import { fetchPicture, pictureName } from './pictures'
import { isNative, shellService } from './platform'

/** Hands a picture, maybe with a link, to the app that the user chooses; false where there is no sharing or no picture. */
export async function sharePicture(url: string, title: string, link?: string) {
  if (isNative) {
    const { service } = await shellService<{
      picture(options: { url: string; title: string; link?: string }): Promise<void>
    }>('Share')
    return service.picture({ url, title, link }).then(
      () => true,
      () => false,
    )
  }
  const picture = await fetchPicture(url)
  if (!picture) return false
  const shared = { title, url: link, files: [new File([picture], pictureName(picture), { type: picture.type })] }
  if (!navigator.canShare?.(shared)) return false
  return navigator.share(shared).then(
    () => true,
    (reason: DOMException) => reason.name === 'AbortError',
  ) // closed by the user
}

export interface SharedLink {
  url: string
  title: string
  summary?: string
  picture?: string
}

/** Hands a link to a WeChat chat. A browser offers its own share sheet, which takes no picture, or else copies it. */
export async function shareLink({ url, title, summary }: SharedLink): Promise<'shared' | 'copied' | 'failed'> {
  const address = new URL(url, location.href).href
  if (!navigator.share) return (await copyText(address)) ? 'copied' : 'failed'
  return navigator.share({ url: address, title, text: summary }).then(
    () => 'shared',
    () => 'failed',
  )
}
