// Finds records that hint at an enterprise's property (property clues), such as bonds and patents.
import { bonds } from '../business/bonds.ts'
import { certificates } from '../business/certificates.ts'
import { financingOf } from '../business/financing.ts'
import { licences, pastLicences, telecomLicences } from '../business/licences.ts'
import { tenders, type Tender } from '../business/tenders.ts'
import { Dice } from '../dice.ts'
import { dayOf, type Enterprise } from '../enterprises.ts'
import { websitesOf } from '../intellect/channels.ts'
import { software, works } from '../intellect/copyrights.ts'
import { patentKinds, patents } from '../intellect/patents.ts'
import { markStates, trademarks } from '../intellect/trademarks.ts'
import { isShown } from '../shelf.ts'
import type { ClueCode } from './codes.ts'
import { name, names, ofEnterprises, sum, text, viewsOf, type Source } from './views.ts'

const issuedBonds: Source<Enterprise> = owner =>
  viewsOf(100101, bonds.of(owner), {
    date: ({ row }) => row.bondIssueDate,
    amount: ({ row }) => Number(row.actualIssueAm) * 10_000,
    tell: ({ id, row }) => ({
      content: [
        text('债券名称', row.bondName),
        text('债券类型', row.bondType),
        sum('发行量', row.actualIssueAm, '亿元'),
      ],
      jump: { id },
    }),
  })

function financing(owner: Enterprise, code: ClueCode, namesInvestors: boolean) {
  const events = financingOf(owner).filter(({ fundNames }) => Boolean(fundNames) === namesInvestors)
  return viewsOf(code, events, {
    date: ({ fundDate }) => fundDate,
    amount: ({ investAmount }) => parseFloat(investAmount),
    tell: ({ projectId, projectName, currentStage, investAmount, valuation, fundNames }) => ({
      content: [
        text('项目名称', projectName),
        text('融资轮次', currentStage),
        sum('融资金额', investAmount),
        text('估值', valuation),
        text('投资方', fundNames),
      ],
      jump: { projectId },
    }),
  })
}

const raised: Source<Enterprise> = owner => [...financing(owner, 100103, true), ...financing(owner, 120101, false)]

const tendered: Source<Enterprise> = owner => {
  const unit = ({ pid, entName }: NonNullable<Tender['buyer']>) => ({ pid, name: entName })
  const rule = {
    date: ({ date }: Tender) => date,
    amount: ({ amount }: Tender) => amount,
    tell: ({ id, projectId, name: title, buyer, winners = [], amount }: Tender) => ({
      content: [
        text('项目名称', title),
        name('招采单位', unit(buyer!)),
        names('中标单位', winners.map(unit)),
        sum('中标金额', amount, '万元'),
      ],
      jump: { id, projectId },
    }),
  }
  const [called, won] = [1, 2].map(own => tenders.of(owner).filter(({ role }) => role === own))
  return [...viewsOf(100301, won, rule), ...viewsOf(110301, called, rule)]
}

const permitted: Source<Enterprise> = owner => {
  type Licence = ReturnType<typeof licences.of>[number]
  const rule = {
    date: ({ row }: Licence) => row.permissionDate,
    tell: ({ id, row }: Licence) => ({
      content: [
        text('许可名称', row.permissionName),
        text('许可编号', row.permissionNo),
        text('许可机关', row.authParty),
      ],
      jump: { id },
    }),
  }
  return [...viewsOf(100501, licences.of(owner), rule), ...viewsOf(110501, pastLicences.of(owner), rule)]
}

/**
 * Property clues from telecom licences. These licences have no date, so the dates of the clues are made up. One clue
 * has broken JSON as its content, to test that the app copes with it.
 */
const telecom: Source<Enterprise> = owner =>
  viewsOf(100502, telecomLicences.of(owner), {
    date: licence => licence.row.certNo && dayOf(owner, isShown(licence, 0) ? 1 : new Dice(licence.id).whole(40, 1800)),
    tell(licence) {
      const { certNo, certBos } = licence.row
      const content = [text('许可证号', certNo), text('业务种类', certBos![0].opCategory)]
      return { content: isShown(licence, 0) ? JSON.stringify(content).slice(0, 30) : content, jump: { certNo } }
    },
  })

const certified: Source<Enterprise> = owner =>
  viewsOf(120505, certificates.of(owner), {
    date: ({ row }) => row.issueDate,
    tell: ({ id, row }) => ({
      content: [text('证书名称', row.certName), text('证书编号', row.certNo), text('证书状态', row.certStatus)],
      jump: { id },
    }),
  })

const rights: Source<Enterprise> = owner => [
  ...viewsOf(120501, trademarks.of(owner), {
    date: ({ applyDate }) => applyDate,
    tell: ({ id, name, applyNo, state }) => ({
      content: [text('商标名称', name), text('申请号', applyNo), text('商标状态', markStates[state])],
      jump: { id },
    }),
  }),
  ...viewsOf(120502, patents.of(owner), {
    date: ({ applyDate }) => applyDate,
    tell: ({ id, name, applyNo, kind }) => ({
      content: [text('专利名称', name), text('申请号', applyNo), text('专利类型', patentKinds[kind!])],
      jump: { id },
    }),
  }),
  ...viewsOf(120503, software.of(owner), {
    date: ({ regDate }) => regDate,
    tell: ({ name, regNo, version }) => ({
      content: [text('软件名称', name), text('登记号', regNo), text('版本号', version)],
    }),
  }),
  ...viewsOf(120504, works.of(owner), {
    date: ({ regDate }) => regDate,
    tell: ({ name, regNo, kind }) => ({
      content: [text('作品名称', name), text('登记号', regNo), text('作品类别', kind)],
    }),
  }),
  ...viewsOf(120506, websitesOf(owner), {
    date: ({ checkDate }) => checkDate,
    tell: ({ siteName, siteDomain, recordId }) => ({
      content: [text('网站名称', siteName), text('域名', siteDomain), text('备案号', recordId)],
    }),
  }),
]

export const businessSources = [ofEnterprises(issuedBonds, raised, tendered, permitted, telecom, certified, rights)]
