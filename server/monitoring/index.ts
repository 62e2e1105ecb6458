export { caseMonitoringAnswers } from './caseMonitoring.ts'
export { monitoringAnswers } from './monitoring.ts'
