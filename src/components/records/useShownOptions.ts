import { computed, reactive, shallowRef, watch } from 'vue'
import { useMenuBar } from '@/components/menu/menuBar'
import { recounted, sameValue } from '@/filter/options'
import type { FacetMenu } from './useFacetMenu'

/**
 * The options of a menu as they are drawn. While a menu is open, an answer from the server neither moves nor removes an
 * option, because the user may just be tapping it. When the menu is opened again, it shows the options as the server
 * sent them.
 */
export function useShownOptions(menu: () => FacetMenu) {
  const { state } = useMenuBar()
  const options = shallowRef(menu().options)
  watch([() => menu().options, () => state.opened], ([latest, opened], [, before]) => {
    options.value = opened && opened === before ? recounted(options.value, latest) : latest
  })
  const ticked = computed(() => menu().options.find(({ value }) => value === menu().value))
  return reactive({
    options,
    value: computed(() => options.value.find(({ id }) => sameValue(id, ticked.value?.id))?.value),
  })
}
