// Fields that the API sends for each enterprise or person in the monitoring lists.
import { gradeNames, type Dynamic } from '../data/dynamics.ts'
import { isEnterprise, type Party } from '../data/parties.ts'
import { industryCodeOf, photoOf } from '../data/persons/portrait.ts'

export const looksOf = (party: Party) =>
  isEnterprise(party)
    ? { isCompany: 1, logo: party.logo, industryFirstCode: party.industry[0].code, personName: '' }
    : { isCompany: 2, logo: photoOf(party), industryFirstCode: industryCodeOf(party), personName: party.name }

export const byGrade = (dynamics: Dynamic[]) =>
  Object.entries(gradeNames).map(([code, name]) => ({
    code: Number(code),
    name,
    num: dynamics.filter(({ level }) => level === Number(code)).length,
  }))
