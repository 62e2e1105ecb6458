import '@/kit/polyfills'
import { ranksOf } from './ranks'

// The library copies plain lists and objects with it. Browsers have it since 2022.
globalThis.structuredClone ??= value => JSON.parse(JSON.stringify(value))

onmessage = ({ data }) => postMessage(ranksOf(data))
