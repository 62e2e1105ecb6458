/*
 * Rotates through a list of texts that starts with a built-in one and gives way to the server's
 * suggestions, loaded when the kind changes or the page is shown.
 */
import { shallowRef, watch, type Ref } from 'vue'
import { getToken } from '@/common/account/session'
import { useAnswer } from '@/components/records/useAnswer'
import { useRotation } from '@/components/search/useRotation'
import { onShow } from '@/kit/pages'
import type { SearchKind } from '../kinds'

const PERSON = 6

/** The placeholder of the search box. It shows the server's suggestions one after another. */
export function usePlaceholder(kind: Ref<SearchKind>, hasWord: Ref<boolean>) {
  const texts = shallowRef(['请输入企业名、人名、品牌、地址等'])

  const { load } = useAnswer<string[]>(
    () => ({ path: `/user/api/v1/user/${kind.value.id === PERSON ? 'personPlaceholder' : 'placeholder'}` }),
    { lazy: true, onAnswer: proposals => proposals && (texts.value = proposals) },
  )

  watch(kind, ({ id }) => {
    // Stands in until the answer arrives; other kinds keep the previous texts meanwhile.
    if (id === PERSON) texts.value = ['请输入老板、股东、高管名称']
    void load()
  })
  onShow(() => {
    // A word in the box hides the placeholder, so nothing is loaded then.
    if (getToken() && !hasWord.value && [0, PERSON].includes(kind.value.id)) void load()
  })

  return useRotation(() => texts.value, 3500)
}
