/*
 * Makes the tour's entries for a company's profile, which is opened at two addresses, and for
 * pages around it such as the chart, the map and the image preview.
 */
import { answer, boss, full, line } from '../line'

const { pid } = full
/**
 * A function rather than a value, so importing the list sends no request. The answer is wrapped
 * because the page's query carries it as `details`.
 */
const header = async () => ({ details: await answer('GET', '/vqr/api/v1/business/header') })

// prettier-ignore
export default [
  line('pagesFilter/detail/detail', { query: { pid }, shows: [boss.name, '对外投资', '法律诉讼'] }),
  line('pagesFilter/detail/detail', { query: { pid }, taps: ['曾用名'], shows: '我知道了' }),
  line('pagesFilter/detail/detail', { query: { pid }, taps: [/^邮箱/], shows: '来源：' }),
  line('pagesFilter/imgPreview/imgPreview', { query: { imgurl: '"/static/icon.svg"' }, shows: /Veqora保存分享/ }),
  line('pagesDetail/detail/detail', { query: { pid }, shows: [boss.name, '对外投资', '法律诉讼'] }),
  line('pagesDetail/detailIcon/detailIcon', { shows: '工商信息' }),
  line('pagesDetail/chartDetail/chartDetail', { query: header, shows: full.name }),
  line('pagesDetail/maps/detail', { query: { lat: 30.2, log: 120.2, address: full.address }, shows: full.address }),
  line('pagesIntelle/appput/details', { query: { object: 'http://localhost:1/' }, shows: '第三方网站' }),
]
