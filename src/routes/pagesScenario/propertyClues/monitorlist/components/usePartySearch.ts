import { watchDebounced } from '@vueuse/core'
import { reactive, ref } from 'vue'
import type { PageResult } from '@/common/api/request'
import { learnWatches } from '@/components/clues/watches'
import { useAnswer } from '@/components/records/useAnswer'
import { partySearch, type CluePartyRecord } from '../../components/party'

export type PartySearch = ReturnType<typeof usePartySearch>

/** One page of the parties that can be monitored. It follows a box from two characters on, once the typing pauses. */
export function usePartySearch(fields: { pageSize: number; mainPid?: string }) {
  const text = ref('')
  /** What was asked for last. */
  const keyword = ref('')
  const found = useAnswer<CluePartyRecord[], PageResult<CluePartyRecord>>(
    () => partySearch({ pageCurrent: 1, queryType: 1, keyword: keyword.value, ...fields }),
    // With a main party the rows tell whether they are related to it.
    { lazy: true, pick: data => data.list, onAnswer: fields.mainPid ? undefined : learnWatches },
  )

  function submit() {
    if (text.value.length < 2 || (text.value === keyword.value && found.state !== 'failed')) return
    keyword.value = text.value
    void found.restart()
  }
  watchDebounced(text, submit, { debounce: 500 })

  return reactive({ text, keyword, found, submit })
}
