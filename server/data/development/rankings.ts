/*
 * Builds yearly rankings of the sample enterprises and an index from an enterprise's `pid` to the
 * rankings that contain it. `rankings` calls `entriesOf` for each list, and `rankingsOf` reads the
 * index. Both the rankings and the index are made once, on first use.
 */
import { daysAgo, yearOf } from '../dates.ts'
import { Dice, groupBy, once } from '../dice.ts'
import { companies, notable, type Enterprise } from '../enterprises.ts'
import { brand } from '../names.ts'
import type { Place } from '../places.ts'

/** An enterprise in a ranking. Its `pid` is empty if the enterprise has no profile. */
export interface Entry {
  pid: string
  entName: string
  url: string
  place: Place
  industry: Enterprise['industry']
}

// prettier-ignore
const series: [name: string, type: string, size: number][] = [
  ['企业500强', '综合实力', 500], ['R&D投入榜 #创新100#', '科技创新', 100], ['十大领军企业', '综合实力', 10],
  ['高成长企业50强', '成长潜力', 50], ['最佳雇主榜', '雇主品牌', 60], ['数字化转型先锋榜', '科技创新', 45],
  ['品牌价值榜', '品牌价值', 80], ['绿色发展榜', '社会责任', 36], ['未来之星榜', '成长潜力', 25],
]
/**
 * `boardType` is the position in this list plus 1, so the order of `series` determines the codes.
 */
const types = [...new Set(series.map(([, type]) => type))]
const years = 4

const entryOf = ({ pid, name, logo, place, industry }: Enterprise): Entry => ({
  pid,
  entName: name,
  url: logo,
  place,
  industry,
})

/**
 * Fills a ranking of `size` places. The bank is in each one, `full` only on request; both are left
 * out of the draw so that they can't appear twice.
 */
function entriesOf(dice: Dice, size: number, withFull: boolean) {
  const { full, bank, bare } = notable()
  const known = withFull ? [bank, full] : [bank]
  const others = companies().filter(one => one.pid && !one.parent && ![full, bank, bare].includes(one))
  const entries = dice
    .some(others, size - known.length)
    .map(enterprise => ({ entry: entryOf(enterprise), score: dice.next() }))
    .sort((a, b) => a.score - b.score)
    .map(({ entry }) => entry)
  // These changes need four entries. The shortest series has 10 places, which leaves 8 after the
  // known enterprises are set aside.
  entries[1] = { ...entries[1], url: ' ' }
  entries[2] = { ...entries[2], url: '/web/missing/logo.png' }
  entries[3] = { ...entries[3], pid: '', entName: `${brand(dice).name}控股（海外）`, url: '' }
  // Inserted after the changes above, so these enterprises keep their own logo and `pid`. They
  // land among the first nine.
  for (const enterprise of known) entries.splice(dice.whole(0, 7), 0, entryOf(enterprise))
  return entries
}

/** All rankings, newest first. Each series has one ranking a year. One ranking has no date. */
export const rankings = once(() =>
  Array.from({ length: years * series.length }, (_, number) => {
    const [name, typeName, size] = series[number % series.length]
    // With nine series, number 20 is the third series, two years back.
    const age = Math.floor(number / series.length)
    const year = yearOf(0) - age
    const isDated = number !== 4
    return {
      listName: `${year}年度${name}`,
      typeName,
      boardType: String(types.indexOf(typeName) + 1),
      listDate: isDated ? [`${year}-01-${28 - (number % series.length)}`, daysAgo(0)].sort()[0] : '',
      listYear: isDated ? String(year) : '',
      entries: entriesOf(new Dice('ranking', number), size, !age || number % 2 === 0),
    }
  }),
)

export type Ranking = ReturnType<typeof rankings>[number]

/**
 * Entries without a profile are skipped, as they would otherwise share the empty `pid`.
 */
const listed = once(() =>
  groupBy(
    rankings().flatMap(ranking => ranking.entries.flatMap(({ pid }) => (pid ? { pid, ranking } : []))),
    ({ pid }) => pid,
  ),
)

export const rankingsOf = ({ pid }: Enterprise) => (listed().get(pid) ?? []).map(({ ranking }) => ranking)
