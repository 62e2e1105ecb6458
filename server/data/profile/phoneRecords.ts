/*
 * Turns an enterprise's telephones into detailed records with a contact, a region, a carrier,
 * sources and flags. Two seeds are at work. The carrier is drawn from the number alone, so a
 * shared number has the same one at every enterprise. The contact, the activity and the sources
 * are seeded with the enterprise's number too, so they can differ between enterprises that share a
 * telephone.
 */
import { othersAt, telephonesOf, websiteOf, type Telephone } from './contacts.ts'
import { Dice } from '../dice.ts'
import type { Enterprise } from '../enterprises.ts'
import { personName } from '../names.ts'
import { isPerson, legalRepresentative, postsOf, type Post } from '../people.ts'
import { places } from '../places.ts'
import { sharesOf } from '../shares.ts'

const carriers = ['中国移动', '中国电信', '中国联通']
const clerks = ['销售经理', '人事专员', '客服', '前台']

/** Sources of telephone numbers. One URL has characters that must not change, one is a script that must not run. */
const sources = (enterprise: Enterprise) => [
  { sourceCn: `${new Date().getFullYear() - 1}年报`, sourceUrl: '' },
  { sourceCn: '招投标公告', sourceUrl: 'https://www.example.com/tender?name=A%26B&no=3#phone' },
  { sourceCn: '招聘信息', sourceUrl: 'www.example.com/jobs' },
  { sourceCn: '企业官网', sourceUrl: websiteOf(enterprise) },
  { sourceCn: '网络黄页', sourceUrl: "javascript:alert('phone')" },
]

const holds = (posts: Post[], word: string) =>
  posts.filter(({ positions }) => positions.some(position => position.includes(word)))
/**
 * The two-character surnames are tested first, as 欧阳 would otherwise count as 欧.
 */
const surname = (name: string) => /^(欧阳|上官)/.exec(name)?.[0] ?? name[0]

/**
 * Which officers or shareholders have the same surname as the contact: 1 legal representative, 2 directors, 3
 * supervisors, 4 shareholders, 9 others.
 */
function sameSurnames(enterprise: Enterprise, contact: string) {
  const posts = postsOf(enterprise)
  const kinds = {
    1: [legalRepresentative(enterprise)],
    2: holds(posts, '董事').map(({ holder }) => holder),
    3: holds(posts, '监事').map(({ holder }) => holder),
    4: sharesOf(enterprise)
      .slice(0, 120)
      .map(({ holder }) => holder),
    9: holds(posts, '总').map(({ holder }) => holder),
  }
  // Holders that aren't persons are skipped, since the first character of their name is no
  // surname. The contact isn't left out: a director who is the contact yields kind 2 by himself.
  // Integer keys are listed in ascending order, so the result runs from 1 to 4 and then 9.
  return Object.entries(kinds)
    .filter(([, holders]) => holders.some(holder => isPerson(holder) && surname(holder.name) === surname(contact)))
    .map(([kind]) => ({ sameNameKp: Number(kind) }))
}

/** Whose telephone number this is: an officer's, a clerk's, or somebody's whose name isn't known. */
function contactAt(enterprise: Enterprise, dice: Dice) {
  if (dice.chance(0.3)) return { contactPerson: '', contactPosition: '', isKeyPerson: 0 }
  // This applies to the 70 % left over, so 0.7 × 0.6 = 42 % of contacts are clerks and 28 % are
  // officers.
  if (dice.chance(0.6))
    return {
      contactPerson: personName(dice),
      contactPosition: dice.chance(0.8) ? dice.pick(clerks) : '',
      isKeyPerson: 0,
    }
  const { holder, positions } = dice.pick(postsOf(enterprise))
  return { contactPerson: holder.name, contactPosition: positions[0], isKeyPerson: 1 }
}

/** The region and the carrier of a telephone number. Some mobile numbers have no region. */
function originOf({ number, mobile }: Telephone, { place }: Enterprise) {
  const dice = new Dice(number)
  // A mobile number gets a random place, any other the enterprise's own. The bank's hotline isn't
  // mobile, so its region follows the branch whose record is built.
  const { provinceName, cityName } = mobile ? dice.pick(places) : place
  const isKnown = !mobile || dice.chance(0.9)
  return {
    attributionProvince: isKnown ? provinceName : ' ',
    attributionCity: isKnown ? cityName : '',
    operatorName: mobile ? dice.pick(carriers) : dice.pick(['中国电信', '中国联通', '']),
    isWechatSame: +(mobile && dice.chance(0.5)),
  }
}

function recordOf(telephone: Telephone, index: number, enterprise: Enterprise) {
  // `contactAt` draws from this dice first and `isRisk` last, so moving a draw changes the values
  // after it. An agent's number sets `isAccountingAgent`; the bank's hotline is shared too but
  // doesn't, as it isn't mobile.
  const dice = new Dice(telephone.number, enterprise.number)
  const contact = contactAt(enterprise, dice)
  const actNum = dice.chance(0.4) ? dice.whole(1, 30) : 0
  const sourceList = dice.some(sources(enterprise), dice.pick([0, 1, 1, 2, 3, 5]))
  return {
    phone: telephone.number,
    phoneType: telephone.mobile ? 1 : 2,
    actNum,
    isRecTag: index ? 0 : 1,
    relatedPiedCount: othersAt(telephone.number, enterprise).length,
    sameNameKpList: contact.contactPerson ? sameSurnames(enterprise, contact.contactPerson) : [],
    isRisk: +dice.chance(0.1),
    isActive: +(actNum > 0),
    isAccountingAgent: +(telephone.mobile && telephone.shared),
    ...contact,
    ...originOf(telephone, enterprise),
    sourceList,
    source: sourceList[0]?.sourceCn ?? '',
  }
}

export type PhoneRecord = ReturnType<typeof recordOf>

/**
 * The order of the telephones matters: only the first, the main one, gets `isRecTag` 1.
 */
export const phoneRecordsOf = (enterprise: Enterprise) =>
  telephonesOf(enterprise).map((telephone, index) => recordOf(telephone, index, enterprise))
