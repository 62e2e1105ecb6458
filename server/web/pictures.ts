import { readdirSync, readFileSync } from 'node:fs'
import { sep } from 'node:path'
import { fileURLToPath } from 'node:url'

const folders = ['../../public/static/', './pictures/'].map(path => fileURLToPath(new URL(path, import.meta.url)))

/** The paths of the PNG files, by name. A request can only name a picture in this map, so it can't read other files. */
const files = new Map(
  folders.flatMap(folder =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' })
      .filter(path => path.endsWith('.png'))
      .map(path => [path.replaceAll(sep, '/'), folder + path]),
  ),
)

export function drawnPicture(name: string) {
  const file = files.get(name)
  return file && new Uint8Array(readFileSync(file))
}
