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
  /** 1 when the user monitors it, 0 when not. */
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

/** The page from which enterprises and persons are added. */
export type Way = keyof typeof ways

export const ways = {
  /** The monitoring centre: lists persons too, marks who is monitored already, and sends ids with names and kinds. */
  centre: { knowsKinds: true, counts: true, popup: true },
  /** A page that treats all rows as enterprises and sends only their ids. */
  enterprises: { knowsKinds: false, counts: true, popup: true },
  /** A page like `enterprises` whose rows show only pictures and names. */
  plain: { knowsKinds: false, counts: false, popup: false },
}

/** The two lines of the popup. They count enterprises if `kind` is 1, persons if it is 2, and both if it is 3. */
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
