/*
 * Lists the tour's visits to the property clue pages, from home and search to monitoring and
 * personal settings. Some expectations are patterns that accept any count, others are exact, such
 * as 全选76. One visit stores another token to reach an account that monitors nothing, and one types
 * a word before it looks for `debtor`.
 */
import { notable } from '../../../server/data/enterprises.ts'
import { full, line, typeInto } from '../line'

const { debtor } = notable()
const centre = 'pagesScenario/propertyClues'
/**
 * `imagUrl` holds the text 'undefined', so the page receives a string that is not empty.
 */
const main = { pid: full.pid, entName: full.name, imagUrl: 'undefined', industryFirstCode: 'I' }

// prettier-ignore
export default [
  line(`${centre}/home/index`, { shows: ['推荐查看', full.name] }),
  line(`${centre}/home/search`, { shows: ['最近搜索', '展开更多浏览历史'] }),
  line(`${centre}/home/result?q=科技`, { shows: [/搜索到\d+个企业/, '疑似流入'], fixed: ['自然人 0'] }),
  line(`${centre}/clueMonitor/index`, { shows: [/为您监控到\d+条/, '线索解析'] }),
  line(`${centre}/monitorlist/index`, { shows: [/监控企业及人员\d+\/200/, debtor.name] }),
  line(`${centre}/monitorlist/index`, { as: 'nothing monitored', storage: { token: 'sample 13900004000' }, shows: '推荐监控' }),
  line(`${centre}/monitorlist/addMonitor`, { shows: '财产关联方76个' }),
  line(`${centre}/monitorlist/addPropertyRelate`, { query: main, shows: '全选76' }),
  line(`${centre}/monitorlist/addPropertyRelate`, { query: main, taps: ['自定义关联方', typeInto(/请先输入/, '负重')], shows: debtor.name }),
  line(`${centre}/mine/index`, { shows: '林知远' }),
  line(`${centre}/mine/collect`, { shows: ['您共收藏了12条', '线索解析'] }),
  line(`${centre}/mine/setting`, { shows: ['38种线索类型', '发行债券'] }),
]
