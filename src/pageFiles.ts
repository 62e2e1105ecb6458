import type { Component } from 'vue'

type Load = () => Promise<{ default: Component }>

const files = import.meta.glob([
  './routes/**/*.vue',
  '!./routes/**/components/**',
  '!./routes/pages/index/index.vue',
  '!./routes/pagesUser/noNetwork/*',
]) as Record<string, Load>

// The build mode is compared here, not in an imported constant. Otherwise the release build would contain these pages.
const devFiles = import.meta.env.MODE !== 'production' ? (import.meta.glob('./dev/*.vue') as Record<string, Load>) : {}

export const loadFile = (path: string) => (files[`./routes${path}.vue`] ?? devFiles[`.${path}.vue`])()
