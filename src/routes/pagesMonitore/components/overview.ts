export interface Count {
  name?: string
  code?: string | number
  num?: number
}

export interface MonitoringOverview {
  entNum?: number
  /** How many enterprises the user may monitor. */
  totality?: number
  personNum?: number
  /** How many persons the user may monitor. */
  personSupNum?: number
  /** Dynamics by category, by grade and by dimension. */
  riskMap?: Count[]
  gradeMap?: Count[]
  dimensionalityMap?: Count[]
}

export const overviewQuestion = (data: object) =>
  ({ path: '/user/api/v1/pageList/searchMonitoringOverview', data, method: 'POST' }) as const
