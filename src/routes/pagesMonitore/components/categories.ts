/** The categories of monitoring events, in the order in which the monitoring centre shows them. */
export const categories = [
  { name: '司法风险', code: 10 },
  { name: '工商风险', code: 11 },
  { name: '监管风险', code: 12 },
  { name: '经营风险', code: 13 },
]
