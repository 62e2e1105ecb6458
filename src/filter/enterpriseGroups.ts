/*
 * Builds the table that drives the enterprise search: the groups of its panel, the fields it sends
 * and the keys of its summary. `sections` mixes groups shared by several pages with groups made
 * here, and `groups` flattens them. `displayKeys` is derived from the groups, but `fields` is
 * written by hand. `toFilter` makes a list for each entry of `fields` and pushes values into it,
 * so it throws if a group sends to a field that isn't there.
 */
import {
  branches,
  capitalLimits,
  economies,
  establishment,
  fact,
  facts,
  financingRounds,
  institutions,
  listedBoards,
  options,
  patentTypes,
  several,
  sizes,
  staffLimits,
  statuses,
  type Group,
  type Range,
  type Table,
} from './groups'

/**
 * `more` is spread last, so it can replace any default, such as `display`, which is otherwise the
 * key. The noun "人数" gives the box names "最低人数" and "最高人数".
 */
const range = (
  key: string,
  field: string,
  title: string,
  noun: string,
  values: Record<string, Range>,
  more: Partial<Group>,
): Group => ({
  key,
  title,
  kind: 'range',
  field,
  display: key,
  options: options(values),
  bounds: [`最低${noun}`, `最高${noun}`],
  ...more,
})

/**
 * Both bounds belong to the range, so 49 and 50 fall into different presets. The summary builds
 * its text from the bounds and the unit, "1人至49人", and not from these names.
 */
const staff = {
  '0人': { start: 0, end: 0 },
  '1-49人': { start: 1, end: 49 },
  '50-99人': { start: 50, end: 99 },
  '100-199人': { start: 100, end: 199 },
  '200-999人': { start: 200, end: 999 },
  '1000人以上': { start: 1000, end: '' },
}

/**
 * Bounds count in units of 万, and neighbours share one: 100 ends the first preset and starts the
 * second. `isSame` compares both bounds here, so they stay distinct.
 */
const money = {
  '100万以内': { start: 0, end: 100 },
  '100-200万': { start: 100, end: 200 },
  '200-500万': { start: 200, end: 500 },
  '500-1000万': { start: 500, end: 1000 },
  '1000-5000万': { start: 1000, end: 5000 },
  '5000万以上': { start: 5000, end: '' },
}

/**
 * The highest typed bound, 1,000,000, is 100亿 in units of 万, which is the limit that the message
 * names.
 */
const capital = (key: string, field: string, title: string) =>
  range(key, field, title, '资本', money, { tip: true, ...capitalLimits(title) })

// prettier-ignore
const certificates = [
  '电信设备进网许可证', '强制性产品认证', '排污许可证', '办学许可证', '安全生产许可证', '金融许可证', '食品生产许可证', '食品经营许可证',
]

/** All conditions of the enterprise search, in the order of its filter panel. */
// prettier-ignore
export const sections: readonly { title: string; groups: readonly Group[] }[] = [
  {
    title: '',
    groups: [several('ssfw', 'searchKeys', '搜索范围', { 企业名: 'entName', 法定代表人: 'legalPerson', 股东: 'invName', 主要人员: 'keyPersonnel' })],
  },
  {
    title: '企业相关',
    groups: [
      sizes,
      range('cbrs', 'participants', '参保人数', '人数', staff, staffLimits),
      establishment,
      statuses,
      capital('zczb', 'regList', '注册资本'),
      capital('sjzb', 'recList', '实缴资本'),
      { ...institutions, title: '组织机构（机构类型）' },
      economies,
      branches,
    ],
  },
  {
    title: '经营状态',
    groups: [
      ...facts('lxfs', ['联系电话', 'contactNumber'], ['手机号码', 'isPhone'], ['固定电话', 'isTel'], ['空号过滤', 'nullNumber', '正常号码', '不可用或无号码']),
      fact('lxfs', true)(['疑似代记账号码', 'isAccountingAgent', '过滤疑似代记账号码', '含疑似代记账号码']),
      ...facts('lxfs', ['小微企业', 'microEnterprise', '是', '非'], ['变更信息', 'entAlter'], ['一般纳税人', 'taxQualificationType', '是', '非']),
      { ...financingRounds, title: '融资信息' },
      listedBoards,
      ...facts('ztb', ['招投标', 'buddingStatus'], ['招聘', 'recruit']),
      several('zzzs', 'haveCerList', '资质证书', {
        ...Object.fromEntries(certificates.map(name => [name, name])), 质量管理体系许可证: '质量管理体系认证（ISO9001）',
      }, { folded: 2 }),
      several('kjqy', 'haveScienceEnt', '科技型企业', {}, { source: 'sciences', folded: 3 }),
      ...facts('nsxy', ['纳税信用', 'taxRating', 'A级', '非A级'], ['进出口信用', 'foreignTradeDealers']),
    ],
  },
  {
    title: '知识产权',
    groups: [
      ...facts('sbxx', ['商标信息', 'markNameStatus'], ['专利信息', 'patentNameStatus']),
      patentTypes,
      ...facts(
        'gjzl', ['国际专利', 'internationalMonopoly'], ['软件著作权', 'copyrightSoftware'], ['作品著作权', 'copyrightWorks'], ['小程序', 'applet'],
        ['微信公众号', 'wechat'], ['APP应用', 'app'], ['微博', 'weibo'], ['官网信息', 'officialWeb'],
        ['官网检测', 'officialWebStatus', '有ICP备案', '无ICP备案'], ['标准制定', 'stdInfo'],
      ),
      fact('gjzl', true)(['备案网站检测', 'filingWeb', '有ICP备案', '无ICP备案']),
    ],
  },
  {
    title: '风险信息',
    groups: facts(
      'fxxx', ['失信信息', 'dishonest'], ['裁判文书', 'refereeDoc'], ['行政处罚', 'penalty'], ['清算信息', 'clearance'], ['动产抵押', 'mort'],
      ['经营异常', 'indbus'], ['股权冻结', 'assist'], ['被执行人', 'enforceEntity', '是', '非'], ['限制高消费', 'limitHighEntity'],
    ),
  },
]

/**
 * The order matters beyond the panel: values are sent in the order of the groups, not of the taps.
 * "zzjg" must stay before "jjlx", because both send to `searchEntType` and `fromSaved` gives the
 * first codes to "zzjg".
 */
export const groups = sections.flatMap(section => section.groups)

// prettier-ignore
const fields = [
  'pc', 'inc', 'enterpriseSize', 'participants', 'searchDateList', 'entStatus', 'regList', 'recList', 'entType', 'ct', 'zero', 'one', 'fundStage',
  'entBranch', 'scienceEnt', 'cerList', 'patentList', 'searchEntType', 'financingStage', 'haveCerList', 'haveScienceEnt', 'listedType',
]
/**
 * Industry and region have no group, so their keys are added by hand. Several groups can share one
 * key, such as "lxfs".
 */
const displayKeys = ['hy', 'dq', ...new Set(groups.map(group => group.display))]

/**
 * "searchKeys" is missing from `fields` on purpose: `toFilter` skips it, and `toSearchKeys`
 * returns its values separately.
 */
export const searchTable: Table = { groups, fields, displayKeys }
