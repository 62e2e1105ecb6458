/*
 * Checks the request bodies that start and stop monitoring. The main table taps rows through
 * `useTicks` and passes the resulting ticks to `startBody`, so it covers both the bookkeeping of
 * ticks and the choice between naming the ticked and the unticked parties. The last two tests
 * build bodies directly.
 */
import { expect, test } from 'vitest'
import { reactive } from 'vue'
import { useTicks } from './useTicks'
import { byHandBody, startBody, stopBody } from './watching'

const rowsOf = (pids: string) => Array.from(pids, pid => ({ pid, relateType: 2 }))
const entry = (relatePid: string) => ({ mainPid: 'M', relatePid, relateType: 2, monitoringSource: 2 })

const start = { type: 0, mainPid: 'M', monitorType: 1 }
/**
 * Rows must use this very object when all parties are covered, because the test derives the
 * expected `isAll` from `body === all`.
 */
const all = { ...start, monitorType: 0, selectedType: 2, monitorList: null }
const only = (pids: string) => ({ ...start, selectedType: 1, monitorList: Array.from(pids, entry) })
const allBut = (pids: string) => ({ ...only(pids), selectedType: 2 })
/**
 * With nothing ticked, the list names the main party itself and isn't empty.
 */
const alone = { ...only(''), monitorList: [{ mainPid: 'M', relatePid: 'M', relateType: 0, monitoringSource: 1 }] }

// The rows a to f are loaded. A letter taps its row, "*" taps "全选", "+" loads g and h.
// prettier-ignore
test.each<[string, total: number, steps: string, body: object, count: number]>([
  ['no row', 6, '', alone, 0],
  ['half of all rows, in the order of ticking', 6, 'cab', only('cab'), 3],
  ['more than half of all rows', 6, 'dcab', allBut('ef'), 4],
  ['more than half of the loaded rows, but not of all', 30, 'dcab', only('dcab'), 4],
  ['all loaded rows, one by one', 30, 'abcdef', only('abcdef'), 6],
  ['all rows, one by one', 6, 'abcdef', all, 6],
  ['all rows at once', 30, '*', all, 30],
  ['all rows at once, before more are loaded', 30, '*+', all, 30],
  ['all rows but one', 30, '*b', allBut('b'), 29],
  ['all rows but one, before more are loaded', 30, '*b+', allBut('b'), 29],
  ['all loaded rows but three, before more are loaded', 30, '*abc+', only('def'), 3],
  ['all rows, and none again', 30, 'a**', alone, 0],
])('the request to monitor ticked parties names the right ones: %s', (_, total, steps, body, count) => {
  // The list has to be reactive, so that the ticks are computed again when `+` pushes rows.
  const list = reactive({ rows: rowsOf('abcdef'), total })
  const ticks = useTicks(list)
  for (const step of steps) {
    if (step === '*') ticks.toggleAll()
    else if (step === '+') list.rows.push(...rowsOf('gh'))
    else ticks.toggle(step)
  }
  // Example `*b+` with a total of 30: 8 rows are loaded and 7 ticked, so the count is 30 - (8 - 7)
  // = 29. In `*abc+` only 3 of 6 rows stay ticked, which is no majority, so `g` and `h` aren't
  // ticked when they load.
  expect([startBody('M', ticks.value), ticks.count, ticks.isAll]).toEqual([body, count, body === all])
})

test('a party that the user adds by hand has its own `monitoringSource`', () => {
  const { monitorList } = byHandBody('M', { pid: 'a', relateType: 2 })
  expect(monitorList).toEqual([{ ...entry('a'), monitoringSource: 3 }])
})

test.each([
  [{ pid: 'a', mainPid: 'M', relateType: 2, monitoringSource: 2 }, entry('a')],
  [
    { pid: 'M', mainPid: null, monitoringSource: 1 },
    { mainPid: 'M', relatePid: 'M', monitoringSource: 1 },
  ],
])('the request to stop the monitoring of %o names its main party', (party, named) => {
  // The main party has no `mainPid`, so its own `pid` stands in. `toEqual` ignores its undefined
  // `relateType`.
  expect(stopBody(party)).toEqual({ type: 1, mainPid: 'M', monitorType: 1, selectedType: 1, monitorList: [named] })
})
