export { personAnswers } from './person.ts'
