// Import only types here: the sample API (in `server`) uses this file too, but can't resolve the app's import paths.
import type { OutlineName } from '@/data/outlines'
import type { GroupCode } from './dimensions'
import type { Route } from './routes'

/** The groups of a person's dimensions (kinds of record), by the server's code. */
export const personGroups = {
  base: { name: '基本信息', colour: '#1778FF' },
  fengxian: { name: '风险信息', colour: '#F53B30' },
  history: { name: '历史信息', colour: '#F6811C' },
}

type PersonGroupCode = keyof typeof personGroups

const pages = {
  base: 'pagesCheckPersonnel/pagesBasic/basicInfo/basicInfo',
  fengxian: 'pagesCheckPersonnel/pagesRiskInfo/riskInfo/riskInfo',
} as const satisfies Record<string, Route>

type EnterpriseRow = `${GroupCode}:${string}`

interface Row {
  /** All names that the server uses for the dimension, the most frequent one first. */
  names: string[]
  /** The index of the dimension's tab on the page of its group. */
  sel?: number
  /**
   * Whether the history group has a dimension for past records of this kind. It has the same names, with "历史" in front.
   */
  history?: true
  /** The dimension's own icon. By default, the dimension has the icon of `like`. */
  icon?: OutlineName
  /** An enterprise's dimension (kind of record), whose icon and colour are used for this dimension of a person. */
  like?: EnterpriseRow
  /**
   * If the person has no such records, the dimension shows the grey icon of this enterprise dimension. With "never",
   * the dimension keeps its own coloured icon.
   */
  grey?: EnterpriseRow | 'never'
  /**
   * With "history:历史法定代表人", the person's past records have the same icon as an enterprise's "历史法定代表人". By default, they
   * have the icon of "历史对外投资".
   */
  pastLike?: EnterpriseRow
}

export interface PersonDimension extends Row {
  group: keyof typeof pages
}

// prettier-ignore
const rows: Record<PersonDimension['group'], Row[]> = {
  base: [
    { names: ['担任法人等', '担任法定代表人等', '法定代表人'], sel: 1, history: true, like: 'base:股东信息', pastLike: 'history:历史法定代表人' },
    { names: ['对外投资'], sel: 2, history: true, like: 'base:对外投资' },
    { names: ['在外任职'], sel: 3, history: true, icon: 'briefcase', grey: 'base:对外投资' },
    { names: ['全部关联企业', '关联企业'], sel: 4, history: true, icon: 'buildings' },
    { names: ['控制企业'], sel: 5, like: 'base:控制企业' },
    { names: ['最终受益人'], sel: 6, like: 'base:最终受益人' },
    { names: ['间接持股企业'], sel: 7, like: 'base:间接持股企业' },
    { names: ['数据分析'], like: 'base:财务数据' },
    { names: ['所属集团'], sel: 8, icon: 'building-community', grey: 'base:变更记录' },
    { names: ['合作伙伴'], sel: 9, history: true, like: 'base:成员企业' },
    { names: ['新闻舆情'], sel: 10, like: 'base:新闻舆情' },
    { names: ['上榜榜单'], icon: 'trophy', grey: 'report:上榜榜单' },
  ],
  fengxian: [
    { names: ['司法案件'], sel: 0, like: 'susong:司法案件' },
    { names: ['被执行人'], sel: 12, history: true, like: 'susong:被执行人' },
    { names: ['失信被执行人'], sel: 13, history: true, like: 'susong:失信被执行人' },
    { names: ['限制高消费'], sel: 9, history: true, like: 'susong:限制高消费' },
    { names: ['限制出境'], like: 'susong:限制出境' },
    { names: ['财产悬赏公告'], like: 'susong:财产悬赏公告' },
    { names: ['终本案件'], sel: 4, history: true, like: 'susong:终本案件' },
    { names: ['股权质押'], like: 'fengxian:股权质押' },
    { names: ['股权出质'], sel: 6, history: true, like: 'fengxian:股权出质' },
    { names: ['股权冻结'], sel: 5, history: true, like: 'susong:股权冻结' },
    { names: ['开庭公告'], sel: 1, history: true, like: 'susong:开庭公告' },
    { names: ['法院公告'], sel: 2, history: true, like: 'susong:法院公告' },
    { names: ['诉前调解'], like: 'history:历史诉前调解' },
    { names: ['立案信息'], sel: 3, history: true, like: 'susong:立案信息' },
    { names: ['裁判文书'], sel: 7, history: true, like: 'susong:裁判文书' },
    { names: ['送达公告'], sel: 8, history: true, like: 'susong:送达公告' },
    { names: ['询价评估'], like: 'susong:询价评估' },
    { names: ['行政处罚'], sel: 11, like: 'fengxian:行政处罚' },
    { names: ['税收违法'], sel: 10, like: 'fengxian:税收违法' },
    { names: ['违规处理'], icon: 'alert-octagon', grey: 'never' },
  ],
}

export const personDimensions = (['base', 'fengxian'] as const).flatMap(group =>
  rows[group].map((row): PersonDimension => ({ ...row, group })),
)

export const findPersonGroup = (group: string) =>
  (Object.keys(personGroups) as PersonGroupCode[]).find(code => code === group || personGroups[code].name === group)

/** Finds a dimension by its group and name. In the history group, the name may begin with "历史" or not. */
export function findPersonDimension(group: string, name: string) {
  const code = findPersonGroup(group)
  return personDimensions.find(row =>
    code === 'history'
      ? row.history && row.names.includes(name.replace(/^历史/, ''))
      : row.group === code && row.names.includes(name),
  )
}

/**
 * The page of a person's dimension (kind of record); undefined when there is none. A dimension without a tab of its own
 * opens the first tab of its group.
 */
export function findPersonPage(group: string, name: string) {
  const code = findPersonGroup(group)
  const dimension = findPersonDimension(group, name)
  if (code === 'history')
    return dimension && { page: pages[dimension.group], query: { sel: dimension.sel, selIndex: 1 } }
  return code && { page: pages[code], query: { sel: dimension?.sel ?? 0 } }
}
