export { homeAnswers } from './home.ts'
