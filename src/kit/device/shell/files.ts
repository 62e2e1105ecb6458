import { FileOpener } from '@capacitor-community/file-opener'
import { FileTransfer } from '@capacitor/file-transfer'
import { Directory, Filesystem } from '@capacitor/filesystem'
import { succeeds } from './outcome'

/** All files that the app downloads or creates are in this folder. `clearCache` deletes the folder. */
const folder = { directory: Directory.Cache, path: 'veqora' }

let made = 0

const lettersOf = (extension: string) => extension.replaceAll(/[^a-z\d]/gi, '')

/**
 * The path of a new file. A server may have sent `extension`: only its letters and digits are used, so that the server
 * can't choose another folder.
 */
const newFile = (extension: string) => ({
  ...folder,
  path: `${folder.path}/${Date.now()}-${++made}.${lettersOf(extension)}`,
})

/** Creates a file from base64 `data` and gives the file's address. */
export const writeFile = async (data: string, extension: string) =>
  (await Filesystem.writeFile({ ...newFile(extension), data, recursive: true })).uri

async function download(url: string, extension: string, progress = false) {
  await Filesystem.mkdir(folder).catch(() => {}) // rejects when the folder exists
  const { uri } = await Filesystem.getUri(newFile(extension))
  await FileTransfer.downloadFile({ url, path: uri, progress })
  return uri
}

/**
 * Opens a document in another app. An .apk file is refused: Android would offer to install it, and only `installUpdate`
 * may do that.
 */
export const openDocument = async (url: string, extension: string) =>
  lettersOf(extension).toLowerCase() !== 'apk' &&
  succeeds(download(url, extension).then(filePath => FileOpener.open({ filePath })))

let update: { apply: () => Promise<void> } | undefined

/** The update that was downloaded since the app started. */
export const readyUpdate = () => update

/** Downloads an update and opens Android's installer. After an abort, the download goes on, but no installer opens. */
export async function installUpdate(url: string, onProgress: (part: number) => void, signal?: AbortSignal) {
  const listener = await FileTransfer.addListener('progress', status => {
    if (status.url === url && status.contentLength > 0 && !signal?.aborted)
      onProgress(Math.min(1, status.bytes / status.contentLength))
  })
  const filePath = await download(url, 'apk', true).finally(() => listener.remove())
  update = { apply: () => FileOpener.open({ filePath, contentType: 'application/vnd.android.package-archive' }) }
  signal?.throwIfAborted()
  await update.apply()
}

/** `readdir` rejects while the folder doesn't exist: then nothing is cached. */
export const cacheSize = () =>
  Filesystem.readdir(folder).then(
    ({ files }) => files.reduce((sum, { size }) => sum + size, 0),
    () => 0,
  )

export async function clearCache() {
  update = undefined
  await Filesystem.rmdir({ ...folder, recursive: true }).catch(() => {})
}
