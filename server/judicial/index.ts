export { judicialMonitoringAnswers } from './monitoring.ts'
export { judicialSearchAnswers } from './search.ts'
