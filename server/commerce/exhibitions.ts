/*
 * Answers requests about exhibitions: those that an enterprise attended, the exhibitors of one
 * exhibition and the details of an exhibition hall. The first list sends each exhibition's
 * `expoId`, by which the second service finds the exhibitors.
 */
import { about, type Answers } from '../answers.ts'
import { exhibitions, exhibitionsOf, halls, type Exhibition, type Exhibitor } from '../data/commerce/exhibitions.ts'
import { Dice } from '../data/dice.ts'
import { personName } from '../data/names.ts'
import { paragraphs } from '../html.ts'
import { byText, matching, pageOf } from '../lists.ts'

function exhibitorRow({ name, enterprise }: Exhibitor, { startDate }: Exhibition) {
  // An exhibitor without an enterprise in the sample data has only a name. The empty `pid` tells
  // the two kinds apart.
  if (!enterprise) return { pid: '', entName: name, logo: ' ' }
  // The dice depend on the enterprise and not on the exhibition, so its contact details don't vary
  // with the exhibition.
  const dice = new Dice('exhibitor', enterprise.number)
  return {
    pid: enterprise.pid,
    entName: name,
    logo: enterprise.logo,
    industryFirstCode: enterprise.industry[0].code,
    contact: personName(dice),
    entMobile: `154${dice.digits(8)}`,
    email: `${enterprise.latin}@example.com`,
    qq: dice.digits(9),
    fax: `${enterprise.place.areaCode}-${dice.digits(8)}`,
    expoStartDate: startDate,
  }
}

export const exhibitionAnswers: Answers = {
  'POST /vqr/api/v1/datalist/getBuExpoInfoList': about((enterprise, asked) => {
    const found = matching(exhibitionsOf(enterprise), asked, {
      keyword: ({ expoName, expoProject, expoDesc }, word) =>
        [expoName, expoProject, expoDesc].join(' ').includes(word.trim()),
    })
    // The exhibitors are taken out of the row because they have a service of their own.
    return pageOf(found, asked, ({ exhibitors: _exhibitors, ...row }) => row)
  }),

  'POST /vqr/api/v1/datalist/getBuExpoEntList': asked => {
    const fair = exhibitions().find(({ expoId }) => expoId === String(asked.expoId))
    const found = matching(fair?.exhibitors ?? [], asked, { entName: byText('name') })
    // For an unknown exhibition the list is empty, so `exhibitorRow` isn't called and `fair` is
    // defined wherever it is used.
    return pageOf(found, asked, exhibitor => exhibitorRow(exhibitor, fair!))
  },

  'GET /vqr/api/v1/datalist/getBuExpoCenterDetail': ({ centerId }) => {
    const hall = halls().find(hall => hall.centerId === centerId)
    const latest = exhibitions().filter(fair => fair.centerId === centerId)
    // An unknown hall gives undefined. The three names are the first in the order of
    // `exhibitions()`, which isn't sorted here.
    return hall && { ...hall, latestExpo: paragraphs(...latest.slice(0, 3).map(({ expoName }) => expoName)) }
  },
}
