export { personAnswers } from './person.ts'
export { personProfileAnswers } from './profile.ts'
export { resumeAnswers } from './resume.ts'
export { tieAnswers } from './ties.ts'
