/**
 * How many cases the user monitors, how many the user may monitor, and how many are at each stage of the proceedings.
 */
export interface CaseSummary {
  alreadySuperNum?: number | null
  superNumLimit?: number | null
  procedureList?: { procedureName?: string | null; num?: number | null }[] | null
}
