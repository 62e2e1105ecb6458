// Serves the build with the sample API for serve.ts, and ends with it.
import { preview } from 'vite'

const server = await preview({ preview: { port: 0 }, logLevel: 'warn' })
process.on('disconnect', () => process.exit())
process.send(server.resolvedUrls.local[0])
