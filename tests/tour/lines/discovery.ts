/*
 * Lists the tour's visits to the pages for new enterprises, enterprises nearby and telephone
 * numbers. The city pages get a name with its code, and the nearby search is visited twice, the
 * second time with a typed place.
 */
import { line, typeInto } from '../line'

const newly = 'pagesScenario/newlyEnterprise'
const nearby = 'pagesScenario/vicinityEnterprise'
const phones = 'pagesScenario/findPhone'
/**
 * Given to both visits to the nearby search.
 */
const noRetry = 'Recent words are only an aid, and the map service is not the API.'

// prettier-ignore
export default [
  line(`${newly}/regionSelection`, { shows: ['4/5个', '杭州市'] }),
  line(`${newly}/citySelection`, { query: { city: { name: '广东', code: '44' } }, shows: ['4/5个', '广州市', /近期新增\d+家企业/] }),
  line(`${newly}/cityNewlyList`, { query: { info: { name: '广州市', code: '4401' } } }),
  line(`${nearby}/vicinityEnterpriseApp`, { query: { device: 'ios' }, shows: [/附近5km以内找到\d+家企业/, '距您'] }),
  line(`${nearby}/search`, { shows: '最近搜索', noRetry }),
  line(`${nearby}/search`, { as: 'places', taps: [typeInto('请输入企业名称或地址', '上海')], shows: '上海<b>创意园', noRetry }),
  line(`${phones}/findPhone`, { shows: '杭州云屿' }),
  line(`${phones}/query`, { query: { keyWord: '科技' }, shows: '更多号码' }),
]
