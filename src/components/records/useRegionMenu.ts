import { computed, reactive, shallowRef } from 'vue'
import type { StatisticBucket } from '@/filter/options'
import type { Question } from './question'
import { useOptions } from './useOptions'

export interface RegionRow {
  code: string
  /** The code as the server has sent it: a number or a text. */
  value: StatisticBucket['statisticValue']
  /** The text in its column: the label with the number of records. */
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

/** A row with its newest counts and children, or as it was if the newest answer lacks it. */
const latest = (row: RegionRow | undefined, rows?: RegionRow[]) => rows?.find(({ code }) => code === row?.code) ?? row

/** The rows of a column. One that is open or filters (`kept`) stays there even if the newest answer lacks it. */
const keeping = (rows: RegionRow[], kept: (RegionRow | undefined)[]) =>
  kept.reduce(
    (all, row) =>
      !row || all.some(({ code }) => code === row.code) ? all : [...all, { ...row, name: `${row.label} (0)` }],
    rows,
  )

/**
 * A menu in which a province, a city and a district are chosen column by column, or two levels of anything else.
 * `open` are the rows whose children are on show, `applied` the ones that filter. Drawn by `RegionMenu`.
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

  /** Whether the column of this level lists the children of the applied row. */
  const isOpenAbove = (level: number) => applied.value[level - 1]?.code === open.value[level - 1]?.code

  const columns = computed(() => {
    const province = latest(open.value[0], top.value)
    const city = latest(open.value[1], province?.children)
    return [top.value, province?.children ?? [], ...(city?.children.length ? [city.children] : [])].map(
      (rows, level) => ({
        first: '不限',
        rows: keeping(rows, [open.value[level], isOpenAbove(level) ? applied.value[level] : undefined]),
        // null highlights "不限". undefined highlights nothing: in a column that has just opened, no row is chosen yet.
        chosen: open.value[level] ?? (open.value === applied.value ? null : undefined),
      }),
    )
  })

  /** Takes a tap on a row, or on "不限" (null). True if the choice filters now, false if it opens the next column. */
  function pick(level: number, row: RegionRow | null) {
    open.value = [...open.value.slice(0, level), ...(row ? [row] : [])]
    const applies = !row || (level > 0 && !row.children.length)
    if (applies) applied.value = open.value
    return applies
  }

  return reactive({
    loading,
    columns,
    /** The applied rows, from the first column to the last. */
    path: applied,
    title: computed(() => applied.value.at(-1)?.label ?? name),
    /** The fields of the list's request, empty where nothing is chosen. */
    codes: computed(() => {
      const [provinceCode = '', cityCode = '', districtCode = ''] = applied.value.map(({ code }) => code)
      return { provinceCode, cityCode, districtCode }
    }),
    pick,
    restart,
    refresh,
    /** The columns show the applied rows again. */
    startOver() {
      open.value = applied.value
    },
    reset() {
      open.value = applied.value = []
    },
  })
}

export type RegionMenu = ReturnType<typeof useRegionMenu>
