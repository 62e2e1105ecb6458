import { fileURLToPath } from 'node:url'
import { getRequestListener } from '@hono/node-server'
import tailwindcss from '@tailwindcss/vite'
import vue from '@vitejs/plugin-vue'
import compression from 'compression'
import icons from 'unplugin-icons/vite'
import iconTags from 'unplugin-icons/resolver'
import components from 'unplugin-vue-components/vite'
import type { Connect, Plugin, PreviewServer, ViteDevServer } from 'vite'
import { defineConfig } from 'vitest/config'
import { notices } from './scripts/notices.ts'
import { olderEngines } from './scripts/olderEngines.ts'
import { ownKeys } from './scripts/ownKeys.ts'
import { packing } from './scripts/packing/plugin.ts'
import { pdfFiles } from './scripts/pdfFiles.ts'
import {
  componentTypes,
  compressedFiles,
  keptFiles,
  layeredWidgets,
  ownWidgets,
  signedIn,
  vantWidgets,
  waitFirst,
} from './scripts/vitePlugins.ts'
import { api } from './server/api.ts'
import { giveWay, warmUp } from './server/warmUp.ts'

/** Serves the sample API beside the app, on the same port. */
function sampleApi(): Plugin {
  const answer = getRequestListener(api.fetch)
  const mount = ({ middlewares }: ViteDevServer | PreviewServer) => {
    middlewares.use((request, response, next) =>
      /^\/(api|web|maps|version|protocol)[/?]/.test(request.url ?? '') ? void answer(request, response) : next(),
    )
  }
  return {
    name: 'sample-api',
    configureServer: mount,
    configurePreviewServer(server) {
      server.middlewares.use((_request, _response, next) => {
        giveWay()
        next()
      })
      server.middlewares.use(compression() as unknown as Connect.NextHandleFunction)
      mount(server)
      void warmUp()
    },
  }
}

export default defineConfig({
  plugins: [
    // Otherwise Vue turns the addresses of public files into imports, which fail in the unit tests on Windows.
    vue({ template: { transformAssetUrls: { includeAbsolute: false } } }),
    tailwindcss(),
    components({
      dirs: [],
      resolvers: [vantWidgets, iconTags({ prefix: 'i' }), ownWidgets()],
      dts: false,
    }),
    componentTypes(),
    icons({ compiler: 'vue3' }),
    layeredWidgets(),
    packing(),
    waitFirst(),
    keptFiles(),
    compressedFiles(),
    signedIn(),
    pdfFiles(),
    notices(),
    ownKeys(),
    sampleApi(),
  ],
  css: { postcss: { plugins: [olderEngines] } },
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  // The dev server looks for packages in all pages at its start: finding one later reloads the app. vant needs no
  // bundling.
  optimizeDeps: { entries: ['index.html', 'src/**/*.vue'], exclude: ['vant'] },
  server: { watch: { ignored: ['**/phones/{web,android,ios}/**'] } },
  worker: {
    plugins: () => [notices()],
    // Without `comments: false`, a worker's code would refer to a licence file that the build doesn't have.
    rolldownOptions: { checks: { bundlerTimings: false }, output: { comments: false } },
  },
  build: {
    outDir: process.env.BUILD_FOLDER ?? 'dist',
    target: ['chrome88', 'safari15'],
    reportCompressedSize: false,
    rolldownOptions: { checks: { bundlerTimings: false, ineffectiveDynamicImport: false } },
  },
  test: {
    maxWorkers: '75%',
    projects: [
      {
        extends: true,
        test: {
          name: 'unit',
          environment: 'happy-dom',
          // The `localStorage` of newer Nodes would hide that of happy-dom.
          execArgv: 'localStorage' in globalThis ? ['--no-webstorage'] : [],
          include: ['src/**/*.test.ts'],
          testTimeout: 60_000,
          server: { deps: { inline: ['vant'] } }, // its files import styles, which Node can't load
        },
      },
      {
        extends: true,
        test: {
          name: 'server',
          include: ['{server,scripts}/**/*.test.ts'],
          // The sample's data are made once in each worker, not once for each file.
          isolate: false,
          testTimeout: 120_000,
        },
      },
      {
        extends: true,
        test: {
          name: 'browser',
          include: ['tests/**/*.test.ts'],
          globalSetup: 'tests/serve.ts',
          setupFiles: 'tests/setClock.ts',
          testTimeout: 300_000,
          hookTimeout: 60_000,
          retry: process.env.SECOND_TRY ? 1 : 0, // see tests/serve.ts
          expect: { poll: { timeout: 45_000 } },
        },
      },
    ],
  },
})
