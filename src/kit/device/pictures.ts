import { saveFile } from './files'
import { isNative, shellService } from './platform'

/** The picture at an address, undefined when there is none. */
export async function fetchPicture (url: string) {
  const picture = await fetch(url).then(answer => answer.ok ? answer.blob() : undefined, () => undefined)
  return picture?.type.startsWith('image/') ? picture : undefined
}

export const pictureName = (picture: Blob) => `${Date.now()}.${picture.type.replace(/^image\/|\+.*$/g, '')}`

/** Saves a picture to the phone's photo album, in a browser among the downloads; false when that fails. */
export async function savePicture (url: string) {
  if (isNative) {
    const { service } = await shellService<{ save (options: { url: string }): Promise<void> }>('PhotoAlbum')
    return service.save({ url }).then(() => true, () => false)
  }
  const picture = await fetchPicture(url)
  if (picture) saveFile(picture, pictureName(picture))
  return Boolean(picture)
}
