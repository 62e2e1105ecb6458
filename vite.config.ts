import { VantResolver } from '@vant/auto-import-resolver'
import { getRequestListener } from '@hono/node-server'
import tailwindcss from '@tailwindcss/vite'
import vue from '@vitejs/plugin-vue'
import compression from 'compression'
import icons from 'unplugin-icons/vite'
import iconTags from 'unplugin-icons/resolver'
import components from 'unplugin-vue-components/vite'
import type { Connect, Plugin, PreviewServer, ViteDevServer } from 'vite'
import { defineConfig } from 'vitest/config'
import { ownKeys } from './scripts/ownKeys.ts'
import { layeredWidgets, packageFiles } from './scripts/vitePlugins.ts'
import { api, warmUp } from './server/api.ts'

/** Serves the sample API beside the app, on the same port. */
function sampleApi(): Plugin {
  const answer = getRequestListener(api.fetch)
  const mount = ({ middlewares }: ViteDevServer | PreviewServer) => {
    middlewares.use((request, response, next) =>
      /^\/(api|web|version|protocol)[/?]/.test(request.url ?? '') ? void answer(request, response) : next(),
    )
  }
  return {
    name: 'sample-api',
    configureServer: mount,
    configurePreviewServer(server) {
      server.middlewares.use(compression() as unknown as Connect.NextHandleFunction)
      mount(server)
      setTimeout(warmUp)
    },
  }
}

export default defineConfig({
  plugins: [
    vue(),
    tailwindcss(),
    components({
      globs: ['src/components/**/*.vue', 'src/kit/{TitleBar,BackArrow}.vue'],
      resolvers: [VantResolver(), iconTags({ prefix: 'i' })],
      dts: 'src/components.d.ts',
    }),
    icons({ compiler: 'vue3' }),
    layeredWidgets(),
    packageFiles(),
    ownKeys(),
    sampleApi(),
  ],
  resolve: { alias: { '@': new URL('./src', import.meta.url).pathname } },
  build: {
    outDir: process.env.BUILD_FOLDER ?? 'dist',
    target: 'es2022',
    reportCompressedSize: false,
    // What the start needs comes in one file: two dozen small ones would wait for each other.
    // The entry stays apart, because pages import that file while the entry still awaits the first of them.
    rolldownOptions: {
      checks: { bundlerTimings: false },
      output: {
        codeSplitting: {
          groups: [
            { name: 'start', tags: ['$initial'], test: id => !/(index\.html|main\.ts)$/.test(id), priority: 2 },
            // Each icon and small widget in a file of its own would mean dozens of requests for a page.
            {
              name: 'shared',
              test: /\/src\/(components|common|kit|filter)\/|~icons\//,
              minShareCount: 5,
              maxModuleSize: 8000,
              priority: 1,
            },
          ],
        },
      },
    },
  },
  test: {
    maxWorkers: 4,
    projects: [
      { extends: true, test: { name: 'unit', environment: 'happy-dom', include: ['src/**/*.test.ts'] } },
      { extends: true, test: { name: 'server', include: ['{server,scripts}/**/*.test.ts'], testTimeout: 30_000 } },
      {
        extends: true,
        test: {
          name: 'browser',
          include: ['tests/**/*.test.ts'],
          globalSetup: 'tests/serve.ts',
          testTimeout: 60_000,
          hookTimeout: 60_000,
          expect: { poll: { timeout: 15_000 } },
        },
      },
    ],
  },
})
