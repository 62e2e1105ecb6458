import { AppConfiguration } from '@/config/app'
import { saveFile } from './files'
import { shell } from './platform'

export async function fetchPicture(
  url: string,
  signal = AbortSignal.timeout(AppConfiguration.networkTimeout.downloadFile),
) {
  const picture = await fetch(url, { signal })
    .then(answer => (answer.ok ? answer.blob() : undefined))
    .catch(() => undefined)
  return picture?.type.startsWith('image/') ? picture : undefined
}

export const extensionOf = (picture: Blob) => picture.type.replace(/^image\/|\+.*$/g, '')
export const pictureName = (picture: Blob) => `${Date.now()}.${extensionOf(picture)}`

const underway = new Map<string, Promise<boolean>>()

/** Calls `run`. If an earlier call with the same `key` is still running, gives the result of that call instead. */
export function doOnce(key: string, run: () => Promise<boolean>) {
  const running = underway.get(key) ?? run().finally(() => underway.delete(key))
  underway.set(key, running)
  return running
}

/** Saves a picture in the phone's photo album. In a browser, saves it as a download. Gives false if that fails. */
export async function putInAlbum(picture: Blob) {
  if (shell) return (await shell).savePicture(await readDataUrl(picture))
  return saveFile(picture, pictureName(picture))
}

export const savePicture = (url: string) =>
  doOnce(`save ${url}`, async () => {
    const picture = await fetchPicture(url)
    return Boolean(picture && (await putInAlbum(picture)))
  })

export const readDataUrl = (picture: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(reader.result as string)
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(picture)
  })

let kept = ''

/** Gives a picture a `blob:` address. The next call revokes this address, which frees the picture's memory. */
export function keepPicture(picture: Blob) {
  URL.revokeObjectURL(kept)
  kept = URL.createObjectURL(picture)
  return kept
}
