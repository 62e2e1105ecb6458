// Property clues from the business register: an enterprise's changes, and the shares that a party holds or held.
import { Dice } from '../dice.ts'
import { dayOf, type Enterprise } from '../enterprises.ts'
import { portion } from '../numbers.ts'
import { isEnterprise } from '../parties.ts'
import { changesOf, type Change } from '../registers/changes.ts'
import { formerHoldingsOf } from '../registers/holdings.ts'
import { shareChangesOf, type ShareChange } from '../registers/shareChanges.ts'
import { rounded, sharesHeldBy, sharesOf, type Share } from '../shares.ts'
import { firstViewsOf, name, names, ofEnterprises, sum, text, viewsOf, type Source, type Told } from './views.ts'

const date = (row: { date: string }) => row.date
const afterOf = ({ after }: Change) => after.replace(/<[^>]+>/g, '')
const altered = (change: Change): Told => ({ content: { altBefore: change.before, altAfter: afterOf(change) } })
const growthOf = (change: Change) => parseFloat(afterOf(change)) - parseFloat(change.before)

/** The names in `list` that are missing in `other`. Both are names of shareholders, separated by "；". */
function onlyIn(list: string, other: string) {
  const others = other.split('；')
  return list.split('；').filter(name => !others.includes(name))
}

const joinedIn = (change: Change) => onlyIn(afterOf(change), change.before)
const leftIn = (change: Change) => onlyIn(change.before, afterOf(change))

/** The shareholders whom a change has added or removed. Only those who still hold shares have a percentage. */
function turnover(enterprise: Enterprise, change: Change, side: 'addEnt' | 'exitEnt'): Told {
  const shares = sharesOf(enterprise).slice(0, 30)
  const holder = (entName: string) => {
    const share = shares.find(({ holder }) => holder.name === entName)
    return { entName, insto: share?.percent, pid: share && isEnterprise(share.holder) ? share.holder.pid : '' }
  }
  const detailData = { addEnt: joinedIn(change).map(holder), exitEnt: leftIn(change).map(holder) }
  const word = side === 'addEnt' ? '新增' : '退出'
  const first = detailData[side].slice(0, 3).map(({ pid, entName }) => ({ pid, name: entName }))
  return { content: [text(`${word}数量`, `${detailData[side].length}个`), names(`${word}股东`, first)], detailData }
}

const changes: Source<Enterprise> = enterprise => {
  const [capital, holders, form] = [6, 7, 8].map(type => changesOf(enterprise).filter(change => change.type === type))
  const ofCapital = { date, amount: (change: Change) => Math.abs(growthOf(change)), tell: altered }
  const [raised, lowered] = [1, -1].map(sign => capital.filter(change => Math.sign(growthOf(change)) === sign))
  const [joined, left] = [joinedIn, leftIn].map(those => holders.filter(change => those(change).length))
  return [
    ...firstViewsOf(100102, raised, ofCapital),
    ...firstViewsOf(110101, lowered, ofCapital),
    ...firstViewsOf(100205, joined, { date, tell: change => turnover(enterprise, change, 'addEnt') }),
    ...firstViewsOf(120201, left, { date, tell: change => turnover(enterprise, change, 'exitEnt') }),
    ...firstViewsOf(120401, form, { date, tell: altered }),
  ]
}

const held: Source = party => {
  const rule = {
    date,
    amount: ({ amount }: Share) => amount,
    tell: ({ enterprise, percent, amount }: Share) => ({
      content: [name('被投资企业', enterprise), text('持股比例', `${percent}%`), sum('认缴出资额', amount, '万元')],
    }),
  }
  const [majorities, others] = [true, false].map(is => sharesHeldBy(party).filter(({ percent }) => percent > 50 === is))
  return [...viewsOf(100201, majorities, rule), ...viewsOf(100202, others, rule)]
}

/** The shares that an enterprise has sold. `formerHoldingsOf` gives no dates, so the dates are made up here. */
const soldBy = (holder: Enterprise) =>
  formerHoldingsOf(holder).map(({ enterprise, percent }, index) => {
    const days = new Dice(`sold ${holder.number}`, index).whole(200, 3000)
    return { enterprise, date: dayOf(holder, days), before: percent, after: 0 }
  })

const givenUp: Source = party => {
  type Loss = Omit<ShareChange, 'typeName'>
  const amount = ({ enterprise, before, after }: Loss) => portion(enterprise.capital, rounded(before - after))
  const tell = (loss: Loss) => ({
    content: [
      name('被投资企业', loss.enterprise),
      text('原持股比例', `${loss.before}%`),
      ...(loss.after ? [text('现持股比例', `${loss.after}%`)] : []),
      sum('涉及出资额', amount(loss), '万元'),
    ],
  })
  const losses: Loss[] = [...shareChangesOf(party), ...(isEnterprise(party) ? soldBy(party) : [])]
  const [whole, partial] = [true, false].map(is => losses.filter(({ after }) => !after === is))
  return [...viewsOf(110201, whole, { date, amount, tell }), ...viewsOf(110202, partial, { date, amount, tell })]
}

export const registerSources = [ofEnterprises(changes), held, givenUp]
