/*
 * Generates the certificate records of enterprises and the data of a certificate's page.
 * `certificatesOf` first settles up to three kinds for an enterprise, and the entries of the
 * `certificates` shelf then share these kinds out among themselves. `partsOf` builds the page from
 * a finished entry and draws nothing new, so the page agrees with the row.
 */
import { dateAfter, daysSince } from '../dates.ts'
import { Dice, remembered } from '../dice.ts'
import type { Enterprise } from '../enterprises.ts'
import { isShown, isSparse, optional, shelf } from '../shelf.ts'
import { recordCount } from '../records.ts'
import { dateOf, tradesOf, yearsAfter } from './common.ts'

// prettier-ignore
export const certificateKinds = [
  '电信设备进网许可证', '强制性产品认证', '排污许可证', '办学许可证', '安全生产许可证', '金融许可证', '食品生产许可证', '食品经营许可证', '质量管理体系认证（ISO9001）',
].map((name, index) => ({ code: String(index + 1), name }))

/** The kinds of certificate that an enterprise has. */
export const certificatesOf = remembered((enterprise: Enterprise) =>
  new Dice('certificates', enterprise.number).some(certificateKinds, Math.min(3, recordCount(enterprise, '资质证书'))),
)

const issuers = ['北京衡准认证中心有限公司', '上海砚衡质量认证有限公司', '华澄标准技术检验认证集团有限公司']

export const certificates = shelf(7, '资质证书', (dice, entry) => {
  const { owner, number, id } = entry
  const kinds = certificatesOf(owner)
  // The kinds repeat in turn: with three kinds, entries 0, 3 and 6 share the first. The list must
  // not be empty, or `kind.name` below throws.
  const kind = kinds[number % kinds.length]
  const issueDate = dateOf(entry, '资质证书', 1800, dice)
  // Issue dates go back up to 1800 days, which is more than four years, so the oldest certificates
  // can have expired. They show 失效 whatever status was drawn.
  const validTo = yearsAfter(issueDate, 4)
  const drawn = ['有效', '注销', '暂停'][number] ?? dice.pick(['有效', '有效', '有效', '正常', '撤销', '注销'])
  // Each renewal moves the first issue back four years, but not past the founding date: issued in
  // 2023 with two renewals gives 2015, or 2018 if the enterprise was founded then. Sorting puts
  // the later date at index 1.
  const renewals = dice.whole(0, 3)
  return {
    firstIssued: [yearsAfter(issueDate, -4 * renewals), owner.established].sort()[1],
    kind: isSparse(entry) ? undefined : kind,
    row: optional(entry, {
      certName: kind.name,
      certStatus: daysSince(validTo) > 0 ? '失效' : drawn,
      certNo: `Q${id}R${renewals}M`,
      issueParty: dice.pick(issuers),
      issueDate,
      validTo,
    }),
  }
})

export type Certificate = ReturnType<typeof certificates.of>[number]

/**
 * The four parts of a certificate's page. One sample certificate has only one part, to test a page with missing parts.
 */
export function partsOf(certificate: Certificate) {
  const { owner, row } = certificate
  // The position in `issuers`, from 1, becomes part of the number, website and address, so
  // reordering that list changes them. The second issuer gets a number ending in 902.
  const issuer = issuers.indexOf(row.issueParty!) + 1
  const authCertInfoBo = optional(certificate, {
    issueParty: row.issueParty,
    authPartyNo: `CNCA-R-2002-90${issuer}`,
    authPartyValidTo: '2034-12-10',
    authPartyStatus: '有效',
    website: `www.example.com/certification/${issuer}`,
    authPartyAddress: `北京市海淀区砚池路${issuer}8号`,
    authPartyScope: '产品认证；质量管理体系认证；环境管理体系认证；信息安全管理体系认证；服务认证',
  })
  if (isShown(certificate, 2)) return { authCertInfoBo }
  const country = `中国 ${owner.place.provinceName}`
  return {
    certInfoBo: optional(certificate, {
      ...row,
      firstCertDate: certificate.firstIssued,
      infoReportDate: dateAfter(row.issueDate!, 7),
      certStrandard: 'GB/T 19001-2016/ISO 9001:2015',
      productCategory: owner.industry[2].name,
      productName: tradesOf(owner).join('、'),
    }),
    authEntrustInfoBo: { certEntName: owner.name, certEntLoc: country, uncid: owner.creditCode },
    producerUnitInfoBo: { producerName: owner.name, producerAddress: country, produceEntUncid: owner.creditCode },
    authCertInfoBo,
  }
}
