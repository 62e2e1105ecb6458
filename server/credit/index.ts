export { creditSearchAnswers } from './creditSearch.ts'
export { dishonestDebtorAnswers } from './dishonestDebtors.ts'
export { judgmentDebtorAnswers } from './judgmentDebtors.ts'
