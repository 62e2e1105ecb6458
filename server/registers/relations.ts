/*
 * Answers requests for the people who benefit from or control an enterprise, and for the
 * enterprises and holders connected with it by common telephone numbers or common holdings. Each
 * handler takes the enterprise from `about`, gets its items from the data modules and gives them
 * to `pageOf` with a function that shapes one row. The three lists of owners share `ownerRow`, so
 * their fields stay alike. Nothing is stored here between requests.
 */
import { about, type Answers } from '../answers.ts'
import type { Enterprise } from '../data/enterprises.ts'
import { twoDecimals } from '../data/numbers.ts'
import { isPerson, legalRepresentative, postsOf, type Person } from '../data/people.ts'
import { ultimateOwners } from '../data/registers/holdings.ts'
import { heldTogether, reachedTogether } from '../data/registers/relations.ts'
import { beneficiariesOf, controllersOf, sharesOf, type Share } from '../data/shares.ts'
import { relatedInfo } from './holders.ts'
import { pageOf } from '../lists.ts'

interface Owner {
  person: Person
  percent: number
}

/**
 * People and enterprises without a logo get a single space, so the field is a non-empty text in
 * every case.
 */
const picture = (holder: Person | Enterprise) => (!isPerson(holder) && holder.logo) || ' '

/**
 * Compares the person's total percentage with the part held directly to name the kind of holding.
 * With a total of 60 and 40 held directly, both kinds are listed; with 40 and 40 only the direct
 * one; with 60 and no direct share only the indirect one.
 */
function ownerRow(enterprise: Enterprise, { person, percent }: Owner) {
  // People are matched by identity, so the owner must be the same object as the holder in the list
  // of shares. Without a direct share the value is 0, which `filter(Boolean)` later removes.
  const direct = sharesOf(enterprise).find(({ holder }) => holder === person)?.percent ?? 0
  return {
    pid: enterprise.pid,
    invPid: '',
    invName: person.name,
    benefitShare: percent,
    benefitTypeDesc: [direct && '直接持股', percent > direct && '间接持股'].filter(Boolean).join('、'),
    positionCn:
      postsOf(enterprise)
        .find(({ holder }) => holder === person)
        ?.positions.join('、') ?? '',
    relateEntStatInfo: relatedInfo(person),
  }
}

/**
 * Takes the two shares in one enterprise, first that of the enterprise asked about, then that of
 * its co-shareholder. Swapping them would exchange the two percentages. The sum passes through
 * `twoDecimals` because adding fractions can leave a tail: 0.1 + 0.2 gives 0.30000000000000004.
 */
const sharedEnterprise = ([own, other]: [Share, Share]) => ({
  entName: own.enterprise.name,
  pid: own.enterprise.pid,
  imgUrl: picture(own.enterprise),
  industryFirstCode: own.enterprise.industry[0].code,
  selfInvInsto: own.percent,
  shareholderInvInsto: other.percent,
  commonInvInsto: twoDecimals(own.percent + other.percent),
})

export const relationAnswers: Answers = {
  'POST /vqr/api/v1/business/ultimateBenefitPersonList': about((enterprise, asked) =>
    pageOf(ultimateOwners(enterprise), asked, owner => ({ ...ownerRow(enterprise, owner), reason: owner.reason })),
  ),

  'POST /vqr/api/v1/business/benefitPersonList': about((enterprise, asked) =>
    pageOf(beneficiariesOf(enterprise), asked, owner => ownerRow(enterprise, owner)),
  ),

  'POST /vqr/api/v1/business/actualControllerList': about((enterprise, asked) =>
    pageOf(controllersOf(enterprise), asked, owner => ownerRow(enterprise, owner)),
  ),

  'POST /vqr/api/v1/business/suspectRelList': about((enterprise, asked) => {
    // The names are filtered before paging, so pages are cut from the matches alone. Spaces around
    // the keyword are ignored, but upper and lower case count as different.
    const related = reachedTogether(enterprise).filter(({ enterprise: { name } }) =>
      name.includes(asked.keyword?.trim() ?? ''),
    )
    // Capital and currency are filled or left out together, so no currency appears beside a
    // missing or zero capital. `numbers` holds what the two enterprises have in common.
    return pageOf(related, asked, ({ enterprise: other, numbers }) => ({
      pid: other.pid,
      entName: other.name,
      imgUrl: picture(other),
      industryFirstCode: other.industry[0].code,
      legalPerson: legalRepresentative(other).name,
      regCap: other.capital ? String(other.capital) : '',
      regCapCur: other.capital ? '万人民币' : '',
      esDateDesc: other.established,
      relType: '相同联系电话',
      contactList: numbers,
    }))
  }),

  'POST /vqr/api/v1/business/associateShareholderList': about((enterprise, asked) =>
    pageOf(heldTogether(enterprise), asked, ({ holder, pairs }) => ({
      invName: holder.name,
      invPid: isPerson(holder) ? '' : holder.pid,
      imgUrl: picture(holder),
      industryFirstCode: isPerson(holder) ? '' : holder.industry[0].code,
      commomCount: pairs.length,
      commonEpList: pairs.map(sharedEnterprise),
    })),
  ),
}
