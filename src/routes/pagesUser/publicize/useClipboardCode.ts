import type { Ref } from 'vue'
import { readClipboard } from '@/kit/device/clipboard'
import { onShow } from '@/kit/pages'

/** The code in a text that has the key word: the first behind that word, or else the first of all. */
export function codeIn(text: string, word: string, length: number) {
  const place = text.indexOf(word)
  if (place < 0) return undefined
  const run = new RegExp(`[A-Z0-9]{${length}}`)
  return (run.exec(text.slice(place)) ?? run.exec(text))?.[0]
}

/**
 * Fills a field with the code on the clipboard whenever the page is shown. A code is taken only once, so that it
 * doesn't replace what was typed or scanned since, and never over the text that the page opens with.
 */
export function useClipboardCode(field: Ref<string>, word: string, length: number) {
  let found: string | undefined
  let shows = 0
  onShow(async () => {
    const isFirst = !shows++
    const code = codeIn(await readClipboard(), word, length)
    if (!code || code === found) return
    found = code
    if (!isFirst || !field.value) field.value = code
  })
}
