import { createReadStream, existsSync, readFileSync, readdirSync, writeFileSync } from 'node:fs'
import { readFile, writeFile } from 'node:fs/promises'
import { basename, extname, join } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress } from 'node:zlib'
import { normalizePath, type Plugin, type ResolvedConfig } from 'vite'

/** Imports each widget from its own folder, so that the build can tell who needs which. */
export function vantWidgets(tag: string) {
  if (!/^Van[A-Z]/.test(tag)) return undefined
  const name = tag.slice(3)
  const from = `vant/es/${name.replace(/\B[A-Z]/g, '-$&').toLowerCase()}`
  return { name, from, sideEffects: `${from}/style/index` }
}

/** The files in `src` whose tags every template may use. */
function widgetFiles() {
  const names = readdirSync('src/components', { recursive: true, encoding: 'utf8' })
  const files = names.filter(name => name.endsWith('.vue')).map(name => `components/${normalizePath(name)}`)
  const widgets = new Map<string, string>()
  for (const file of ['kit/BackArrow.vue', 'kit/TitleBar.vue', ...files]) {
    const tag = basename(file, '.vue').replace(/(?:^|-)(.)/g, (_, letter) => letter.toUpperCase())
    if (widgets.has(tag)) throw new Error(`<${tag}> is both ${widgets.get(tag)} and ${file}`)
    widgets.set(tag, file)
  }
  return widgets
}

/** In place of the plugin's own search, which fails where the project's folder has brackets in its name. */
export function ownWidgets() {
  let widgets = new Map<string, string>()
  return (tag: string) => {
    // The first time, and when a file was added or moved since.
    if (!existsSync(`src/${widgets.get(tag)}`)) widgets = widgetFiles()
    return widgets.has(tag) ? `@/${widgets.get(tag)}` : undefined
  }
}

/** Tells the type check which tags these files are. Only their names count, so every build writes the same. */
export const componentTypes = (): Plugin => ({
  name: 'component-types',
  apply: 'build',
  buildStart() {
    const lines = Array.from(widgetFiles(), ([tag, file]) => `    ${tag}: (typeof import('./${file}'))['default']\n`)
    const types = `// Written by the build
declare module 'vue' {
  export interface GlobalComponents {
${lines.sort().join('')}  }
}

export {}
`
    const path = 'src/components.d.ts'
    if (!existsSync(path) || readFileSync(path, 'utf8') !== types) writeFileSync(path, types)
  },
})

/** Puts the widgets' styles into layers: what all of them share gives way to each one's own, and both to utility classes. */
export function layeredWidgets(): Plugin {
  return {
    name: 'layered-widgets',
    enforce: 'pre',
    transform(code, id) {
      if (!/node_modules\/(vant|leaflet)\/.*\.css$/.test(id)) return undefined
      // The app draws its own icons; the widgets' icon font would weigh more than all their styles.
      const styles = id.includes('/icon/') ? '' : code
      const layer = id.endsWith('/style/base.css') ? 'base' : 'components'
      return { code: `@layer ${layer}{${styles}}`, map: null }
    },
  }
}

/** In the head the app's styles would hold back all painting; behind the wait of `index.html` only the app waits for them. */
export const waitFirst = (): Plugin => ({
  name: 'wait-first',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler(html) {
      const styles = html.match(/ *<link rel="stylesheet".*?>\n/g) ?? []
      return styles.reduce((page, link) => page.replace(link, '').replace(/(?= *<\/body>)/, link), html)
    },
  },
})

/** Where the address of a request lies in the build, which it can't leave. */
const fileAt = (address: string, { build }: ResolvedConfig) => join(build.outDir, join('/', address))

/** A file with a hash in its name never changes; a picture may, so it is kept for a day. */
export function keptFiles(): Plugin {
  const rules: Record<string, string> = { assets: 'max-age=31536000, immutable', static: 'max-age=86400' }
  return {
    name: 'kept-files',
    configurePreviewServer({ middlewares, config }) {
      middlewares.use(({ url = '' }, response, next) => {
        const rule = rules[/^\/(assets|static)\//.exec(url)?.[1] ?? '']
        if (rule && existsSync(fileAt(url, config))) {
          response.setHeader('Cache-Control', rule)
          // With "Vary: Origin" an import wouldn't find the copy that was fetched ahead.
          for (const header of ['Vary', 'Access-Control-Allow-Origin']) response.removeHeader(header)
        }
        next()
      })
    },
  }
}

const textTypes: Record<string, string> = {
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.svg': 'image/svg+xml',
  '.json': 'application/json',
}

/** A release brings its text files compressed as well, better than a server could while a phone waits. */
export function compressedFiles(): Plugin {
  return {
    name: 'compressed-files',
    apply: (_, { mode, isPreview }) => isPreview || (mode === 'production' && process.env.VITE_FOR_PHONES !== 'yes'),
    writeBundle: {
      order: 'post',
      sequential: true,
      async handler({ dir }) {
        const files = readdirSync(dir!, { recursive: true }).map(name => join(dir!, String(name)))
        const compress = async (file: string) =>
          writeFile(`${file}.br`, await promisify(brotliCompress)(await readFile(file)))
        await Promise.all(files.filter(file => textTypes[extname(file)]).map(compress))
      },
    },
    configurePreviewServer({ middlewares, config }) {
      middlewares.use(({ url = '', headers }, response, next) => {
        const type = textTypes[extname(url)]
        const file = fileAt(`${url}.br`, config)
        if (!type || !/\bbr\b/.test(String(headers['accept-encoding'])) || !existsSync(file)) return next()
        response.setHeader('Content-Type', type)
        response.setHeader('Content-Encoding', 'br')
        response.setHeader('Vary', 'Accept-Encoding')
        createReadStream(file).pipe(response)
      })
    },
  }
}

/** `npm run dev` opens as the sample account: each edit of the sample's code ends the sessions that it gave. */
export function signedIn(): Plugin {
  return {
    name: 'signed-in',
    apply: (_, { command, isPreview }) =>
      command === 'serve' && !isPreview && !process.env.VITE_API_BASE && !process.env.SIGNED_OUT,
    transformIndexHtml: () => [
      { tag: 'script', children: `localStorage.token ??= '"sample"'`, injectTo: 'head-prepend' },
    ],
  }
}
