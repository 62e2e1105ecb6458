import { line } from '../line'

// prettier-ignore
export default [
  line('pages/mine/mine', { shows: ['林知远', '17收藏'], fixed: ['0关注'] }),
  line('pages/mine/mine', { as: 'signed out', storage: { token: '' }, shows: '登录' }),
]
