export { monitoringAnswers } from './monitoring.ts'
