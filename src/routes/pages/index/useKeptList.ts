import { withoutGaps } from '@/common/api/gaps'
import { readJson } from '@/common/text/json'
import { useAnswer } from '@/components/records/useAnswer'
import { readStorage, writeStorage } from '@/kit/storage'

export const keptList = <Row>(name: string) => withoutGaps(readJson<Row[]>(readStorage<string>(name), []))

export const keepList = (name: string, rows: unknown[]) => writeStorage(name, JSON.stringify(rows))

/** A list from the server. Until it has loaded, it has the rows that were stored at the last start. */
export const useKeptList = <Row>(name: string, path: string) =>
  useAnswer<Row[]>({ path, tag: 'Ornament' }, { known: keptList(name), onAnswer: rows => keepList(name, rows ?? []) })
