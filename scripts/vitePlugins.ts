import type { Plugin, Rolldown } from 'vite'

/** Puts the widgets' own styles into a layer, so that utility classes win over them. The order is told here too: a widget's file may load first. */
export function layeredWidgets(): Plugin {
  return {
    name: 'layered-widgets',
    enforce: 'pre',
    transform(code, id) {
      if (!/\/(vant|leaflet)\/.*\.css$/.test(id)) return undefined
      // The app draws its own icons; the widgets' icon font would weigh more than all their styles.
      const styles = id.includes('/icon/') ? '' : code
      return { code: `@layer theme, base, components, utilities;@layer components{${styles}}`, map: null }
    },
  }
}

/** Writes "ahead.json": the files of each page package, for fetching them while the phone is idle. */
export function packageFiles(): Plugin {
  return {
    name: 'package-files',
    generateBundle(_, bundle) {
      const chunks = Object.values(bundle).filter(file => file.type === 'chunk')
      const byName = new Map(chunks.map(chunk => [chunk.fileName, chunk]))
      const started = withImports(
        chunks.filter(chunk => chunk.isEntry).map(chunk => chunk.fileName),
        byName,
      )
      const packages: Record<string, string[]> = {}
      for (const chunk of chunks) {
        const name = /\/src\/routes\/(\w+)\//.exec(chunk.facadeModuleId ?? '')?.[1]
        if (!name) continue
        const files = withImports([chunk.fileName], byName).filter(file => !started.includes(file))
        packages[name] = [...new Set([...(packages[name] ?? []), ...files])]
      }
      this.emitFile({ type: 'asset', fileName: 'ahead.json', source: JSON.stringify(packages) })
    },
  }
}

/** The files with everything that they import, styles too. */
function withImports(names: string[], chunks: Map<string, Rolldown.OutputChunk>) {
  const files = new Set(names)
  for (const name of files) {
    const chunk = chunks.get(name)
    for (const file of [...(chunk?.imports ?? []), ...(chunk?.viteMetadata?.importedCss ?? [])]) files.add(file)
  }
  return [...files]
}
