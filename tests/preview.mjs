// Serves the build with the sample API for serve.ts, and ends with it.
import { readFileSync } from 'node:fs'
import { preview } from 'vite'

const axe = readFileSync('node_modules/axe-core/axe.min.js')

/** Kept by the browser, as each page of the tour needs it anew. */
const axeFile = {
  name: 'axe-file',
  configurePreviewServer({ middlewares }) {
    middlewares.use('/axe.js', (_, response) => {
      response.setHeader('Content-Type', 'text/javascript')
      response.setHeader('Cache-Control', 'max-age=3600')
      response.end(axe)
    })
  },
}

/** The policy that hosts are told to send: whatever the app needs beyond it fails in its test. */
const [, policy] = /Content-Security-Policy "(.*)"/.exec(readFileSync('docs/hosting.md', 'utf8'))
const strictPolicy = {
  name: 'strict-policy',
  configurePreviewServer({ middlewares }) {
    middlewares.use((_, response, next) => {
      response.setHeader('Content-Security-Policy', policy)
      next()
    })
  },
}

const server = await preview({ preview: { port: 0 }, logLevel: 'warn', plugins: [axeFile, strictPolicy] })
process.on('disconnect', () => process.exit())
process.send(server.resolvedUrls.local[0])
