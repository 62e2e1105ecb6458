/** An enterprise or a person that can be put under monitoring. */
export interface MonitorCandidate {
  /** The `pid` of an enterprise or the `personId` of a person. */
  pid: string
  personName?: string
  /** 1 for an enterprise, 2 for a person. */
  isCompany?: number
  /** The name of the enterprise or the person. A search marks the matches by "<em>". */
  entName?: string
  logo?: string
  url?: string
  industryFirstCode?: string
  /** 1 if the user already monitors the enterprise or person, 0 if not. */
  supervisory?: number | string
  riskMap?: { name?: string; counts?: number }[]
}

/** How many enterprises and persons the user monitors, and how many more they may add. */
export interface Quota {
  monitoredNum?: number
  residualMonitoringNum?: number
  monitoredPersonNum?: number
  residualMonitoringPersonNum?: number
}

/** A kind of page on which the user can start to monitor enterprises or persons. `ways` describes each kind. */
export type Way = keyof typeof ways

export const ways = {
  /**
   * The page of the monitoring centre. It lists persons too, and marks the rows that the user already monitors. Its
   * requests contain names, and whether an id is an enterprise's or a person's.
   */
  centre: { knowsKinds: true, counts: true, popup: true },
  /** A page that treats all rows as enterprises. Its requests contain only ids. */
  enterprises: { knowsKinds: false, counts: true, popup: true },
  /** A page like `enterprises` whose rows show only pictures and names. */
  plain: { knowsKinds: false, counts: false, popup: false },
}

/**
 * The two lines of the popup that shows after monitoring has started: how many the user monitors, and how many more are
 * allowed. `kind` decides who is counted: 1 for enterprises, 2 for persons, 3 for both.
 */
export function quotaLines(kind: number, quota: Quota) {
  const told = (enterprises?: number, persons?: number) =>
    ({
      1: ` ${enterprises ?? ''} 家企业`,
      2: `${persons ?? ''} 位人员`,
      3: ` ${enterprises ?? ''} 家企业、${persons ?? ''} 位人员`,
    })[kind]
  const has = told(quota.monitoredNum, quota.monitoredPersonNum)
  const may = told(quota.residualMonitoringNum, quota.residualMonitoringPersonNum)
  return has ? [`您已监控${has}`, `还可以监控${may}`] : []
}
