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
  /** The number of monitoring events in each category. */
  riskMap?: Count[]
  /** The number of monitoring events of each grade. */
  gradeMap?: Count[]
  /** The number of monitoring events for each kind of record, such as "开庭公告". */
  dimensionalityMap?: Count[]
}

export const overviewQuestion = (data: object) =>
  ({ path: '/user/api/v1/pageList/searchMonitoringOverview', data, method: 'POST' }) as const
