import type { Tip } from '@/components/records/figure'

/** The explanations of the five tabs of an enterprise's risk scan. */
// prettier-ignore
export const scanExplanation: Tip[] = [
  { title: '自身风险', text: '该企业自身存在的高风险、中风险、警示信息。' },
  { title: '关联风险', text: '关联方的司法诉讼、政府监管及经营预警等信息。关联企业包括企业股东（持股5%以上）、对外投资企业（持股5%以上）及分公司；关联人员包括法定代表人、股东（持股5%以上）及主要人员。' },
  { title: '历史风险', text: '该企业自身曾经存在的司法、经营、监管等风险信息。这些风险可能已经处理完毕，但对于评估企业过去的状况有较大帮助。' },
  { title: '提示信息', text: '该企业自身、关联企业及关联人员存在的提示类信息。' },
  { title: '敏感舆情', text: '该企业自身、关联企业及关联人员的敏感舆情信息，经过AI识别后，由专业人员审核确认。' },
]

// prettier-ignore
export const personScanExplanation: Tip[] = [
  { title: '自身风险', text: '该人员自身存在的高风险、中风险、警示信息。' },
  { title: '关联风险', text: '关联方的司法诉讼、政府监管及经营预警等信息。TA的关联企业包括担任法定代表人的企业、对外投资企业（持股5%以上）及任职的企业。' },
  { title: '历史风险', text: '该人员自身曾经存在的司法、经营、监管等风险信息。这些风险可能已经处理完毕，但对于评估其过去的状况有较大帮助。' },
  { title: '提示信息', text: '该人员自身及关联企业存在的提示类信息。' },
  { title: '敏感舆情', text: 'TA自身及关联企业的敏感舆情信息，经过AI识别后，由专业人员审核确认。' },
]

/**
 * The disclaimers. `scanNote` is shown below the risk scan of an enterprise or group. `scanListNote` is shown below a
 * person's risk scan, and below lists that open from any risk scan.
 */
export const scanNote =
  '风险扫描中的数据是基于公开信息通过风险模型大数据分析后的结果，风险等级是基于具体身份、处罚结果的严重程度进行的判断，仅供用户参考，并不代表Veqora的任何明示。'
export const scanListNote =
  '风险扫描中的数据是基于公开信息通过风险模型大数据分析后的结果，仅供用户参考，并不代表Veqora的任何明示/暗示之观点或保证。'

/**
 * The title of `RelatedItemsPage` and `RelatedPartiesPage`. `scanNum` is the index of the scan's tab that has opened
 * the page.
 */
export const moreTitleOf = (scanNum?: string) =>
  ['自身风险', '关联提醒', '历史风险', '提示信息'][Number(scanNum)] ?? '自身风险'
