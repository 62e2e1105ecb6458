import { daysAgo } from './dates.ts'
import { forms } from './forms.ts'
import { industryOf } from './industries.ts'
import { places } from './places.ts'

const placeOf = (district: string) => places.find(({ label }) => label.endsWith(district))!

/** Enterprises that show special cases, such as very long lists. The app's search finds them by name. */
// prettier-ignore
export const special = {
  /** Has records of nearly every kind, and long lists. */
  full: {
    name: '杭州云屿科技集团股份有限公司', brand: '云屿', latin: 'yunyu', place: placeOf('滨江区'), industry: industryOf('651'), form: forms.shares, logo: '/web/logo/云屿.svg',
    status: 1, size: 'L', capital: 36000, paidIn: 30000, staff: 2680, established: daysAgo(5300),
  },
  /** Has 10,000 branches, and 10,000 records in most lists. */
  bank: {
    name: '安澜银行股份有限公司', brand: '安澜', latin: 'anlanbank', place: placeOf('浦东新区'), industry: industryOf('662'), form: forms.shares, logo: '/web/logo/安澜.svg',
    status: 1, size: 'L', capital: 2000000, paidIn: 2000000, staff: 86000, established: daysAgo(9000),
  },
  /** Has a name and little else. */
  bare: { name: '山屿杂货铺', brand: '山屿', latin: '', form: forms.household, logo: '', address: '', size: '', capital: 0, paidIn: 0, staff: 0, scope: '' },
  /** Its name has characters that can break a URL. */
  signs: { name: 'A&B#1设计100%（上海）有限公司', brand: 'A&B', latin: 'ab', place: placeOf('徐汇区'), logo: `/web/logo/${encodeURIComponent('A&B#1 100%')}.svg`, status: 1 },
  /** Its business scope holds a script, which must stay plain text. */
  script: { name: '武汉脚本印务有限公司', brand: '脚本', latin: 'jiaoben', place: placeOf('洪山区'), status: 1, scope: '包装印刷<script>window.scopeScript = true</script>；图文设计制作' },
  /** Its row in the search has neither id nor logo. */
  nameless: { name: '青岛佚名商行', brand: '佚名', latin: 'yiming', place: placeOf('崂山区'), form: forms.household, pid: '', logo: '' },
  /** Its profile never opens, as if the user had used up the day's number of profiles. */
  quota: { name: '宁波限次贸易有限公司', brand: '限次', latin: 'xianci', place: placeOf('海曙区') },
  /** Found by the search, but without a profile. */
  unknown: { name: '宁波无档贸易有限公司', brand: '无档', latin: 'wudang', place: placeOf('海曙区') },
  /** The request for the upper part of its profile fails. */
  headless: { name: '宁波断页贸易有限公司', brand: '断页', latin: 'duanye', place: placeOf('海曙区') },
  /** The search for its name takes three seconds. */
  slow: { name: '厦门慢慢来茶业有限公司', brand: '慢慢来', latin: 'manmanlai', place: placeOf('思明区'), status: 1 },
  /** The server refuses to monitor it. */
  unwatched: { name: '南京谢绝监控技术有限公司', brand: '谢绝监控', latin: 'xiejue', place: placeOf('鼓楼区'), status: 1 },
  /** Has every kind of risk record. Its legal representative has every kind that a person can have. */
  debtor: {
    name: '合肥负重建材有限公司', brand: '负重', latin: 'fuzhong', place: placeOf('蜀山区'), industry: industryOf('501'), logo: '',
    status: 1, size: 'M', capital: 3000, paidIn: 1200, staff: 86, established: daysAgo(4400),
  },
}
