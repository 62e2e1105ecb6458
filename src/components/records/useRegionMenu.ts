import { computed, reactive, shallowRef } from 'vue'
import type { StatisticBucket } from '@/filter/options'
import type { Question } from './question'
import { useOptions } from './useOptions'

export interface RegionRow {
  code: string
  /** The code as it came. */
  value: StatisticBucket['statisticValue']
  /** With the number of records, as the columns show it. */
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

/** An opened row with its newest counts, or as it was where those lack it. */
const latest = (row: RegionRow | undefined, rows?: RegionRow[]) => rows?.find(({ code }) => code === row?.code) ?? row

/** What is open or in force stays in its column when the newest counts lack it. */
const keeping = (rows: RegionRow[], kept: (RegionRow | undefined)[]) =>
  kept.reduce(
    (all, row) =>
      !row || all.some(({ code }) => code === row.code) ? all : [...all, { ...row, name: `${row.label} (0)` }],
    rows,
  )

/**
 * A menu in which a province, a city and a district are chosen column by column, or two levels of anything else.
 * The columns show the open path; only the applied one filters. Drawn by `RegionMenu`.
 */
export function useRegionMenu(source: () => Question, name = '所属地区') {
  const {
    rows: top,
    loading,
    load,
    refresh,
  } = useOptions<RegionRow>(source, (buckets: StatisticBucket[]) => buckets.map(rowOf))
  const applied = shallowRef<RegionRow[]>([])
  const open = shallowRef(applied.value)

  /** The column lists what lies below the row in force. */
  const isOpenAbove = (level: number) => applied.value[level - 1]?.code === open.value[level - 1]?.code

  const columns = computed(() => {
    const province = latest(open.value[0], top.value)
    const city = latest(open.value[1], province?.children)
    return [top.value, province?.children ?? [], ...(city?.children.length ? [city.children] : [])].map(
      (rows, level) => ({
        first: '不限',
        rows: keeping(rows, [open.value[level], isOpenAbove(level) ? applied.value[level] : undefined]),
        // a level that was only opened has no mark yet
        chosen: open.value[level] ?? (open.value === applied.value ? null : undefined),
      }),
    )
  })

  /** Takes a row, or null for all of a column. True when that applies; else the next column opens. */
  function pick(level: number, row: RegionRow | null) {
    open.value = [...open.value.slice(0, level), ...(row ? [row] : [])]
    const applies = !row || (level > 0 && !row.children.length)
    if (applies) applied.value = open.value
    return applies
  }

  return reactive({
    loading,
    columns,
    /** The rows in force from the top down. */
    path: applied,
    title: computed(() => applied.value.at(-1)?.label ?? name),
    /** The fields of the list's request, empty where nothing is chosen. */
    codes: computed(() => {
      const [provinceCode = '', cityCode = '', districtCode = ''] = applied.value.map(({ code }) => code)
      return { provinceCode, cityCode, districtCode }
    }),
    pick,
    load,
    refresh,
    /** The columns show what is in force again. */
    startOver() {
      open.value = applied.value
    },
    reset() {
      open.value = applied.value = []
    },
  })
}

export type RegionMenu = ReturnType<typeof useRegionMenu>
