export { historyAnswers } from './history.ts'
export { signInAnswers } from './signIn.ts'
export { userAnswers } from './user.ts'
