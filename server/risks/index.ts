export { caseListAnswers } from './caseList.ts'
export { courtListAnswers } from './courtLists.ts'
export { relationListAnswers } from './relationList.ts'
