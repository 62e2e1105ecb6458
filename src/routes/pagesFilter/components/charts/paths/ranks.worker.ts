import { ranksOf } from './ranks'

onmessage = ({ data }) => postMessage(ranksOf(data))
