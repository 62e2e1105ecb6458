import { line } from '../line'

// prettier-ignore
export default [
  line('pagesMonitore/mine/mine', { shows: '林知远' }),
]
