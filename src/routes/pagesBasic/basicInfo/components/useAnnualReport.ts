import { computed, reactive, ref } from 'vue'
import { useAnswer, type Answered } from '@/components/records/useAnswer'
import { usePagedList, type PagedList } from '@/components/records/usePagedList'
import { reportSections, type ReportRecord, type ReportSection } from './reportSections'

/** A section with its data: a single record or a list. */
interface Asked extends ReportSection {
  answer?: Answered<ReportRecord>
  list?: PagedList<ReportRecord>
}

const pathOf = ({ service }: ReportSection) => `/vqr/api/v1/development/${service}`

/** An enterprise's annual report for the chosen year. At the beginning the server chooses the year. */
export function useAnnualReport(pid: string) {
  const [first, ...rest] = reportSections
  const years = ref<(string | number)[]>([])
  const chosen = ref<number>()

  const basic = useAnswer<ReportRecord>(
    () => ({ path: pathOf(first), data: { pid, year: chosen.value === undefined ? '' : years.value[chosen.value] } }),
    {
      onAnswer(report) {
        if (!years.value.length) years.value = (report?.years ?? []).flatMap(({ year }) => year || [])
        for (const { answer, list } of others) void (answer ?? list)!.restart()
      },
    },
  )

  const others = rest.map((section): Asked => {
    const question = () =>
      basic.value && { path: pathOf(section), data: { ...(section.sends ?? { pid }), reportId: basic.value.reportId } }
    return section.figures
      ? { ...section, list: usePagedList<ReportRecord>(question, { size: 5 }) }
      : { ...section, answer: useAnswer<ReportRecord>(question, { lazy: true }) }
  })

  const all: Asked[] = [{ ...first, answer: basic }, ...others]
  const isOut = ({ answer, list }: Asked) =>
    answer ? answer.state === 'loading' : list!.status === 'loading' && !list!.rows.length

  return {
    basic,
    /**
     * The sections to show, down to the first that is still loading, so that none appears below a loading one. A list
     * without rows is left out, unless its request has failed.
     */
    sections: computed(() => {
      if (!basic.value) return []
      const awaited = all.findIndex(isOut)
      return all
        .slice(0, awaited < 0 ? undefined : awaited + 1)
        .filter(({ list }) => !list || list.total || list.failed)
    }),
    yearMenu: reactive({
      options: computed(() => years.value.map((year, value) => ({ label: `${year}年度报告`, value }))),
      value: computed(() => chosen.value ?? 0),
      choose(index: string | number) {
        chosen.value = Number(index)
        void basic.restart()
      },
    }),
  }
}
