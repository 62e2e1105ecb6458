import { expect, test } from 'vitest'
import { reactive } from 'vue'
import { useTicks } from './useTicks'
import { byHandBody, startBody, stopBody } from './watching'

const rowsOf = (pids: string) => Array.from(pids, pid => ({ pid, relateType: 2 }))
const entry = (relatePid: string) => ({ mainPid: 'M', relatePid, relateType: 2, monitoringSource: 2 })

const start = { type: 0, mainPid: 'M', monitorType: 1 }
const all = { ...start, monitorType: 0, selectedType: 2, monitorList: null }
const only = (pids: string) => ({ ...start, selectedType: 1, monitorList: Array.from(pids, entry) })
const allBut = (pids: string) => ({ ...only(pids), selectedType: 2 })
const alone = { ...only(''), monitorList: [{ mainPid: 'M', relatePid: 'M', relateType: 0, monitoringSource: 1 }] }

// The rows a to f are loaded. A letter taps its row, "*" taps "全选", "+" loads g and h.
// prettier-ignore
test.each<[string, total: number, steps: string, body: object, count: number]>([
  ['nothing', 6, '', alone, 0],
  ['half of them, in the order of ticking', 6, 'cab', only('cab'), 3],
  ['more than half of all', 6, 'dcab', allBut('ef'), 4],
  ['more than half of those loaded', 30, 'dcab', only('dcab'), 4],
  ['all that are loaded', 30, 'abcdef', only('abcdef'), 6],
  ['all, one by one', 6, 'abcdef', all, 6],
  ['all at once', 30, '*', all, 30],
  ['all at once, before more come', 30, '*+', all, 30],
  ['all but one', 30, '*b', allBut('b'), 29],
  ['all but one, before more come', 30, '*b+', allBut('b'), 29],
  ['all but three, before more come', 30, '*abc+', only('def'), 3],
  ['all, and none again', 30, 'a**', alone, 0],
])('%s', (_, total, steps, body, count) => {
  const list = reactive({ rows: rowsOf('abcdef'), total })
  const ticks = useTicks(list)
  for (const step of steps) {
    if (step === '*') ticks.toggleAll()
    else if (step === '+') list.rows.push(...rowsOf('gh'))
    else ticks.toggle(step)
  }
  expect([startBody('M', ticks.value), ticks.count, ticks.isAll]).toEqual([body, count, body === all])
})

test('a party related by hand has a source of its own', () => {
  const { monitorList } = byHandBody('M', { pid: 'a', relateType: 2 })
  expect(monitorList).toEqual([{ ...entry('a'), monitoringSource: 3 }])
})

test.each([
  [{ pid: 'a', mainPid: 'M', relateType: 2, monitoringSource: 2 }, entry('a')],
  [
    { pid: 'M', mainPid: null, monitoringSource: 1 },
    { mainPid: 'M', relatePid: 'M', monitoringSource: 1 },
  ],
])('%o is stopped under its main party', (party, named) => {
  expect(stopBody(party)).toEqual({ type: 1, mainPid: 'M', monitorType: 1, selectedType: 1, monitorList: [named] })
})
