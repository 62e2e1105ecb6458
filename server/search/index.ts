export { advancedAnswers } from './advanced.ts'
export { conditionAnswers } from './conditions.ts'
export { personSearchAnswers } from './personSearch.ts'
export { searchAnswers } from './search.ts'
