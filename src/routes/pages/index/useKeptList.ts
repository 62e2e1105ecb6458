import { shallowRef } from 'vue'
import { ask } from '@/common/api/request'
import { readJson } from '@/common/text/json'
import { readStorage, writeStorage } from '@/kit/storage'

/** The rows that `keepList` stored under a name. */
export const keptList = <Row>(name: string) => readJson<Row[]>(readStorage<string>(name), [])

export const keepList = (name: string, rows: unknown[]) => writeStorage(name, JSON.stringify(rows))

/** The list of an answer; what it was last time shows until the answer is there. */
export function useKeptList<Row>(name: string, path: string) {
  const list = shallowRef(keptList<Row>(name))
  void ask<Row[] | null>(path).then(answer => {
    if (!answer.ok) return
    list.value = answer.data ?? []
    keepList(name, list.value)
  })
  return list
}
