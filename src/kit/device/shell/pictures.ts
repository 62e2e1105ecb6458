import { Media } from '@capacitor-community/media'
import { Share, type ShareOptions } from '@capacitor/share'
import { writeFile } from './files'
import { isIphone, succeeds } from './outcome'

const ALBUM = 'Veqora'

/** On Android, an app may make its own album without asking. An iPhone would first ask for access to all pictures. */
async function ownAlbum() {
  if (isIphone) return undefined
  await Media.createAlbum({ name: ALBUM }).catch(() => {}) // rejects when the album exists
  return `${(await Media.getAlbumsPath()).path}/${ALBUM}`
}

export const savePicture = (dataUrl: string) =>
  succeeds(ownAlbum().then(albumIdentifier => Media.savePhoto({ path: dataUrl, albumIdentifier })))

/** It isn't a failure if the user closes the share sheet. */
const showSheet = (shared: ShareOptions) =>
  Share.share(shared).catch((reason: Error) => {
    if (reason.message !== 'Share canceled') throw reason
  })

export const shareLink = (title: string, url: string, text?: string) => succeeds(showSheet({ title, text, url }))

export const sharePicture = (dataUrl: string, extension: string, title: string, url?: string) =>
  succeeds(writeFile(dataUrl.split(',')[1], extension).then(file => showSheet({ title, url, files: [file] })))
