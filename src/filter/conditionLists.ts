/*
 * Holds the option lists of the filters, which the server supplies. Each exported list comes from
 * `keptList` and differs in its path, its request fields and the function that reads the answer.
 * Nothing is requested until a caller runs `load`; the answer then passes through `withoutGaps`
 * and the reader into `list`.
 */
import { ref, shallowRef } from 'vue'
import { areAllValuesEmpty } from '@/common/text/values'
import { withoutGaps } from '@/common/api/gaps'
import { ask } from '@/common/api/request'
import type { TreeSource } from './tree'

interface Kind {
  code: string
  name: string
}
export interface Coded {
  code: string | number
  name: string
}
interface Organisations {
  institutionType?: Kind[] | null
  economicType?: Kind[] | null
}

interface Entry {
  code?: unknown
  name?: unknown
  children?: readonly Entry[] | null
}

/** Leaves out entries without a code or a name: nobody could choose them. */
function choosable<Of extends Entry>(entries?: readonly Of[] | null): Of[] {
  // The code is compared with null, so the code 0 stays, whereas an empty name drops the entry.
  const whole = (entries ?? []).filter(({ code, name }) => code != null && name)
  return whole.map(entry => (entry.children ? { ...entry, children: choosable(entry.children) } : entry))
}

/**
 * A list from the server, which is loaded once and kept as long as the app runs. After a failure or an empty answer,
 * `load` sends the request again.
 */
function keptList<List extends object>(path: string, fields: object, empty: List, read: (answer: any) => List) {
  // The ref is shallow: only replacing `list.value` updates the views, not changing an entry
  // inside it.
  const list = shallowRef(empty)
  const failed = ref(false)
  const isEmpty = ref(false)
  let asked = false

  async function load() {
    if (asked) return
    // Set before the request, so that a second call during the wait sends nothing. That call
    // returns at once, before the list is filled.
    asked = true
    failed.value = isEmpty.value = false
    const answer = await ask(path, fields)
    failed.value = !answer.ok
    if (answer.ok) {
      // Gaps must go first, because `choosable` destructures each entry and would throw on null.
      list.value = answer.data ? read(withoutGaps(answer.data)) : empty
      isEmpty.value = areAllValuesEmpty(list.value)
    }
    asked = answer.ok && !isEmpty.value
  }

  return { list, failed, isEmpty, load }
}

export const industryTreeFor = (fields: object) =>
  keptList<TreeSource[]>('/user/condition/industryTree', fields, [], choosable)

export const industryTree = industryTreeFor({})
export const organisationKinds = keptList<Organisations>(
  '/user/condition/mechanismTypeList',
  {},
  {},
  ({ institutionType, economicType }: Organisations) => ({
    institutionType: choosable(institutionType),
    economicType: choosable(economicType),
  }),
)
/**
 * Years are plain values without code or name, so `choosable` would drop them all.
 */
export const reportYears = keptList<(number | string)[]>('/user/condition/yearList', {}, [], years => years)
const certificates = (type: string) => keptList<Kind[]>('/user/condition/certificates', { type }, [], choosable)
export const certificateKinds = certificates('cert_info')
export const scienceKinds = certificates('science_technology')
/**
 * Only the children become options; the groups themselves are dropped.
 */
export const riskTypes = keptList<Coded[]>('/user/condition/riskTree', {}, [], (groups: { children?: Coded[] }[]) =>
  groups.flatMap(({ children }) => choosable(children)),
)
export const markClasses = keptList<Coded[]>('/user/condition/markClassType', {}, [], choosable)
