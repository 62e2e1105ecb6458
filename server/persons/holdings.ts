/*
 * Answers for the enterprises that a person controls, holds indirectly or benefits from.
 * `enterpriseList` builds the handlers of each list and its menus from a function that finds the
 * rows and one that draws them. The benefit list chooses between two sources by the requested
 * `type`, and the totals at the end count those same sources without filters.
 */
import { aboutPerson, type Answers } from '../answers.ts'
import type { Person } from '../data/people.ts'
import {
  controlledBy,
  heldIndirectlyBy,
  holdingsOf,
  ultimatelyOwnedBy,
  type FinalHolding,
} from '../data/registers/holdings.ts'
import { sharesHeldBy } from '../data/shares.ts'
import { facet, matching } from '../lists.ts'
import { enterpriseFields, enterpriseList } from './enterpriseLists.ts'

function holdingRow({ enterprise, percent }: FinalHolding) {
  const { provinceName, cityName, districtName } = enterprise.place
  return {
    ...enterpriseFields(enterprise),
    provinceName,
    cityName,
    districtName,
    industryFirstName: enterprise.industry[0].name,
    shareRatio: percent,
  }
}

/**
 * This list sends the capital as `regCurAmt`, so `regCapAmt` is taken out of the row and put back
 * under that name.
 */
function indirectRow(holding: FinalHolding) {
  const { regCapAmt, ...row } = holdingRow(holding)
  return { ...row, regCurAmt: regCapAmt }
}

const benefitNames = ['直接受益', '间接受益', '直接和间接受益']

function benefitsOf(person: Person, asked: any) {
  const direct = new Set(sharesHeldBy(person).map(({ enterprise }) => enterprise))
  const holdings: (FinalHolding & { reason?: string })[] = (Number(asked.type) === 2 ? holdingsOf : ultimatelyOwnedBy)(
    person,
  )
  // The code adds 1 for a direct holding and 2 for an indirect one, so a holding that is both gets
  // 1 + 2 = 3 and the third of `benefitNames`. A code of 0 would have no name.
  const benefits = holdings.map(holding => ({
    ...holding,
    code: Number(direct.has(holding.enterprise)) + 2 * Number(holding.isIndirect),
  }))
  // The filter by benefit is applied here because the filters shared by all enterprise lists don't
  // include it.
  return matching(benefits, asked, { benefitType: ({ code }, wanted) => code === Number(wanted) })
}

export const holdingAnswers: Answers = {
  ...enterpriseList('selectPersonControllerEnt', controlledBy, holdingRow),
  ...enterpriseList('selectIndirectHolderEnt', heldIndirectlyBy, indirectRow),
  ...enterpriseList(
    'selectFinalBenefit',
    benefitsOf,
    benefit => ({ ...holdingRow(benefit), benefitType: benefitNames[benefit.code - 1], judgeReason: benefit.reason }),
    { 4: benefits => facet(benefits, ({ code }) => [code, benefitNames[code - 1]]) },
  ),

  'POST /vqr/person/baseInfo/selectBenefitStatData': aboutPerson(person => ({
    benefitOwner: ultimatelyOwnedBy(person).length,
    benefitNatural: holdingsOf(person).length,
  })),
}
