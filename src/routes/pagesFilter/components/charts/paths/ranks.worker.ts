import '@/kit/polyfills'
import { ranksOf } from './ranks'

// The layout library copies plain lists and objects with `structuredClone`, which browsers have only since 2022.
globalThis.structuredClone ??= value => JSON.parse(JSON.stringify(value))

onmessage = ({ data }) => postMessage(ranksOf(data))
