import { areAllValuesEmpty } from '@/common/text/values'
import { usePagedList } from './usePagedList'

/** One record in full, as a list of one: `RecordList` then draws the wait, a failure and an empty answer too. */
export const useRecord = <Row>(path: string, data: object) =>
  usePagedList<Row>(() => ({ path, data, method: 'GET' }), {
    size: 0,
    pick: record => ({ list: areAllValuesEmpty(record ?? {}) ? [] : [record] }),
  })
