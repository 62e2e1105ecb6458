import dayjs from 'dayjs'
import { agePresets, recentPresets } from '@/common/text/timeRanges'
import { presetRange, type PresetRow } from '@/common/text/dateChoices'
import {
  ANY,
  branches,
  capitalLimits,
  contactFacts,
  currencies,
  economies,
  financingRounds,
  institutions,
  listedBoards,
  options,
  patentTypes,
  riskFacts,
  several,
  sizes,
  staffLimits,
  statuses,
  yesOrNo,
  type Fact,
  type Group,
  type Range,
} from './groups'

export interface ScreenGroup extends Group {
  /** The group shows only one line of options until the user unfolds it. */
  folds?: true
  /**
   * A range that the user types, such as 20 to 80 employees. The search finds enterprises that are in the typed range
   * or in a chosen range.
   */
  own?: Group
}

interface ScreenSection {
  /** The title of the section, which a tap folds or unfolds. Empty if the section can't be folded. */
  title: string
  groups: readonly ScreenGroup[]
}

export type ScreenTable = ReturnType<typeof tableOf>

function tableOf(fields: readonly string[], listed: readonly ScreenSection[]) {
  const sections = listed.map<ScreenSection>(({ title, groups }) => ({
    title,
    groups: groups.map(group => ({ ...group, tipStays: true })),
  }))
  const groups = sections.flatMap(({ groups }) => groups).flatMap(group => (group.own ? [group, group.own] : [group]))
  return { sections, groups, fields, displayKeys: [] }
}

const withAny = (group: Group, more?: Partial<ScreenGroup>): ScreenGroup => ({
  ...group,
  options: [...options({ 不限: ANY }), ...group.options],
  ...more,
})
const facts = (...rows: Fact[]) => rows.map(row => yesOrNo(row))
const explained = (row: Fact) => yesOrNo(row, { tip: true })

const banded = (group: Group, bands: Record<string, Range>, own: Partial<Group>) =>
  withAny(
    { ...group, options: options(bands) },
    { folds: true, own: { ...group, key: `${group.key} own`, strict: true, ...own } },
  )
const numbers = (noun: string) => ({ kind: 'range', asTyped: true, bounds: [`最低${noun}`, `最高${noun}`] }) as const

// The server gets each bound exactly as it is written here: some are texts and some are numbers.
const staff = banded(
  several('cbrs', 'participants', '参保人数', {}),
  {
    '0人': { start: '0', end: '0' },
    '1-49人': { start: '1', end: '49' },
    '50-99人': { start: '50', end: '99' },
    '100-999人': { start: '100', end: '999' },
    '1000-9999人': { start: '1000', end: '9999' },
    '10000人以上': { start: '10000', end: '' },
  },
  { ...numbers('人数'), ...staffLimits },
)

const money = {
  '100万以内': { start: '', end: '100' },
  '100-200万': { start: 100, end: 200 },
  '200-500万': { start: 200, end: 500 },
  '500-1000万': { start: 500, end: 1000 },
  '1000-5000万': { start: 1000, end: 5000 },
  '5000万以上': { start: 5000, end: '' },
}
const capital = (key: string, field: string, title: string) =>
  banded(several(key, field, title, {}, { tip: true }), money, { ...numbers('金额'), ...capitalLimits(title) })
const capitals = [capital('zczb', 'regList', '注册资本'), capital('sjzb', 'recList', '实缴资本')]

const founded = (presets: readonly PresetRow[]) =>
  banded(
    several('clnx', 'searchDateList', '成立年限', {}),
    Object.fromEntries(presets.map(preset => [preset[0], presetRange(preset)])),
    {
      kind: 'days',
      bounds: ['最低年限', '最高年限'],
      limits: () => ({ min: dayjs().subtract(60, 'year').toDate(), max: dayjs().add(2, 'year').toDate() }),
    },
  )

const organisations = withAny(institutions, { title: '组织机构(机构类型)' })

// prettier-ignore
const newlyFields = [
  'pc', 'inc', 'enterpriseSize', 'participants', 'searchDateList', 'entStatus', 'regList', 'recList', 'searchEntType', 'entBranch', 'one', 'zero',
]

// prettier-ignore
export const newlyTable = tableOf(newlyFields, [
  {
    title: '企业相关',
    groups: [withAny(sizes), staff, founded(recentPresets), statuses, ...capitals, organisations, withAny(economies), withAny(branches)],
  },
  { title: '经营状态', groups: facts(...contactFacts) },
])

const allFields = [...newlyFields, 'ct', 'financingStage', 'listedType', 'haveCerList', 'haveScienceEnt', 'patentList']

const hasNumber = yesOrNo(['联系电话', 'contactNumber', '有联系电话', '无联系电话'])
const numberInUse = (key: string) => yesOrNo(['空号过滤', key, '正常号码', '不可用或无号码'])
const agentNumbers = (without: string, within: string): Group => ({
  ...explained(['疑似代记账号码', 'isAccountingAgent']),
  options: options({ 不限: ANY, 过滤疑似代记账号码: without, 包含疑似代记账号码: within }),
})

// prettier-ignore
const shared: ScreenSection[] = [
  {
    title: '企业相关',
    groups: [
      founded(agePresets), statuses, ...capitals, { ...organisations, folds: true }, withAny(economies, { title: '组织机构(经济类型)' }),
      withAny(branches), withAny(currencies),
    ],
  },
  {
    title: '经营状态',
    groups: [
      ...facts(['联系邮箱', 'isEmail'], ['实缴资本', 'isRecCap']),
      staff,
      explained(['小微企业', 'microEnterprise']),
      ...facts(['变更信息', 'entAlter'], ['一般纳税人', 'taxQualificationType']),
      withAny(financingRounds, { title: '融资信息', tip: 'financingStage', folds: true }),
      withAny(listedBoards, { folds: true }),
      yesOrNo(['招投标', 'buddingStatus']),
      withAny(several('zzzs', 'haveCerList', '资质证书', {}), { source: 'certificateNames', folds: true }),
      withAny(several('kjqy', 'haveScienceEnt', '科技型企业', {}), { source: 'allSciences', folds: true }),
      ...facts(['纳税信用', 'taxRating', 'A级', '非A级'], ['进出口信用', 'foreignTradeDealers']),
    ],
  },
  {
    title: '知识产权',
    groups: [
      ...facts(['商标信息', 'markNameStatus'], ['专利信息', 'patentNameStatus']),
      withAny(patentTypes),
      ...facts(
        ['国际专利', 'internationalMonopoly'], ['软件著作权', 'copyrightSoftware'], ['作品著作权', 'copyrightWorks'], ['小程序', 'applet'],
        ['微信公众号', 'wechat'], ['APP应用', 'app'], ['微博', 'weibo'], ['官网信息', 'officialWeb'],
      ),
      explained(['官网检测', 'officialWebStatus', '有ICP备案', '无ICP备案']),
      yesOrNo(['标准制定', 'stdInfo']),
      explained(['备案网站检测', 'filingWeb', '有ICP备案', '无ICP备案']),
    ],
  },
]

export const nearbyTable = tableOf(allFields, [
  { title: '', groups: [hasNumber, numberInUse('isPhone'), agentNumbers('zero', 'one')] },
  ...shared,
  { title: '风险信息', groups: facts(...riskFacts) },
])

const unlisted = (group: ScreenGroup) => (group.source ? { ...group, source: undefined, options: [] } : group)

/**
 * The conditions of the telephone search. For a group whose options come from the server, such as "资质证书", this page
 * shows only the title.
 */
export const phoneTable = tableOf(allFields, [
  { title: '', groups: [hasNumber, numberInUse('nullNumber'), agentNumbers('one', 'zero')] },
  ...shared.map(({ title, groups }) => ({ title, groups: groups.map(unlisted) })),
  { title: '', groups: facts(...riskFacts) },
])
