import type { Component } from 'vue'

type Load = () => Promise<{ default: Component }>

const files = import.meta.glob([
  './routes/**/*.vue',
  '!./routes/**/components/**',
  '!./routes/pages/index/index.vue',
  '!./routes/pagesUser/noNetwork/*',
]) as Record<string, Load>

// The condition is written out here, not imported, so that the release build leaves out these pages.
const devFiles = import.meta.env.MODE !== 'production' ? (import.meta.glob('./dev/*.vue') as Record<string, Load>) : {}

export const loadFile = (path: string) => (files[`./routes${path}.vue`] ?? devFiles[`.${path}.vue`])()
