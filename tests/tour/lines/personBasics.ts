/*
 * Makes the tour's entries for the tabs of one person's basic information, chosen by `sel` in the
 * address, and for the page about that person and a partner.
 */
import { everybody } from '../../../server/data/people.ts'
import { partnersOf } from '../../../server/data/ties.ts'
import { line } from '../line'

const basic = 'pagesCheckPersonnel/pagesBasic/basicInfo/basicInfo'
const [person] = everybody()

/**
 * Passed to `line` as a function, so the partner is looked up only when it is called. The partner
 * goes into the plain fields and `person` into those with `c_`.
 */
function pair() {
  // Takes the first partner. An empty list would make this destructuring throw.
  const [{ person: partner }] = partnersOf(person)
  return {
    ceInfo: {
      personId: partner.personId,
      personName: partner.name,
      c_personId: person.personId,
      c_name: person.name,
      type: 0,
    },
  }
}

// prettier-ignore
export default [
  line(`${basic}?sel=1`, { person, shows: [/当前担任\d+/, /共\d+家关联企业/] }),
  line(`${basic}?sel=2&selIndex=1`, { person, shows: [/共\d+家历史关联企业/, '曾担任'] }),
  line(`${basic}?sel=3`, { person }),
  line(`${basic}?sel=4`, { person, shows: [/在外任职\d+/, /共\d+家关联企业/] }),
  line(`${basic}?sel=5`, { person, shows: '投资链' }),
  line(`${basic}?sel=6`, { person, shows: [/作为受益自然人\d+/, '受益类型'] }),
  line(`${basic}?sel=7`, { person, shows: '间接持股比例' }),
  line(`${basic}?sel=8`, { person, shows: '疑似实际控制人' }),
  line(`${basic}?sel=9`, { person, shows: [/当前合作\d+/, '共20位合作伙伴'] }),
  line(`${basic}?sel=10`, { person }),
  line('pagesCheckPersonnel/pagesBasic/detail/detail', { query: pair, shows: [/合作了\d+家企业/, '担任'] }),
]
