/** How many cases the user monitors and may monitor, and how many stand at each stage. */
export interface CaseSummary {
  alreadySuperNum?: number | null
  superNumLimit?: number | null
  procedureList?: { procedureName?: string | null; num?: number | null }[] | null
}
