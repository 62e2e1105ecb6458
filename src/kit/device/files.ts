import { AppConfiguration } from '@/config/app'

/** The browsers inside WeChat, QQ and Weibo silently drop every download. QQ Browser ("MQQBrowser/") takes them. */
const dropsDownloads = () => /MicroMessenger|\bQQ\/|Weibo/i.test(navigator.userAgent)

export function saveFile(file: Blob, name: string) {
  if (dropsDownloads()) return false
  const link = document.createElement('a')
  link.href = URL.createObjectURL(file)
  link.download = name
  link.click()
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
  return true
}

/** Downloads a file and reports the progress, from 0 to 1. Rejects when the download fails, stalls or is aborted. */
export async function download(url: string, onProgress: (part: number) => void, signal?: AbortSignal) {
  signal?.throwIfAborted()
  const stalled = new AbortController()
  signal?.addEventListener('abort', () => stalled.abort())
  const watch = () => setTimeout(() => stalled.abort(), AppConfiguration.networkTimeout.downloadFile)
  let limit = watch()
  try {
    const answer = await fetch(url, { signal: stalled.signal })
    if (!answer.ok) throw new Error(`The download was answered with ${answer.status}`)
    const size = Number(answer.headers.get('Content-Length'))
    const reader = answer.body!.getReader()
    const pieces: BlobPart[] = []
    let arrived = 0
    for (let piece = await reader.read(); !piece.done; piece = await reader.read()) {
      clearTimeout(limit)
      limit = watch()
      pieces.push(piece.value)
      arrived += piece.value.length
      if (size) onProgress(Math.min(1, arrived / size))
    }
    return new Blob(pieces, { type: answer.headers.get('Content-Type') ?? '' })
  } finally {
    clearTimeout(limit)
  }
}
