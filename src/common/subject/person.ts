import { setStore, store } from '@/store'

/**
 * The person that a page is about. `selId` and `selName` are the id and the name of the kind of record that the page
 * shows.
 */
export interface Person {
  personId: string
  personName: string
  imageUrl: string
  /** The letter of the industry in which the person works. */
  code: string
  selId: string
  selName: string
}

export const readPerson = (): Person => ({
  personId: store.vuex_personId,
  personName: store.vuex_personName,
  imageUrl: store.vuex_imageUrl,
  code: store.vuex_perCode,
  selId: store.vuex_pelId,
  selName: store.vuex_pelName,
})

/**
 * Stores the person that the next page is about. Fields that are left out become empty, so that nothing of the last
 * person remains.
 */
export function writePerson(person: { [Name in keyof Person]?: string | null }) {
  setStore({
    vuex_personId: person.personId ?? '',
    vuex_personName: person.personName ?? '',
    vuex_imageUrl: person.imageUrl ?? '',
    vuex_perCode: person.code ?? '',
    vuex_personCode: person.code ?? '',
    vuex_pelId: person.selId ?? '',
    vuex_pelName: person.selName ?? '',
  })
}
