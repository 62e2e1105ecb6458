import { advancedRows, scopeIds } from './advancedSummary'
import { isSet } from './enterpriseMarks'
import {
  ANY,
  branches,
  capitalLimits,
  contactFacts,
  currencies,
  economies,
  establishment,
  financingRounds,
  institutions,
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
  type Option,
  type Range,
} from './groups'

/** An entry in the menu of the advanced search, and the block of conditions that a tap on the entry shows. */
export interface Block {
  title: string
  /** The name of the menu entry, if it differs from the `title`. */
  entry?: string
  /** One group of options, or several that each have a title of their own. */
  groups: readonly Group[]
  hasSubtitles?: true
  /** A chosen "不限" doesn't give the block a dot in the menu. */
  quietAny?: true
}

/**
 * Some groups can be switched between two modes. For example, the group "zzzs" finds enterprises that have a
 * certificate ("具备"), or enterprises that lack it ("不具备"). These are the modes, by the group's key. The first one is
 * chosen at the start.
 */
export const ways = { keyword: ['模糊', '精准'], zzzs: ['具备', '不具备'], kjxqy: ['是', '非'] } as const
export type Modes = { -readonly [Key in keyof typeof ways]: (typeof ways)[Key][number] }
export const firstModes: Modes = { keyword: '模糊', zzzs: '具备', kjxqy: '是' }

const one = (group: Group): Block => ({ title: group.title, groups: [group] })
const many = (title: string, groups: Group[], more?: Partial<Block>): Block => ({
  title,
  groups,
  hasSubtitles: true,
  ...more,
})

const fact = (display: string, row: Fact, more?: Partial<Group>) => yesOrNo(row, { display, ...more })

const inFull = (title: string) => ({ text: ({ name }: Option) => `${title}：${name}` })
const facts = (display: string, ...rows: Fact[]) => rows.map(row => fact(display, row))
const property = (row: Fact, tip?: true) => one(fact('zscq', row, { ...inFull(row[0]), tip }))

const report = (year: number | string) =>
  fact('jyzt', [`${year}年年报`, `report${year}`], {
    ...inFull(`${year}年年报`),
    sent: ({ value }) => [value === 'one' ? 'haveAnnelYear' : 'annelYear', year],
  })

/**
 * The user types the keyword into a box, so this group has no options. It only gives the block its title and its
 * explanation.
 */
const keyword = several('keyword', '', '关键词', {}, { tip: true })
const scope = several('ssfw', 'searchKeys', '搜索范围', scopeIds)

const staff = several(
  'cbrs',
  'participants',
  '参保人数',
  {},
  {
    ...staffLimits,
    kind: 'range',
    asTyped: true,
    bounds: ['最低人数', '最高人数'],
    sent({ value }) {
      const { start, end } = value as Range
      return ['participants', { start: start === '' ? null : Number(start), end: end === '' ? null : Number(end) }]
    },
    text({ value }) {
      const { start, end } = value as Range
      return !isSet(start) ? `${end}人以内` : !isSet(end) ? `${start}人以上` : `${start}人至${end}人`
    },
  },
)

/** A preset shows its name in the summary. A range that the user has filled in has no name, so its two days show. */
const ages: Group = { ...establishment, text: ({ name }) => name || undefined }

const capital = (key: string, field: string, title: string) =>
  several(
    key,
    field,
    title,
    {},
    { ...capitalLimits(title), kind: 'range', asTyped: true, bounds: ['最低金额', '最高金额'], tip: true },
  )

const certificates = (mode: Modes['zzzs']) =>
  several(
    'zzzs',
    '',
    '资质证书',
    {},
    {
      source: 'certificates',
      folded: 7,
      sent: ({ name, value }) => (mode === '具备' ? ['haveCerList', name] : ['cerList', value]),
      text: ({ name }) => mode + name,
    },
  )

const sciences = (mode: Modes['kjxqy']) =>
  several(
    'kjxqy',
    mode === '是' ? 'haveScienceEnt' : 'scienceEnt',
    '科技型企业',
    {},
    {
      source: 'sciences',
      folded: 9,
      text: ({ name }) => (mode === '是' ? name : `非${name}`),
    },
  )

const DELISTED = 'delisted'

/** The stock market boards. A board with several options opens a sheet in which they are chosen. */
export const boards = [
  { name: 'A股', options: options({ 沪主板: 6, 深主板: 7, 科创板: 4, 创业板: 3 }) },
  { name: '港股', options: options({ 主板: 8, 创业板: 9 }) },
  { name: '新三板', options: options({ 新三板: 5, 两网及退市: 10 }) },
  ...options({ 中概股: 1, 中小板: 2, 已退市: DELISTED }).map(option => ({ name: option.name, options: [option] })),
]

const listing = several(
  'ssbk',
  '',
  '上市板块',
  {},
  {
    options: boards.flatMap(board => board.options),
    tip: 'boardsWithDelisted',
    sent: ({ value }) => (value === DELISTED ? ['isListed', '2'] : ['listedType', value]),
  },
)

// prettier-ignore
const common = [
  keyword, scope, several('sshy', 'inc', '所属行业', {}), several('sfdq', 'pc', '省份地区', {}, { tip: true }), sizes,
].map(one)

// prettier-ignore
const registration = [
  ...[staff, ages, statuses, capital('zczb', 'regList', '注册资本'), capital('sjzb', 'recList', '实缴资本')].map(one),
  many('组织机构', [institutions, { ...economies, display: 'zzjg' }]),
  one({ ...branches, display: 'jyzt', options: [...options({ 不限: ANY }), ...branches.options] }),
  ...facts('jyzt', ['变更信息', 'entAlter'], ['小微企业', 'microEnterprise', '是', '非']).map(one),
  one(currencies),
  many('联系方式', facts('lxfs', ...contactFacts), { quietAny: true }),
  many('异常号过滤', [
    fact('ychgl', ['疑似代记账号码', 'isAccountingAgent', '过滤疑似代记账号码', '含疑似代记账号码'], { tip: true }),
    fact('ychgl', ['空号过滤', 'nullNumber', '正常号码', '不可用或无号码']),
  ], { quietAny: true }),
]

const risks = facts('fxxxsx', ...riskFacts).map(one)

// prettier-ignore
const trade = facts(
  'jyzt', ['一般纳税人', 'taxQualificationType', '是', '非'], ['纳税信用', 'taxRating', 'A级', '非A级'], ['进出口信用', 'foreignTradeDealers'],
  ['招投标', 'buddingStatus'], ['招聘', 'recruit'],
).map(one)

const financing = [financingRounds, listing].map(one)

const intellectualProperty = [
  property(['商标信息', 'markNameStatus']),
  property(['专利信息', 'patentNameStatus']),
  one(patentTypes),
  property(['国际专利', 'internationalMonopoly']),
  property(['软件著作权', 'copyrightSoftware']),
  property(['作品著作权', 'copyrightWorks']),
  property(['小程序', 'applet']),
  property(['微信公众号', 'wechat']),
  property(['微博', 'weibo']),
  property(['APP应用', 'app']),
  property(['官网信息', 'officialWeb']),
  property(['官网检测', 'officialWebStatus', '有ICP备案', '无ICP备案'], true),
  property(['标准制定', 'stdInfo']),
  property(['备案网站检测', 'filingWeb', '有ICP备案', '无ICP备案'], true),
]

// prettier-ignore
const fields = [
  'pc', 'inc', 'searchKeys', 'enterpriseSize', 'participants', 'searchDateList', 'entStatus', 'regList', 'recList', 'searchEntType', 'ct', 'zero', 'one',
  'fundStage', 'entBranch', 'scienceEnt', 'cerList', 'patentList', 'listedType', 'haveAnnelYear', 'annelYear', 'isListed', 'financingStage', 'haveCerList', 'haveScienceEnt',
]

const displayKeys = advancedRows.map(([key]) => key)

/** The conditions of the advanced search. Each year in `years` adds a condition for its annual report. */
export function advancedTable(years: readonly (number | string)[], { zzzs, kjxqy }: Omit<Modes, 'keyword'>) {
  const reports = many('年报申报', years.map(report), { entry: '年报申请' })
  const sections = [
    { title: '常用筛选', blocks: common },
    { title: '工商信息', blocks: registration },
    { title: '风险信息', blocks: risks },
    { title: '经营信息', blocks: [one(certificates(zzzs)), one(sciences(kjxqy)), reports, ...trade] },
    { title: '融资上市', blocks: financing },
    { title: '知识产权', blocks: intellectualProperty },
  ]
  // Each part of the search's summary, such as "经营状态：", lists its conditions in the order of `groups`. The annual
  // reports have to come last in their part.
  const blocks = [...sections.flatMap(section => section.blocks).filter(block => block !== reports), reports]
  return { sections, groups: blocks.flatMap(block => block.groups), fields, displayKeys }
}
