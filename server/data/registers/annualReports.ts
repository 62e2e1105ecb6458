import { notable, type Enterprise } from '../enterprises.ts'

/** The years before this one, newest first. */
export const lastYears = (length: number) => Array.from({ length }, (_, back) => new Date().getFullYear() - 1 - back)

/** The years for which an enterprise has an annual report, newest first: those of the last six in which it existed. */
export const reportYearsOf = (enterprise: Enterprise) =>
  enterprise === notable().bare ? [] : lastYears(6).filter(year => year >= Number(enterprise.established.slice(0, 4)))
