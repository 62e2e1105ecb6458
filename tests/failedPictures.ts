import { mkdir, writeFile } from 'node:fs/promises'
import { dirname } from 'node:path'
import { setTimeout } from 'node:timers/promises'
import type { TestContext } from 'vitest'

/** What Playwright's `Page` and the browser of the WebKit tests have in common. */
interface Screen {
  url(): string | Promise<string>
  screenshot(): Promise<Uint8Array>
}

/** Waits for five seconds at most, as a page that has crashed or hangs may never answer. */
const soon = <Value>(answer: Value | Promise<Value>) =>
  Promise.race([
    answer,
    setTimeout(5000, undefined, { ref: false }).then(() => {
      throw new Error('it gives no answer')
    }),
  ])

export type Photo = Awaited<ReturnType<typeof photograph>>

/** Takes a screenshot of a simulated phone. If that fails, `picture` is the error. */
export async function photograph(phone: Screen) {
  const address = await soon(phone.url()).catch(() => 'a phone')
  const picture = await soon(phone.screenshot()).catch((error: Error) => error)
  return { address, picture }
}

export const picturePath = (folder: string, name: string) => `${folder}/${name.replace(/[^\p{L}\d]+/gu, '-')}.png`

/**
 * Saves a picture, and the page's address in a text file beside it. Returns a line for the test's message, which names
 * the file or says why there is none.
 */
export async function savePicture({ address, picture }: Photo, path: string) {
  try {
    await mkdir(dirname(path), { recursive: true })
    await writeFile(path.replace(/png$/, 'txt'), address)
    if (picture instanceof Error) throw picture
    await writeFile(path, picture)
    return `${path} shows ${address}`
  } catch (error) {
    return `No picture of ${address}: ${(error as Error).message.split('\n')[0]}`
  }
}

/** If the test has failed, saves a picture of each phone in `.failed/` and names the files in the test's message. */
export async function keepPictures({ task }: TestContext, phones: Screen[]) {
  const { state, errors } = task.result!
  if (state !== 'fail') return
  const error = errors!.at(-1)!
  const pathTo = (index: number) => picturePath('.failed', task.fullTestName + (index ? ` phone ${index + 1}` : ''))
  const lines = await Promise.all(
    phones.map(async (phone, index) => savePicture(await photograph(phone), pathTo(index))),
  )
  error.message = [error.message, ...lines].join('\n')
}
