import { createReadStream, existsSync, readFileSync, readdirSync, writeFileSync } from 'node:fs'
import { readFile, writeFile } from 'node:fs/promises'
import { basename, extname, join } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress } from 'node:zlib'
import { normalizePath, type Plugin, type ResolvedConfig } from 'vite'

/**
 * Finds vant's component for a tag such as `<van-popup>`. Each is imported from its own folder, so that a page loads
 * only what it uses.
 */
export function vantWidgets(tag: string) {
  if (!/^Van[A-Z]/.test(tag)) return undefined
  const name = tag.slice(3)
  const from = `vant/es/${name.replace(/\B[A-Z]/g, '-$&').toLowerCase()}`
  return { name, from, sideEffects: `${from}/style/index` }
}

/** The components that templates can use without an import: their tags and files. */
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

/**
 * Finds the app's component for a tag. The search of `unplugin-vue-components` fails if the name of the project's
 * folder has brackets.
 */
export function ownWidgets() {
  let widgets = new Map<string, string>()
  return (tag: string) => {
    // The tag is unknown, or its file is gone. Its component may be new or moved, so all files are listed again.
    if (!existsSync(`src/${widgets.get(tag)}`)) widgets = widgetFiles()
    return widgets.has(tag) ? `@/${widgets.get(tag)}` : undefined
  }
}

/** Writes src/components.d.ts. It tells the type check which components the templates can use without an import. */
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

/** Puts vant's and leaflet's styles into CSS layers, so that the app's utility classes override them. */
export function layeredWidgets(): Plugin {
  return {
    name: 'layered-widgets',
    enforce: 'pre',
    transform(code, id) {
      if (!/node_modules\/(vant|leaflet)\/.*\.css$/.test(id)) return undefined
      // vant's icon font is left out: it is larger than all its styles, and the app has its own icons.
      const styles = id.includes('/icon/') ? '' : code
      const layer = id.endsWith('/style/base.css') ? 'base' : 'components'
      return { code: `@layer ${layer}{${styles}}`, map: null }
    },
  }
}

/**
 * Moves the link to the app's styles from the head to the end of the body. In the head it would keep the browser from
 * showing the start screen until the styles have loaded.
 */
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

/**
 * The file of the build for a requested address. The inner `join` removes "..", so that the path stays in the build's
 * folder.
 */
const fileAt = (address: string, { build }: ResolvedConfig) => join(build.outDir, join('/', address))

/** Sets how long browsers may cache files: for ever if the name has a hash, a day for pictures. */
export function keptFiles(): Plugin {
  const rules: Record<string, string> = { assets: 'max-age=31536000, immutable', static: 'max-age=86400' }
  return {
    name: 'kept-files',
    configurePreviewServer({ middlewares, config }) {
      middlewares.use(({ url = '' }, response, next) => {
        const rule = rules[/^\/(assets|static)\//.exec(url)?.[1] ?? '']
        if (rule && existsSync(fileAt(url, config))) {
          response.setHeader('Cache-Control', rule)
          // With "Vary: Origin", a browser wouldn't use the cached copy of a script that was fetched ahead.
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

/**
 * Adds a compressed copy of each file with one of the `textTypes` to a release. Compressing a file only when a phone
 * requests it would take too long.
 */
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

/**
 * `npm run dev` opens signed in as the sample account. Otherwise each edit of the sample API's code would sign the
 * developer out.
 */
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
