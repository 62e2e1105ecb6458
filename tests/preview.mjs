// Serves the build and the sample API for the browser tests. serve.ts starts this file as a separate process, which
// ends together with the test run.
import { readFileSync } from 'node:fs'
import { preview } from 'vite'
import { shiftClock } from './clock.mjs'

const axe = readFileSync('node_modules/axe-core/axe.min.js')

/** Serves axe with a header that lets the browser cache it, as every page of the tour loads it. */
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

/** Sends the Content Security Policy of docs/hosting.md, so that a test fails if the app needs more than it allows. */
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

// Before `preview` loads the sample API
shiftClock(Number(process.argv[2]))
const server = await preview({ preview: { port: 0 }, logLevel: 'warn', plugins: [axeFile, strictPolicy] })
process.on('disconnect', () => process.exit())
process.send(server.resolvedUrls.local[0])
