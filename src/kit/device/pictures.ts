import { saveFile } from './files'
import { isNative, shellService } from './platform'

/** The picture at an address, undefined when there is none. */
export async function fetchPicture(url: string, signal?: AbortSignal) {
  const picture = await fetch(url, { signal }).then(
    answer => (answer.ok ? answer.blob() : undefined),
    () => undefined,
  )
  return picture?.type.startsWith('image/') ? picture : undefined
}

export const pictureName = (picture: Blob) => `${Date.now()}.${picture.type.replace(/^image\/|\+.*$/g, '')}`

/** Saves a picture to the phone's photo album, in a browser among the downloads; false when that fails. */
export async function savePicture(url: string) {
  if (isNative) {
    const { service } = await shellService<{ save(options: { url: string }): Promise<void> }>('PhotoAlbum')
    return service.save({ url }).then(
      () => true,
      () => false,
    )
  }
  const picture = await fetchPicture(url)
  if (picture) saveFile(picture, pictureName(picture))
  return Boolean(picture)
}

/** A file as an address that holds all of it. */
export const readDataUrl = (picture: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(reader.result as string)
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(picture)
  })

let kept = ''

/** Writes a picture that the app made to a file, which lasts until the next one. Its address, undefined when that fails. */
export async function keepPicture(picture: Blob) {
  if (isNative) {
    const { service } = await shellService<{ write(options: { data: string }): Promise<{ url: string }> }>(
      'PictureFile',
    )
    return readDataUrl(picture)
      .then(data => service.write({ data }))
      .then(
        ({ url }) => url,
        () => undefined,
      )
  }
  URL.revokeObjectURL(kept)
  kept = URL.createObjectURL(picture)
  return kept
}
