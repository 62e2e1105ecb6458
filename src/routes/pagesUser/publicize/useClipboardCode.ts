import type { Ref } from 'vue'
import { readClipboard } from '@/kit/device/clipboard'
import { onShow } from '@/kit/pages'

/** Finds a code in a text that contains `word`: the first code after that word, or else the first one in the text. */
export function codeIn(text: string, word: string, length: number) {
  const index = text.indexOf(word)
  if (index < 0) return undefined
  const run = new RegExp(`[A-Z0-9]{${length}}`)
  return (run.exec(text.slice(index)) ?? run.exec(text))?.[0]
}

/**
 * Puts a code from the clipboard into a field, whenever the page is shown. Each code is used only once, so that it
 * doesn't replace what the user types or scans later. If the field has a text when the page opens, the code that is
 * then in the clipboard isn't used.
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
