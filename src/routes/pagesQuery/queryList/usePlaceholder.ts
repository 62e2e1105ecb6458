import { useIntervalFn } from '@vueuse/core'
import { computed, ref, shallowRef, watch, type Ref } from 'vue'
import { getToken } from '@/common/account/session'
import { useAnswer } from '@/components/records/useAnswer'
import { onShow } from '@/kit/pages'
import type { SearchKind } from './kinds'

const PERSON = 6

/** The text in the empty box: the server's proposals for the kind in turn. */
export function usePlaceholder(kind: Ref<SearchKind>, hasWord: Ref<boolean>) {
  const texts = shallowRef(['请输入企业名、人名、品牌、地址等'])
  const place = ref(0)
  const turning = useIntervalFn(
    () => {
      place.value = (place.value + 1) % texts.value.length
    },
    3500,
    { immediate: false },
  )

  function show(list: string[]) {
    turning.pause()
    texts.value = list
    place.value = 0
    if (list.length > 1) turning.resume()
  }

  const { load } = useAnswer<string[]>(
    () => ({ path: `/user/api/v1/user/${kind.value.id === PERSON ? 'personPlaceholder' : 'placeholder'}` }),
    { lazy: true, onAnswer: proposals => proposals && show(proposals) },
  )

  watch(kind, ({ id }) => {
    if (id === PERSON) show(['请输入老板、股东、高管名称'])
    void load()
  })
  onShow(() => {
    if (getToken() && !hasWord.value && [0, PERSON].includes(kind.value.id)) void load()
  })

  return computed(() => texts.value[place.value])
}
