/*
 * Answers requests for an enterprise's licences: current or past permits, telecom licences and
 * games as lists, and the details of a permit or a telecom licence. A permit is found by its id
 * alone, while a telecom licence is looked up by its number among those of the given enterprise.
 * The telecom page then combines the licence's row with facts about the enterprise, such as its
 * contacts and stock listing.
 */
import { about, type Answers } from '../answers.ts'
import { games, licenceOf, licences, pastLicences, telecomLicences } from '../data/business/licences.ts'
import { listingOf, stockCodeOf } from '../data/business/works.ts'
import type { Enterprise } from '../data/enterprises.ts'
import { legalRepresentative } from '../data/people.ts'
import { telephonesOf } from '../data/profile/contacts.ts'
import { listAnswers } from '../sifter.ts'
import { info, withId } from './common.ts'

/**
 * Returns null without a number, or if none of this enterprise's telecom licences has it.
 */
function telecomPage(enterprise: Enterprise, { certNo }: { certNo?: string }) {
  const licence = certNo && telecomLicences.of(enterprise).find(({ row }) => row.certNo === certNo)
  if (!licence) return null
  const { pid, name, creditCode, address, place, capital, form } = enterprise
  // A row may lack `certBos`. The empty default keeps the scope an array and makes `opCategory` an
  // empty text; otherwise repeated categories are named once, so A, B, A becomes A、B.
  const { certBos = [] } = licence.row
  // One check decides both the market status and the bond code, so the two can't contradict each
  // other.
  const isListed = !!listingOf(enterprise)
  return {
    baseInfoBo: { pid, entName: name, certNo },
    certScopeBos: certBos,
    latestReportBo: licence.hasReport
      ? {
          pid,
          endName: name,
          uncid: creditCode,
          legalPerson: legalRepresentative(enterprise).name,
          permitLicenseNo: certNo,
          dom: address,
          registerArea: place.provinceName,
          regCap: capital ? `${capital}万元` : '',
          opCategory: [...new Set(certBos.map(({ opCategory }) => opCategory))].join('、'),
          entTypeDesc: form.name,
          inMarketStatus: isListed ? '已上市' : '未上市',
          bondCode: isListed ? stockCodeOf(enterprise) : '',
          contactPhone: telephonesOf(enterprise)
            .slice(0, 2)
            .map(({ number }) => number)
            .join(','),
        }
      : null,
  }
}

export const licenceAnswers: Answers = {
  ...listAnswers(info, {
    paths: ['selectPermissionList'],
    // Anything but 1 selects the current licences, also a missing flag, which becomes NaN.
    rowsOf: (enterprise, { isQueryHistory }) => (Number(isQueryHistory) === 1 ? pastLicences : licences).of(enterprise),
    draw: withId,
  }),
  [`GET ${info}/selectPermissionDetailById`]: ({ id }) => {
    const licence = licenceOf(id)
    // The fields of `page` are spread last, so they win over fields of the row with the same name.
    return licence && { ...withId(licence), ...licence.page }
  },

  ...listAnswers(info, { paths: ['selectTelecomCertList'], rowsOf: telecomLicences.of, draw: withId }),
  [`POST ${info}/selectTelecomCertDetail`]: about(telecomPage),

  ...listAnswers(info, {
    paths: ['selectGameList', 'selectGameStatList'],
    rowsOf: games.of,
    menus: { gameCategory: ({ categories }) => categories },
    draw: withId,
  }),
}
