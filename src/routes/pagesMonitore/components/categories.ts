/** The categories of risk dynamics, in the order in which the centre shows them. */
export const categories = [
  { name: '司法风险', code: 10 },
  { name: '工商风险', code: 11 },
  { name: '监管风险', code: 12 },
  { name: '经营风险', code: 13 },
]
