import { fetchPicture, pictureName } from './pictures'
import { isNative, shellService } from './platform'

/** Hands a picture to the app that the user chooses; false where there is no sharing or no picture. */
export async function sharePicture(url: string, title: string) {
  if (isNative) {
    const { service } = await shellService<{ picture(options: { url: string; title: string }): Promise<void> }>('Share')
    return service.picture({ url, title }).then(
      () => true,
      () => false,
    )
  }
  const picture = await fetchPicture(url)
  if (!picture) return false
  const shared = { title, files: [new File([picture], pictureName(picture), { type: picture.type })] }
  if (!navigator.canShare?.(shared)) return false
  return navigator.share(shared).then(
    () => true,
    (reason: DOMException) => reason.name === 'AbortError',
  ) // closed by the user
}
