export { exhibitionAnswers } from './exhibitions.ts'
export { onlineAnswers } from './online.ts'
export { premisesAnswers } from './premises.ts'
