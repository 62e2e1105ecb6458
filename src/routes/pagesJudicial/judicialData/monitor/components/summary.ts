/** The number of monitored cases, the number allowed, and the number at each stage. */
export interface CaseSummary {
  alreadySuperNum?: number | null
  superNumLimit?: number | null
  procedureList?: { procedureName?: string | null; num?: number | null }[] | null
}
