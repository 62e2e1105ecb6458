import { cpSync, readdirSync, readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'
import type { Plugin } from 'vite'

const manifest = createRequire(import.meta.url).resolve('pdfjs-dist/package.json')
const library = dirname(manifest)

/** With the version in its name, the folder may be kept for good. */
const folder = `/assets/pdf-${JSON.parse(readFileSync(manifest, 'utf8')).version}/`

/** Where each file lies in the library, by its name in the app. The build for older phones is taken. */
const files = new Map([
  ['pdf.js', 'legacy/build/pdf.min.mjs'],
  ['worker.js', 'legacy/build/pdf.worker.min.mjs'],
  ['LICENSE', 'LICENSE'],
  ...['cmaps', 'standard_fonts', 'wasm'].flatMap(part =>
    readdirSync(join(library, part)).map(name => [`${part}/${name}`, `${part}/${name}`] as const),
  ),
])

/** Copies the PDF reader's library into the build, with its worker, character maps, fonts and decoders. */
export function pdfFiles(): Plugin {
  return {
    name: 'pdf-files',
    config: () => ({ define: { 'import.meta.env.PDF_FOLDER': JSON.stringify(folder) } }),
    writeBundle({ dir }) {
      for (const [name, source] of files) cpSync(join(library, source), join(dir!, folder, name))
    },
    configureServer({ middlewares }) {
      middlewares.use(folder, ({ url = '' }, response, next) => {
        const name = url.slice(1).split('?')[0]
        const source = files.get(name)
        if (!source) return next()
        if (name.endsWith('.js')) response.setHeader('Content-Type', 'text/javascript')
        response.end(readFileSync(join(library, source)))
      })
    },
  }
}
