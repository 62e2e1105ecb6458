import type { Tip } from '@/components/records/figure'
import { unsorted } from '@/components/records/question'
import type { RecordKind } from '@/config/recordKinds'

/** The settings that all lists of one kind of record share. */
export interface RiskList {
  path: string
  /** The path of the request for the options of the menus, with the number of records for each option. */
  facetPath?: string
  /** `fields` are sent with all requests, `listFields` only with the request for the list. */
  fields?: object
  listFields?: object
  /** The list ends at the first page that isn't full, even if the server's total is higher. */
  end?: 'full'
  /**
   * The key of this kind of record in the server's answer with the numbers of current and past records. A kind without
   * a key has no list of past records.
   */
  countKey?: string
  /** The words after the number in the count line: first for current records, then for past records. */
  count: readonly [current: string, history: string]
  /** An explanation of this kind of record, which a button at the end of the count line opens. */
  tip?: Tip
  /** Shows the explanation only while the list has records. */
  tipNeedsRecords?: boolean
  /** Shows the explanation only for the current records. */
  tipIsCurrent?: boolean
  /**
   * Shows the total amount of money above the list. The amount is in the list's answer, in `groupItems.amounts`. With a
   * `path`, a separate request to this path returns three figures, which are shown instead.
   */
  sum?: { tip: Tip; path?: string }
  /** The note below the past records. By default, this is `historyNote`. */
  pastNote?: string
}

const base = '/vqr/api/v1/datalist/'
const listAt = (service: string) => ({ path: `${base}${service}List` })
const withFacets = (service: string) => ({ ...listAt(service), facetPath: `${base}${service}StatList` })
const counted = (noun: string, unit = '条') => [unit + noun, `${unit}历史${noun}`] as const

const involvedSum = {
  tip: {
    title: '涉案总金额',
    text: '涉案总金额是对失信的执行标的汇总计算，且已对属于同一司法案件的执行标的做了去重处理。',
  },
}

export const involvedAmountTip: Tip = {
  title: '涉案金额',
  text: '涉案金额是基于相关生效法律文书确定义务分析得出，仅供参考，并不代表Veqora任何明示、暗示之观点或保证。',
}

export const historyNote =
  '数据来源于官网曾经公开的数据，不代表Veqora任何明示或是暗示的承诺或保证，也不得直接作为任何活动的依据，因参考、使用引起的争议、纠纷等由使用方自行承担。'

/** The note below the past records of the regulatory lists. It differs from `historyNote` in one character. */
const pastNote = historyNote.replace('承诺或保证', '承诺及保证')

const table = {
  judgmentDocuments: { ...withFacets('getRefereeDoc'), countKey: 'wenshulists', count: counted('裁判文书信息', '个') },
  judicialCases: {
    ...withFacets('getCase'),
    count: counted('司法案件信息'),
    tip: {
      title: '司法案件',
      text: '司法案件是结合案件诉讼流程，聚合16类诉讼相关数据，直观呈现案件立案、审理、裁判、执行的整体进程。当前案件列表已对系列案件（相同当事人、相同案由、相同审理进程、相同法院的案件）进行了折叠展示。',
    },
  },
  deliveryAnnouncement: {
    ...withFacets('getDeliver'),
    fields: { deliveryType: 1 },
    listFields: unsorted,
    countKey: 'dnoticelists',
    count: counted('送达公告信息'),
    tip: { title: '送达公告', text: '用公开宣告的方式送达诉讼文书，经过法律规定的一定时间，即视为送达。' },
  },
  courtAnnouncement: {
    ...withFacets('getGongGao'),
    fields: { deliveryType: 1 },
    listFields: { ...unsorted, startRow: '' },
    countKey: 'gonggaolists',
    count: counted('法院公告信息'),
  },
  opencourt: { ...withFacets('getOpenInfo'), countKey: 'noticelists', count: counted('开庭公告信息') },
  filingInformation: { ...withFacets('getInitiateAnno'), countKey: 'lianlists', count: counted('立案信息') },
  executor: {
    ...listAt('getEnforce'),
    countKey: 'zhixinglists',
    count: counted('被执行人信息'),
    tip: { title: '被执行人', text: '指在法定的上诉期满后，或终审判决作出后，拒不履行法院判决或仲裁裁决的当事人。' },
    tipNeedsRecords: true,
    sum: {
      tip: {
        title: '被执行总金额',
        text: '执行标的总金额是对执行标的汇总计算，且已对属于同一司法案件的执行标的做了去重处理。该执行标的总金额仅供参考，以原生效的裁判文书为准。',
      },
    },
  },
  dishonestExecutor: {
    ...listAt('getDishonest'),
    countKey: 'shixinlists',
    count: counted('失信被执行人信息'),
    sum: involvedSum,
  },
  restrictHighconsumption: {
    ...withFacets('getLimitHighInfo'),
    countKey: 'sumptuarylists',
    count: ['条限制高消费信息', '条限制高消费信息'],
    tip: {
      title: '限制高消费',
      text: '被执行人未按执行通知书指定的期间履行生效法律文书确定的给付义务的，人民法院可以限制其高消费。',
    },
    tipNeedsRecords: true,
    sum: involvedSum,
  },
  finalCase: {
    ...withFacets('getEndExecution'),
    countKey: 'endexecutioncaselists',
    count: counted('终本案件信息'),
    tip: {
      title: '终本案件',
      text: '主要指对确无财产可供执行的案件，法院将暂时终结执行程序并做结案处理，待发现财产后继续恢复执行。',
    },
    sum: {
      path: `${base}getEndExecutionAmountsStat`,
      tip: {
        title: '执行标的总金额',
        text: [
          '1、执行标的总金额是对执行标的汇总计算，且对属于同一司法案件的执行标的做了去重处理。',
          '2、未履行总金额是对未履行金额的汇总计算，且已对属于同一司法案件的未履行金额做了去重处理。',
          '3、未履行比例=未履行总金额/执行标的总金额。',
          '4、统计金额仅供参考，以原生效的裁判文书为准。',
        ].join('\n'),
      },
    },
  },
  equityfreeze: {
    ...listAt('getEntAssist'),
    countKey: 'assistancelists',
    count: counted('股权冻结信息'),
    tip: { title: '股权冻结', text: '指人民法院通过限制股权所有者提取或转移自己股权的一种强制措施。' },
  },
  judicialAuction: {
    ...withFacets('getAuctionAnno'),
    count: counted('司法拍卖信息'),
    tip: {
      title: '司法拍卖',
      text: '人民法院在民事案件强制执行程序中，按程序自行进行或委托拍卖公司公开处理债务人的财产，以清偿债权人债权。',
    },
  },
  administrativePenalty: {
    ...withFacets('getEntPenalty'),
    pastNote,
    listFields: unsorted,
    countKey: 'adminpenaltylists',
    count: ['条行政处罚信息', '条行政处罚信息'],
    sum: {
      tip: {
        title: '罚款总金额',
        text: '罚款总金额是Veqora基于大数据和人工智能深度分析得出的处罚总金额（仅计算罚款金额，不包含没收金额、补缴金额等其他金额），仅供参考，并不代表Veqora任何明示、暗示之观点或保证。',
      },
    },
  },
  businessAnomaly: {
    ...listAt('getEpEntIndbus'),
    end: 'full',
    pastNote,
    countKey: 'exceptionss',
    count: counted('经营异常信息'),
  },
  taxViolations: {
    ...listAt('getTxTaxIllegal'),
    end: 'full',
    fields: { isHistory: 0 },
    count: counted('税收违法信息'),
  },
  seriousLllegality: {
    ...listAt('getSeverityIllegal'),
    end: 'full',
    fields: { resultType: '' },
    countKey: 'svlists',
    count: counted('严重违法信息'),
  },
  chattelMortgage: {
    ...listAt('getEntMort'),
    end: 'full',
    pastNote: '',
    fields: { party: '' },
    countKey: 'mpledgelists',
    count: ['条动产抵押信息', '条动产抵押信息'],
  },
  equityPledge: {
    ...listAt('getStockAlter'),
    end: 'full',
    pastNote: `${pastNote}。`,
    facetPath: `${base}getStockAlterStarList`,
    countKey: 'pledgelists',
    count: counted('股权出质信息'),
  },
  taxArrears: {
    ...listAt('getTxTaxArrearAnno'),
    end: 'full',
    pastNote: `${pastNote}。`,
    fields: { currentDate: '' },
    countKey: 'owenoticelists',
    count: counted('欠税公告信息'),
    tip: {
      title: '欠税公告',
      text: '该处所展示的欠税公告仅代表发布日期时的欠税情况，当前该公司是否已完成税款缴交，请自行到税务局网站核实。',
    },
    tipIsCurrent: true,
    sum: {
      tip: {
        title: '累计新发生欠税公告总金额',
        text: '累计新发生欠税总金额是Veqora基于大数据和人工智能深度分析得出的当前新发生欠税金额的汇总，仅供参考，并不代表Veqora任何明示、暗示之观点或保证。',
      },
    },
  },
  simpleNotice: {
    ...listAt('getSimpleCancel'),
    end: 'full',
    fields: { currentDate: '' },
    count: counted('简易注销信息'),
  },
} satisfies Partial<Record<RecordKind, RiskList>>

export type ListKind = keyof typeof table

export const riskLists: Record<ListKind, RiskList> = table
