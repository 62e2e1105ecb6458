/*
 * Lists the tour's visits to the pages of an enterprise group: its hub, members, investors, cases
 * and risk scan. The hub is opened for a group, a cluster and an enterprise without a group. The
 * scan tabs also need values in the store, which `ofGroup` supplies along with the query.
 */
import { findGroup } from '../../../server/data/profile/groups.ts'
import { bank, bare, full, line, signs } from '../line'

const hub = 'enterpriseGroup/enterpriseGroup/groupInfo'
/**
 * The `pid` of `full` serves as the id of the group too, and `members` finds the group by it.
 */
const query = { groupId: full.pid, pid: full.pid }
const scan = 'enterpriseGroup/pageScan/scan/scan'
/**
 * Spread into the options of a scan visit, which then adds its own `shows` or `taps`.
 */
const ofGroup = { query: { groupType: 1, name: full.name }, store: { vuex_entName: '云屿集团', vuex_group: '1' } }
/**
 * Looks the group up when called, so the expected number of members follows the data. It throws if
 * `full` has no group.
 */
const members = () => findGroup(full.pid)!.members.length
/**
 * The two counts differ so that the visit can tell them apart: with `cdx` 2 it expects 45, the
 * `relCount`, and not 120.
 */
const judgments = { ...query, name: '裁判文书', pos: 1, type: 207, category: 'susong', count: 120, relCount: 45 }

// prettier-ignore
export default [
  line(hub, { query, shows: ['云屿集团', '成员风险', '线索价值', '疑似实际控制人', '裁判文书'] }),
  line(hub, { as: 'a cluster', query: { pid: signs.pid }, shows: ['族群', '疑似实际控制人', '裁判文书'] }),
  line(hub, { as: 'no group', query: { pid: bare.pid }, shows: '暂无数据～' }),
  line('enterpriseGroup/baseInfo/memberEnterprise', { query, shows: () => `共${members()}个成员企业信息` }),
  line('enterpriseGroup/baseInfo/investor', { query, shows: ['个企业投资方信息', '认缴出资额'] }),
  line('enterpriseGroup/baseInfo/investor', { query, taps: [/^自然人/], shows: ['个自然人投资方信息', '认缴出资额'] }),
  line('enterpriseGroup/baseInfo/groupPerson', { query, shows: ['个集团人员信息', '担任职位'] }),
  line('enterpriseGroup/baseInfo/branch', { query: { groupId: bank.pid, count: 10000 }, shows: ['共10000个分支机构信息', '负责人'] }),
  line('enterpriseGroup/baseInfo/overseaInveste', { query: () => ({ ...query, count: members() }), shows: ['个对外投资信息', '认缴出资额'] }),
  line('enterpriseGroup/enterpriseGroup/productServices', { query }),
  line('enterpriseGroup/judicialCases/judicialCases', { query: { ...query, name: '土地信息', pos: 4, type: 407, category: 'run', count: 480 }, shows: '，土地信息480条' }),
  line('enterpriseGroup/judicialCases/legalcommonTab', { query: { ...judgments, cdx: 2 }, shows: '裁判文书信息45条' }),
  line('enterpriseGroup/enterpriseGroup/propertyClues', { query: { ...query, type: 11 }, shows: ['云屿集团', '线索解析'] }),
  line('enterpriseGroup/enterpriseGroup/otherModule', { shows: '共28条司法案件信息' }),
  line(`${scan}?tabindex=0`, { ...ofGroup, shows: [/成员风险\d+/, /共\d+条成员企业自身风险信息/, '行政处罚'] }),
  line(`${scan}?tabindex=1`, { ...ofGroup, shows: [/共\d+条成员企业提示风险信息/, '融资动态'] }),
  line(`${scan}?tabindex=2`, { ...ofGroup, shows: [/共\d+历史风险信息/, '行政处罚'] }),
  line(`${scan}?tabindex=3`, { ...ofGroup, shows: [/共\d+条成员企业敏感舆情信息/, `关联企业：${full.name}`] }),
  line(`${scan}?tabindex=4`, { ...ofGroup, shows: [/共\d+条关联企业自身风险信息/, /重要风险概述\d+/] }),
  line(`${scan}?tabindex=4`, { ...ofGroup, taps: ['按关联方'] }),
  line('enterpriseGroup/enterpriseGroup/riskScan', { query, shows: /成员风险\d+/, noRetry: 'Its content is fixed; another tab asks for the counts again.' }),
]
