export { scanNewsAnswers } from './news.ts'
export { ownRiskAnswers } from './own.ts'
export { relatedRiskAnswers } from './related.ts'
