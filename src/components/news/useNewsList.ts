import { reactive, ref } from 'vue'
import type { Question } from '@/components/records/question'
import { useFacetMenu } from '@/components/records/useFacetMenu'
import { usePagedList } from '@/components/records/usePagedList'
import { datePresets, type PresetRow } from '@/common/text/dateChoices'
import type { NewsItem } from './news'

// prettier-ignore
const periods: PresetRow[] = [['今天', '0d'], ['近七天', '7d'], ['近一个月', '1M'], ['今年', 'year']]

/**
 * A list of news reports with a search word and two menus. It loads at once. After the user has chosen an option in a
 * menu, the caller has to call `list.restart()`.
 */
export function useNewsList({ path, data }: Question) {
  const keyword = ref('')
  /**
   * The word that the list was last searched for. `keyword` is the text in the search box, which may have changed
   * since.
   */
  let title = ''
  const sentiment = useFacetMenu('情感类型')
  const period = useFacetMenu('全部时间')
  period.fill(periods.map(([label]) => ({ statisticName: label, statisticValue: label })))

  function question() {
    const days = datePresets(periods).find(({ label }) => label === period.code)
    const filters = { title, emotion: sentiment.code, startTime: days?.stratDate ?? '', endTime: days?.endDate ?? '' }
    return { path, data: { ...data, ...filters } }
  }
  const list = usePagedList<NewsItem>(question, {
    onPage: () => sentiment.follow(list.data?.groupItems?.emotionGroup),
  })

  function search() {
    title = keyword.value
    void list.restart()
  }

  search()
  return reactive({ list, keyword, sentiment, period, search })
}
