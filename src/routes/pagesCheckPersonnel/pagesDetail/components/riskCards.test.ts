/*
 * Checks the number and the rows of each risk card. Each case fills in just the fields that its
 * card reads, so it also shows that missing fields do no harm.
 */
import { expect, test } from 'vitest'
import type { PersonHomeStatistics } from './records'
import { riskCardsOf } from './riskCards'

const high = { riskLevelName: '高风险', riskNum: 3 }

// prettier-ignore
test.each<[PersonHomeStatistics, number, string, unknown]>([
  [{ oneSelfRisk: 9998, riskTotalList: [high] }, 0, '9998', [['高风险', 3]]],
  [{ historyRisk: 9999, hisRiskTotalList: [high] }, 2, '9999+', [['高风险', 3]]],
  [{ riskTotalList: [high] }, 0, '0', undefined],
  [{ relevanceRisk: 5, relevanceType: 1, relevanceTypeNum: 2, relevanceInfo: high }, 1, '5', [['关联企业', 2], ['高风险', 3]]],
  [{ relevanceRisk: 5, relevanceType: 2, relevanceTypeNum: 2 }, 1, '5', [['关联人员', 2]]],
  [{ relevanceRisk: 5, relevanceType: 1, relevanceTypeNum: 0 }, 1, '5', undefined],
  [{ relevanceRisk: 0, relevanceInfo: high }, 1, '0', [['高风险', 3]]],
  [{ tipsRisk: 4, tipsRiskTotalList: [{ riskTypeName: '股东变更', riskNum: 4 }] }, 3, '4', [['股东变更', 4]]],
  [{ newsRisk: 1, newsInfoList: [{ newsTypeName: '消极', newsNum: 1 }] }, 4, '1', [['消极', 1]]],
])('with the risks %j, card %i shows the number %s', (risks, index, count, rows) => {
  // `rows` is compared even where it is undefined: a card that got an empty array instead would
  // fail, since only undefined stands for "no records".
  expect(riskCardsOf(risks)[index]).toMatchObject({ count, rows })
})
