/*
 * Answers requests for an enterprise's patents: the list, the counts of its menus and the page of
 * one patent. The rows and buckets that sifter returns come from one description, so a list and
 * its menus use the same records and fields. The row function serves the list and is also the base
 * of the page, to which particulars adds the rest. Some details of the page are drawn from a Dice
 * made from the patent's id.
 */
import { noteVisit } from '../account/history.ts'
import { about, type Answers } from '../answers.ts'
import { daysAgo } from '../data/dates.ts'
import { Dice } from '../data/dice.ts'
import { dayOf, type Enterprise } from '../data/enterprises.ts'
import {
  abstractOf,
  claimsOf,
  foreignPatents,
  pastPatents,
  patentKinds,
  patentOf,
  patents,
  patentStates,
  type Patent,
} from '../data/intellect/patents.ts'
import { isShown, isSparse } from '../data/shelf.ts'
import { namesOf, textOfRight } from '../data/intellect/rights.ts'
import { personName } from '../data/names.ts'
import { pageOf } from '../lists.ts'
import { isPast } from '../risks/riskList.ts'
import { option, sifter, yearOption } from '../sifter.ts'

/** The code of a patent's state in these services. 0 means valid. 9 means "其他" (other), for which no name is sent. */
const lprsOf = ({ state }: Patent) => (state === undefined ? undefined : [9, 0, 2, 3, 4][state])
/**
 * State 0 and a missing state both give an empty name. State 1 has the code 0 but is named by
 * patentStates[1].
 */
const lprsNameOf = ({ state }: Patent) => (state ? patentStates[state] : '')

function patentsAsked(enterprise: Enterprise, asked: any) {
  // The international flag is checked first, so it wins over isHistory. It may come as 1 or '1',
  // hence the conversion.
  if (Number(asked.isInternation) === 1) return foreignPatents.of(enterprise)
  return (isPast(asked) ? pastPatents : patents).of(enterprise)
}

const { rows, buckets } = sifter<Patent>({
  rowsOf: patentsAsked,
  menus: {
    patentType: ({ kind }) => option(kind, patentKinds[kind!]),
    // The option's value is the code sent as lprs, not the stored state: patents in state 1 are
    // selected with 0.
    status: patent => option(lprsOf(patent), lprsNameOf(patent)),
    applyYear: ({ applyDate }) => yearOption(applyDate),
    applyPulYear: ({ pubDate }) => yearOption(pubDate),
  },
  textOf: textOfRight,
  sorts: { applyDate: 'applyDate', applyPubDate: 'pubDate' },
})

const row = (patent: Patent) => ({
  id: patent.id,
  patentName: patent.name,
  patentType: patentKinds[patent.kind!],
  lprs: lprsOf(patent),
  lprsName: lprsNameOf(patent),
  applyNo: patent.applyNo,
  applyDate: patent.applyDate,
  applyPubNo: patent.pubNo,
  applyPubDate: patent.pubDate,
  fbtime: patent.past ? patent.pubDate : undefined,
  inventor: patent.inventors,
  applicant: namesOf(patent.owners),
})

/**
 * The flow runs forwards from application to expiry, while the legal states start with the latest.
 * With days at 1000, examination is taken at 740 and the grant at 710. In state 4 there is no
 * grant: its step stays in the flow as null, but its legal state is left out.
 */
function procedure({ owner, days, state, applyDate, pubDate }: Patent) {
  const granted = state === 4 ? null : dayOf(owner, days - 290)
  return {
    flowList: [
      { name: '申请', value: applyDate },
      { name: '申请公布', value: pubDate },
      { name: '授权', value: granted },
      { name: '预估到期', value: daysAgo(days - 7305) },
    ],
    lawStatusList: [
      ...(granted ? [{ date: granted, status: '授权' }] : []),
      { date: dayOf(owner, days - 260), status: '实质审查的生效' },
      { date: pubDate, status: '公开' },
    ],
  }
}

function particulars(patent: Patent, asHtml: boolean) {
  // The fields below draw from this in the order in which they are written, so a draw added or
  // moved among them can shift later values.
  const dice = new Dice(patent.id)
  // A patent picked by isShown has three pictures, of which the third points to a missing file.
  // Others have none to two, as the dice decide.
  const figure = (number: number) =>
    `/web/${isShown(patent, 0) && number === 3 ? 'missing' : 'figure'}/${patent.id}-${number}.svg`
  const claims = claimsOf(patent)
  return {
    acceptBureau: patent.office,
    address: patent.owner.address,
    applyPostalCode: dice.digits(6),
    agency: patent.agent,
    agencyPerson: personName(dice),
    ...(patent.abroad
      ? { priority: `CN${dice.digits(12)}`, priorityDate: dayOf(patent.owner, patent.days + 200) }
      : procedure(patent)),
    brief: abstractOf(patent),
    sovereignty: asHtml ? claims.map(claim => `<p>${claim}</p>`).join('') : claims.join('\n'),
    imageUrl: figure(0),
    imgUrlList: [1, 2, 3]
      .slice(0, isShown(patent, 0) ? 3 : dice.whole(0, 2))
      .map(figure)
      .join(','),
  }
}

export const patentAnswers: Answers = {
  'POST /vqr/api/v1/datalist/getInPatentInfoList': about((enterprise, asked) =>
    pageOf(rows(enterprise, asked), asked, row),
  ),

  'POST /vqr/api/v1/datalist/getInPatentInfoStatList': about((enterprise, asked) => {
    const counted = (field: string) => buckets(enterprise, asked, field)
    const type = Number(asked.selectType)
    if (type === 1) return { patentTypes: counted('patentType') }
    if (type === 2) return { lprs: counted('status') }
    // Other values of selectType get both year menus at once.
    return { applyYears: counted('applyYear'), applyPulYears: counted('applyPulYear') }
  }),

  'GET /vqr/api/v1/datalist/getInPatentInfoDetails'({ id, applyNo, type }, { user }) {
    const patent = patentOf(id || applyNo)
    if (!patent) return null
    // The page for international patents (`type` 1) isn't added to the browse history.
    if (Number(type) !== 1)
      noteVisit(user, { browseType: 9, keyId: patent.id, browseName: patent.name, url: '', industryFirstCode: '' })
    // Spreading false adds nothing, so a sparse patent has just the fields of its row. For type 1
    // the claims are sent as HTML paragraphs instead of lines.
    return { ...row(patent), ...(!isSparse(patent) && particulars(patent, Number(type) === 1)) }
  },
}
