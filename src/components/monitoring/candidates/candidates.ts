/** An enterprise or a person that can be put under monitoring. */
export interface MonitorCandidate {
  /** That of an enterprise, or a `personId`. */
  pid: string
  personName?: string
  /** 1 an enterprise, 2 a person. */
  isCompany?: number
  /** Also a person's name; a search marks its hits in it. */
  entName?: string
  logo?: string
  url?: string
  industryFirstCode?: string
  /** 1 when the user monitors it, 0 when not. */
  supervisory?: number | string
  riskMap?: { name?: string; counts?: number }[]
}

/** What the user monitors after an add, and what may still be added. */
export interface Quota {
  monitoredNum?: number
  residualMonitoringNum?: number
  monitoredPersonNum?: number
  residualMonitoringPersonNum?: number
}

/** The three ways to add, which differ as `ways` says. */
export type Way = keyof typeof ways

export const ways = {
  /** Knows persons and what is monitored already, and sends whole rows. */
  centre: { knowsKinds: true, counts: true, popup: true },
  /** Calls everybody an enterprise, and sends ids. */
  enterprises: { knowsKinds: false, counts: true, popup: true },
  /** Only pictures and names. */
  plain: { knowsKinds: false, counts: false, popup: false },
}

/** The two lines after an add. `kind` is 1 for an enterprise, 2 for a person, 3 for a whole list. */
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
