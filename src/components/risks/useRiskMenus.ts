import { ref } from 'vue'
import { useAnswer } from '@/components/records/useAnswer'
import { useFacetMenu, type FacetMenu } from '@/components/records/useFacetMenu'
import type { Choice, FacetRequest, RiskTabSettings } from './riskTab'

type Entry = Choice & { menu: FacetMenu; facet?: FacetRequest }

const bucketsOf = (data: any, { at }: Choice) => (at ? data?.[at] : data)

/**
 * The menus and the filter panel of a `RiskTab`, with the requests for their options. `common` returns the fields that
 * all these requests contain. `keyword` returns the text in the search box, which only some of the requests contain.
 */
export function useRiskMenus(
  settings: RiskTabSettings,
  path: string | undefined,
  common: () => object,
  keyword: () => string,
) {
  const entryOf = (choice: Omit<Entry, 'menu'>): Entry => ({
    ...choice,
    menu: useFacetMenu(choice.title),
  })
  const inBar = (settings.menus ?? []).map(entryOf)
  const inPanel = (settings.panel?.groups ?? []).map(group => entryOf({ ...group, facet: settings.panel!.facet }))
  const entries = [...inBar, ...inPanel]

  const filters = () => Object.fromEntries(entries.map(({ field, menu }) => [field, menu.code]))

  /** The data of the latest request for each `selectType`. */
  const sent = new Map<number, object>()

  function useRequest({ selectType, carries = [], fields }: FacetRequest) {
    const fed = entries.filter(({ facet }) => facet?.selectType === selectType)
    /**
     * The menus that get new options. A menu above the list that shares its request with other menus keeps its options
     * while something is chosen in it.
     */
    const recounted = () => fed.filter(entry => !(fed.length > 1 && inBar.includes(entry) && entry.menu.code !== ''))
    const answer = useAnswer(() => path && { path, data: sent.get(selectType), method: 'POST' }, {
      lazy: true,
      onAnswer: data => recounted().forEach(entry => entry.menu.follow(bucketsOf(data, entry))),
    })
    return (chosenIn?: FacetMenu) => {
      if (fed.length === 1 && fed[0].menu === chosenIn && answer.state !== 'failed') return
      const known: Record<string, unknown> = { ...filters(), keyword: keyword() }
      const body = {
        ...common(),
        selectType,
        ...fields,
        ...Object.fromEntries(carries.map(field => [field, known[field]])),
      }
      if (JSON.stringify(body) === JSON.stringify(sent.get(selectType)) && answer.state !== 'failed') return
      sent.set(selectType, body)
      // Empty the menus, because their options are outdated. The menus in the filter panel keep the old options until
      // the answer comes, because the panel is still open.
      for (const entry of recounted()) if (!inPanel.includes(entry)) entry.menu.follow()
      void answer.restart()
    }
  }

  const facets = new Map(entries.flatMap(({ facet }) => (facet ? [[facet.selectType, facet] as const] : [])))
  const requests = [...facets.values()].map(useRequest)

  const wasCleared = ref(false)
  const titleOf = ({ menu, laterTitle }: Entry) =>
    laterTitle && menu.code === '' && (menu.wasChosenIn || wasCleared.value) ? laterTitle : menu.title

  return {
    bar: () => inBar.map(entry => ({ menu: entry.menu, title: titleOf(entry) })),
    panel: inPanel.map(({ menu }) => menu),
    /** Returns the fields of the list's request that contain the codes of the chosen options. */
    filters,
    /**
     * Requests the options again after a choice. Requests with the same data as last time aren't sent, unless they have
     * failed. `chosenIn` is the menu in which the user has chosen an option.
     */
    recount: (chosenIn?: FacetMenu) => requests.forEach(request => request(chosenIn)),
    /** Updates the menus that have no request of their own. Their options are in `groupItems` of the list's answer. */
    follow(groupItems: unknown) {
      if (!groupItems) return
      for (const entry of entries)
        if (!entry.facet) entry.menu[entry.fills ? 'fill' : 'follow'](bucketsOf(groupItems, entry))
    },
    /** Clears all choices and options after the user has changed the sub-tab. */
    clear() {
      sent.clear()
      wasCleared.value = true
      for (const { menu } of entries) {
        menu.reset()
        menu.follow()
      }
    },
  }
}
