import { FileOpener } from '@capacitor-community/file-opener'
import { FileTransfer } from '@capacitor/file-transfer'
import { Directory, Filesystem } from '@capacitor/filesystem'
import { succeeds } from './outcome'

/** All that the app fetches or makes lies in this one folder. */
const folder = { directory: Directory.Cache, path: 'veqora' }

let made = 0

const lettersOf = (extension: string) => extension.replaceAll(/[^a-z\d]/gi, '')

/** A place for a new file. Its name is the app's own: of `extension` only letters and digits enter it. */
const newFile = (extension: string) => ({
  ...folder,
  path: `${folder.path}/${Date.now()}-${++made}.${lettersOf(extension)}`,
})

/** The address of a new file with a content in base64. */
export const writeFile = async (data: string, extension: string) =>
  (await Filesystem.writeFile({ ...newFile(extension), data, recursive: true })).uri

async function download(url: string, extension: string, progress = false) {
  await Filesystem.mkdir(folder).catch(() => {}) // It rejects when the folder is there.
  const { uri } = await Filesystem.getUri(newFile(extension))
  await FileTransfer.downloadFile({ url, path: uri, progress })
  return uri
}

/** Android would install a document that is an app: only the update may be one. */
export const openDocument = async (url: string, extension: string) =>
  lettersOf(extension).toLowerCase() !== 'apk' &&
  succeeds(download(url, extension).then(filePath => FileOpener.open({ filePath })))

let update: { apply: () => Promise<void> } | undefined

/** The package that this run has fetched. */
export const readyUpdate = () => update

/** Fetches a package for Android's installer. A download can't be stopped; one that was called off opens nothing. */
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

/** Before the first file there is no folder, and the plugin rejects. */
export const cacheSize = () =>
  Filesystem.readdir(folder).then(
    ({ files }) => files.reduce((sum, { size }) => sum + size, 0),
    () => 0,
  )

export async function clearCache() {
  update = undefined
  await Filesystem.rmdir({ ...folder, recursive: true }).catch(() => {})
}
