/*
 * Lists the tour's visits to the operating risk tabs, to the detail pages of regulatory records
 * and to the annual report. Tabs are chosen by `sel`, and history by `selIndex=1` or by a tap.
 * `record` joins the page of a kind from `recordKinds` with a record of the same debtor that most
 * tabs are about.
 */
import { recordKinds } from '@/config/recordKinds'
import { notable } from '../../../server/data/enterprises.ts'
import type { RegulatoryKind } from '../../../server/data/risks/regulatoryRecords.ts'
import { recordId, recordsOf } from '../../../server/data/risks/riskRecords.ts'
import { bank, line, type Text } from '../line'

const risk = 'pagesOperate/operateRisk/operateRisk'
const about = notable().debtor

/** The index of the record that the tour opens, for kinds whose first record lacks a value or has one twice. */
const fuller: { [Kind in RegulatoryKind]?: number } = { administrativePenalty: 4, chattelMortgage: 4, equityPledge: 12 }

/**
 * Opens index 0 unless `fuller` names another: 'taxArrears' opens the first record, 'equityPledge'
 * the one at index 12, so the debtor needs at least 13 pledges. The record is looked up when the
 * query is called, but the page while the list is built.
 */
const record = (kind: RegulatoryKind, ...shows: Text[]) =>
  line(recordKinds[kind].page!, { query: () => ({ id: recordId(recordsOf(about, kind)[fuller[kind] ?? 0]) }), shows })

// prettier-ignore
export default [
  line(`${risk}?sel=3`, { shows: ['罚款总金额', /共\d+条行政处罚信息/, '违法事实'] }),
  line(`${risk}?sel=4`, { about, shows: ['历史经营异常5', '共13条经营异常信息', '列入原因'] }),
  line(`${risk}?sel=4`, { about, taps: [/^历史经营异常/], shows: ['共5条历史经营异常信息', '移出原因'] }),
  line(`${risk}?sel=5`, { about, shows: ['共18条税收违法信息', '处罚情况'] }),
  line(`${risk}?sel=6&selIndex=1`, { about, shows: ['共3条历史严重违法信息', '移出严重违法失信企业名单'] }),
  line(`${risk}?sel=7`, { about, shows: ['清算组负责人', '清算组成员'] }),
  line(`${risk}?sel=8`, { about, shows: ['共14条动产抵押信息', '抵押权人'] }),
  line(`${risk}?sel=9`, { shows: [/共\d+条股权出质信息/, '质权人'] }),
  line(`${risk}?sel=9&selIndex=1`, { about: bank, shows: ['共10000条历史股权出质信息', '质权人'] }),
  line(`${risk}?sel=10`, { about, shows: ['累计新发生欠税总金额', '共15条欠税公告信息', '发布单位'] }),
  line(`${risk}?sel=11`, { about, shows: ['共12条简易注销信息', '公告期'] }),
  record('administrativePenalty', '处罚依据'),
  record('taxViolations', '案件性质'),
  record('chattelMortgage', '担保的范围'),
  record('equityPledge', '出质人证件号码'),
  record('taxArrears', '纳税人类型'),
  record('simpleNotice', '公告申请日期'),
  line('pagesBasic/basicInfo/basicInfo?sel=13', { shows: ['年度报告', '云屿官网', '认缴出资额', '被投资企业名称', '负债总额', '修改前', '单位缴纳基数'] }),
]
