/*
 * Answers requests about the legal representative, the former representatives, the shareholders
 * and the branches of an enterprise. The handlers get their data from the functions in `data`, and
 * the lists then pass through `pageOf`, which applies the paging that was asked for and draws the
 * rows.
 */
import { about, type Answers } from '../answers.ts'
import { branchesOf, type Enterprise } from '../data/enterprises.ts'
import { formerPostsOf, legalRepresentative, postsOf } from '../data/people.ts'
import { handoverOf } from '../data/registers/changes.ts'
import { beneficiariesOf, controllersOf, paymentOf, sharesOf, type Share } from '../data/shares.ts'
import { holderRow } from './holders.ts'
import { byField, matching, pageOf } from '../lists.ts'

/**
 * Puts the subscribed amount and the paid amount of a share side by side, after the fields that
 * describe the holder.
 */
function contributionRow(share: Share) {
  const { holder, percent, amount, date } = share
  const { paid, paidOn } = paymentOf(share)
  return {
    ...holderRow(holder),
    invInsto: percent,
    invSubConAm: amount,
    invSubConDateDesc: date,
    invAcConAm: paid,
    invAcConDateDesc: paidOn,
  }
}

/**
 * The id is left out for numbers divisible by 9: branch 18 has none, branch 19 has one.
 */
const branchRow = (branch: Enterprise) => ({
  // Some branches are sent without an id. The app has to cope with that.
  branchPid: branch.number % 9 ? branch.pid : '',
  branchEntName: branch.name,
  entName: branch.name,
  imgUrl: branch.logo,
  industryFirstCode: branch.industry[0].code,
  entStatus: branch.status,
  legalPerson: legalRepresentative(branch).name,
  provinceName: branch.place.provinceName,
  cityName: branch.place.cityName,
  district: branch.place.districtName,
  esDateDesc: branch.established,
})

export const basicAnswers: Answers = {
  'GET /vqr/api/v1/business/getLegalPerson': about(enterprise => {
    // The legal representative is the holder of the first post. `postsOf` therefore has to return
    // at least one post, or this line throws. The comparisons below are by identity, so they need
    // the same object from the posts, shares, controllers and beneficiaries.
    const [{ holder, positions }] = postsOf(enterprise)
    return {
      name: holder.name,
      positionCn: positions.join('、'),
      invInsto: sharesOf(enterprise).find(share => share.holder === holder)?.percent ?? 0,
      isActualController: controllersOf(enterprise).some(({ person }) => person === holder),
      isUltimateBenefit: beneficiariesOf(enterprise).some(({ person }) => person === holder),
    }
  }),

  'POST /vqr/api/v1/business/historyLegalPersonList': about((enterprise, asked) => {
    const former = formerPostsOf(enterprise).filter(({ positions }) => positions.includes('法定代表人'))
    // One date for the whole enterprise, so all former representatives in the list have the same
    // day of discharge.
    const left = handoverOf(enterprise)
    return pageOf(
      former.map(({ holder }) => ({ name: holder.name, dischargeDateDesc: left })),
      asked,
    )
  }),

  'POST /vqr/api/v1/business/shareholderCurrentList': about((enterprise, asked) =>
    pageOf(sharesOf(enterprise), asked, contributionRow),
  ),

  'POST /vqr/api/v1/business/branchList': about((enterprise, asked) => {
    // A status of 0 or none becomes an empty string, which lets all branches through. Otherwise
    // only branches with exactly that status are left, and the total counts those.
    const branches = matching(
      branchesOf(enterprise),
      { entStatus: asked.entStatus || '' },
      { entStatus: byField('status') },
    )
    return pageOf(branches, asked, branchRow)
  }),
}
