import { watchDebounced } from '@vueuse/core'
import { reactive, ref } from 'vue'
import type { PageResult } from '@/common/api/request'
import { learnWatches } from '@/components/clues/watches'
import { useAnswer } from '@/components/records/useAnswer'
import { partySearch, type CluePartyRecord } from '../../components/party'

export type PartySearch = ReturnType<typeof usePartySearch>

/**
 * A search for parties to monitor, with a single page of results. It starts when the user stops typing, if the text has
 * at least two characters.
 */
export function usePartySearch(fields: { pageSize: number; mainPid?: string }) {
  const text = ref('')
  /** The word that was searched for last. */
  const keyword = ref('')
  const found = useAnswer<CluePartyRecord[], PageResult<CluePartyRecord>>(
    () => partySearch({ pageCurrent: 1, queryType: 1, keyword: keyword.value, ...fields }),
    // With `mainPid`, the field `monitorStatus` of a row tells whether the row is related to that main party. Only
    // without `mainPid` does it tell whether the row is monitored.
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
