import type { TestProject } from 'vitest/node'
import { preview } from 'vite'

declare module 'vitest' {
  interface ProvidedContext { app: string }
}

/** Serves the debug build with the sample API for the browser tests. */
export default async function serve (project: TestProject) {
  const server = await preview({ preview: { port: 4999 }, logLevel: 'warn' })
  project.provide('app', server.resolvedUrls!.local[0].replace(/\/$/, ''))
  return () => server.close()
}
