export { clueListAnswers } from './list.ts'
export { clueWatchAnswers } from './watching.ts'
