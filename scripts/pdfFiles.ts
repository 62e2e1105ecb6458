import { createHash } from 'node:crypto'
import { cpSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'
import { parseSync, transformWithOxc, Visitor, type Plugin } from 'vite'

const manifest = createRequire(import.meta.url).resolve('pdfjs-dist/package.json')
const library = dirname(manifest)

const polyfills = readFileSync(new URL('../src/kit/polyfills.ts', import.meta.url), 'utf8')

/**
 * The folder of the files. Its name changes with the library and the polyfills, so browsers may cache the files for
 * ever.
 */
const { version } = JSON.parse(readFileSync(manifest, 'utf8'))
const folder = `/assets/pdf-${version}-${createHash('sha256').update(polyfills).digest('hex').slice(0, 8)}/`

/**
 * The files to copy: each file's name in the app, and its path in the library. The library's folder `legacy` has the
 * code for older browsers.
 */
const files = new Map([
  ['pdf.js', 'legacy/build/pdf.min.mjs'],
  ['worker.js', 'legacy/build/pdf.worker.min.mjs'],
  ['LICENSE', 'LICENSE'],
  ...['cmaps', 'standard_fonts', 'wasm'].flatMap(part =>
    readdirSync(join(library, part)).map(name => [`${part}/${name}`, `${part}/${name}`] as const),
  ),
])

/**
 * Adapts the code of the PDF library to browsers of 2021. They don't know `static {}` blocks in classes, so each block
 * becomes a static field. An older build target would do this too, but it would also make private members slow. The
 * app's polyfills are added, because the library's worker runs without them.
 */
async function forOlderBrowsers(code: string) {
  const blocks: { start: number; end: number }[] = []
  new Visitor({ StaticBlock: block => void blocks.unshift(block) }).visit(parseSync('pdf.js', code).program)
  for (const { start, end } of blocks)
    code = `${code.slice(0, start)}static _=(()=>${code.slice(start + 'static'.length, end)})();${code.slice(end)}`
  return `{${(await transformWithOxc(polyfills, 'polyfills.ts')).code}}${code}`
}

/** Copies the PDF reader's library into the build, with its worker, character maps, fonts and decoders. */
export function pdfFiles(): Plugin {
  return {
    name: 'pdf-files',
    config: () => ({ define: { 'import.meta.env.PDF_FOLDER': JSON.stringify(folder) } }),
    async writeBundle({ dir }) {
      for (const [name, source] of files) cpSync(join(library, source), join(dir!, folder, name))
      for (const name of ['pdf.js', 'worker.js']) {
        const file = join(dir!, folder, name)
        writeFileSync(file, await forOlderBrowsers(readFileSync(file, 'utf8')))
      }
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
