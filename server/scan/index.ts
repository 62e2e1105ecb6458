export { scanNewsAnswers } from './news.ts'
export { ownRiskAnswers } from './own.ts'
export { personScanAnswers } from './person.ts'
export { relatedRiskAnswers } from './related.ts'
