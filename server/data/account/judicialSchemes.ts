import { scopeLabel } from '../../../src/config/judicialScopes.ts'
import type { Scheme } from './schemes.ts'

/**
 * A condition of a saved search. The app shows `key` as the condition's title and `item` as its text. The search
 * request filters `field` by `value`. `typeVal` is what the app needs to restore the filter menu. By default, it is the
 * same as `value`.
 */
type Condition = [key: string, item: string, field: string, value: unknown, typeVal?: unknown]

function judicial(name: string, tab: 0 | 1, keyword: string, scope: string, ...conditions: Condition[]): Scheme {
  const filter = JSON.stringify(Object.fromEntries(conditions.map(([, , field, value]) => [field, value])))
  const filterArrLabel = { 范围筛选: scopeLabel(scope), ...Object.fromEntries(conditions) }
  const filterArrValue = conditions.map(([key, item, , value, typeVal = value]) => ({ key, item, typeVal }))
  const searchKeys = scope ? [scope] : []
  return {
    subType: 3,
    type: '2',
    name,
    key: keyword,
    indexFilter: tab,
    query: JSON.stringify({ pageCurrent: 1, pageSize: 10, keyword, searchKeys, type: tab, filter }),
    filterArr: JSON.stringify({ filterArrLabel, filterArrValue }),
  }
}

const kind = (code: string, name: string): Condition => [
  '数据类型',
  name,
  'basicDataType',
  [{ type: code }],
  JSON.stringify([{ code, name, checked: true, children: [] }]),
]
const cause = (name: string): Condition => ['案由', name, 'briefType', [name], name]
const current: Condition = ['数据状态', '有效', 'historyStatus', '0']
const middleCourts = [{ label: '中级法院', value: '2', checked: true }]

/** The search conditions that the sample account has saved in the judicial search, newest first. */
// prettier-ignore
export const judicialSchemes: Scheme[] = [
  judicial('负重的执行记录', 0, '负重', 'defendant', kind('zhixinglist', '被执行人'), current),
  judicial('云屿的劳动争议', 1, '云屿', '', cause('劳动争议')),
  judicial('杭州的开庭公告', 0, '', '', kind('noticelist', '开庭公告'), ['法院地区', '杭州市', 'pc', ['3301']]),
  judicial('安澜银行的大额案件', 0, '安澜银行', '', ['案件金额（元）', '100-1000万', 'enfObject', { start: 100, end: 1000 }]),
  judicial('恢复执行的案件', 1, '', '', ['案件类型', '执行案件', 'litigationType', '3'], ['最新进程', '恢复执行', 'caseProcedureType', '4']),
  judicial('云屿起诉的案件', 1, '云屿', 'plaintiff'),
  judicial('中级法院的商标纠纷', 0, '商标', 'brief', ['法院层级', '中级法院', 'courtLevel', ['2'], middleCourts]),
  judicial('2023年起的破产申请', 0, '', '', cause('申请破产清算'), ['发生时间', '2023-01-01-', 'flowDate', { start: '2023-01-01', end: '' }]),
  judicial('京沪的失信案件', 1, '', '', ['数据类型', '失信被执行人', 'type', ['shixinlist']], ['法院地区', '北京市,上海市', 'pc', ['11', '31']]),
  // The next `query` is cut off on purpose, to test how the app handles a text that it can't parse.
  { ...judicial('杜鹏的筛选方案', 0, '杜鹏', '', current), query: '{"pageCurrent":1,"keyword":"杜' },
  judicial('A&B#1的筛选方案', 0, 'A&B#1', '', ['案件金额（元）', '1万元 - 800万元', 'enfObject', { start: '1', end: '800' }]),
]
