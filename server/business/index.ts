export { jobAnswers } from './jobs.ts'
export { subsidyAnswers } from './subsidies.ts'
