export { caseMonitoringAnswers } from './caseMonitoring.ts'
export { dynamicsAnswers } from './dynamics.ts'
export { monitoringAnswers } from './monitoring.ts'
