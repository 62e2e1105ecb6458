import { computed, reactive, shallowRef } from 'vue'
import type { StatisticBucket } from '@/filter/options'
import type { Question } from './question'
import { useOptions } from './useOptions'

export interface RegionRow {
  code: string
  /** The code as the server has sent it: a number or a text. */
  value: StatisticBucket['statisticValue']
  /** The text in the menu: the label with the number of records. */
  name: string
  label: string
  children: RegionRow[]
}

const rowOf = ({ statisticName, statisticValue, statisticCount, subList }: StatisticBucket): RegionRow => ({
  code: String(statisticValue),
  value: statisticValue,
  name: `${statisticName ?? '-'} (${statisticCount ?? 0})`,
  label: statisticName ?? '-',
  children: subList?.map(rowOf) ?? [],
})

/** Finds a row in the server's latest `rows`, which have the new counts. Returns the old row if it isn't there. */
const latest = (row: RegionRow | undefined, rows?: RegionRow[]) => rows?.find(({ code }) => code === row?.code) ?? row

/** Adds the rows that the user has chosen (`kept`) to a column, with the count 0, if the latest answer lacks them. */
const keeping = (rows: RegionRow[], kept: (RegionRow | undefined)[]) =>
  kept.reduce(
    (all, row) =>
      !row || all.some(({ code }) => code === row.code) ? all : [...all, { ...row, name: `${row.label} (0)` }],
    rows,
  )

/**
 * A menu in which the user chooses a province, a city and a district, each in a column of its own. It also serves for
 * other trees, such as industries. Drawn by `RegionMenu`.
 *
 * `applied` is the path that filters the list, such as [广东省, 深圳市]. `open` is the path that the columns show. It
 * differs from `applied` while the user looks at another province or city.
 */
export function useRegionMenu(source: () => Question, name = '所属地区') {
  const {
    rows: top,
    loading,
    restart,
    refresh,
  } = useOptions<RegionRow>(source, (buckets: StatisticBucket[]) => buckets.map(rowOf))
  const applied = shallowRef<RegionRow[]>([])
  const open = shallowRef(applied.value)

  /**
   * Whether the column at this level contains the region that filters the list. Example: the list is filtered by 深圳市.
   * The column of cities contains 深圳市 only while 广东省 is open.
   */
  const isOpenAbove = (level: number) => applied.value[level - 1]?.code === open.value[level - 1]?.code

  const columns = computed(() => {
    const province = latest(open.value[0], top.value)
    const city = latest(open.value[1], province?.children)
    return [top.value, province?.children ?? [], ...(city?.children.length ? [city.children] : [])].map(
      (rows, level) => ({
        first: '不限',
        rows: keeping(rows, [open.value[level], isOpenAbove(level) ? applied.value[level] : undefined]),
        // null highlights "不限". A column that has just opened highlights nothing: undefined.
        chosen: open.value[level] ?? (open.value === applied.value ? null : undefined),
      }),
    )
  })

  /** Handles a tap on a row, or on "不限" (null). True if the choice is complete, false if the next column opens. */
  function pick(level: number, row: RegionRow | null) {
    open.value = [...open.value.slice(0, level), ...(row ? [row] : [])]
    const applies = !row || (level > 0 && !row.children.length)
    if (applies) applied.value = open.value
    return applies
  }

  return reactive({
    loading,
    columns,
    /** The regions by which the list is filtered, such as [广东省, 深圳市]. */
    path: applied,
    title: computed(() => applied.value.at(-1)?.label ?? name),
    /** The codes of the chosen province, city and district, for the list's request. Empty if none is chosen. */
    codes: computed(() => {
      const [provinceCode = '', cityCode = '', districtCode = ''] = applied.value.map(({ code }) => code)
      return { provinceCode, cityCode, districtCode }
    }),
    pick,
    restart,
    refresh,
    /** Makes the columns show the region that filters the list, after the user has looked at other regions. */
    startOver() {
      open.value = applied.value
    },
    reset() {
      open.value = applied.value = []
    },
  })
}

export type RegionMenu = ReturnType<typeof useRegionMenu>
