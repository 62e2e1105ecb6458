/*
 * Holds the lists that users choose conditions from, and shares them between all importers.
 * Nothing is requested until `load` is called; then `list` is filled, or `failed` becomes true.
 */
import { ref, shallowRef } from 'vue'
import type { TreeSource } from '@/filter/tree'
import { withoutGaps } from './gaps'
import { ask } from './request'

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

/** A list of the server's that stays for as long as the app runs. One that failed can be asked for again. */
function keptList<T>(path: string, fields: object, empty: T) {
  const list = shallowRef(empty)
  const failed = ref(false)
  let asked = false

  async function load() {
    // `asked` is set before the request goes out, so a second call meanwhile returns at once,
    // before the data is there. Callers should watch `list` instead of relying on the end of
    // `load`.
    if (asked) return
    asked = true
    failed.value = false
    const answer = await ask<T | null>(path, fields)
    asked = answer.ok
    failed.value = !answer.ok
    // A null answer becomes `empty`, and a failure leaves the list as it was.
    if (answer.ok) list.value = withoutGaps(answer.data) ?? empty
  }

  return { list, failed, load }
}

/**
 * Each call creates a separate list with its own request.
 */
export const industryTreeFor = (fields: object) => keptList<TreeSource[]>('/user/condition/industryTree', fields, [])

/** What users choose conditions from. */
export const industryTree = industryTreeFor({})
export const organisationKinds = keptList<Organisations>('/user/condition/mechanismTypeList', {}, {})
export const reportYears = keptList<(number | string)[]>('/user/condition/yearList', {}, [])
export const certificateKinds = keptList<Kind[]>('/user/condition/certificates', { type: 'cert_info' }, [])
export const scienceKinds = keptList<Kind[]>('/user/condition/certificates', { type: 'science_technology' }, [])
export const riskTree = keptList<{ children?: Coded[] | null }[]>('/user/condition/riskTree', {}, [])
export const markClasses = keptList<Coded[]>('/user/condition/markClassType', {}, [])
