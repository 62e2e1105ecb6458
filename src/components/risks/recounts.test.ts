/*
 * Checks that filter menus get their first options and counts back once all selections are
 * cleared. This is tried for the menus of a table and for risk tabs with separate requests or with
 * one request for the whole panel. The mocked `ask` counts a small set of records, so a choice in
 * one menu changes what the others offer. The test then makes and undoes choices in every ordered
 * pair of different menus.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { ask } from '@/common/api/request'
import type { FacetMenu } from '@/components/records/useFacetMenu'
import { useMenuTable } from '@/components/records/useMenuTable'
import { useReload } from '@/components/records/useReload'
import { drawInPage } from '@/kit/testing'
import { useRiskMenus } from './useRiskMenus'

vi.mock('@/common/api/request', () => ({ ask: vi.fn() }))

const fields = ['party', 'year', 'province'] as const
type RecordOf = Record<(typeof fields)[number], string>
/**
 * Each field has three different values, which together with the option for no filter make the
 * four options that the test expects in each menu.
 */
const records: RecordOf[] = [
  { party: '原告', year: '2024', province: '浙江' },
  { party: '原告', year: '2023', province: '江苏' },
  { party: '被告', year: '2024', province: '江苏' },
  { party: '第三人', year: '2022', province: '上海' },
]

/** Counts the values of one field among the records that match the other filters, as the server does. */
function count(field: keyof RecordOf, asked: Partial<RecordOf>) {
  // A field's own filter is skipped, so its menu keeps its alternatives. With the year 2024
  // chosen, the years still count 2, 1 and 1, while the parties shrink to one "原告" and one "被告".
  const found = records.filter(record =>
    fields.every(key => key === field || !asked[key] || asked[key] === record[key]),
  )
  return [...new Set(found.map(record => record[field]))].map(value => ({
    statisticName: value,
    statisticValue: value,
    statisticCount: found.filter(record => record[field] === value).length,
  }))
}

beforeEach(() => {
  vi.mocked(ask).mockImplementation(async (_, asked: any) => {
    const counted = Object.fromEntries(fields.map(field => [field, count(field, asked)]))
    // A `selectType` below 3 is the index of one field and gets that field's counts. With 3, the
    // answer has the counts of all fields by name, from which the shared panel takes year and
    // province.
    return { ok: true, data: asked.selectType < 3 ? counted[fields[asked.selectType]] : counted, body: {} as never }
  })
})

const rows = fields.map((field, selectType) => ({ field, name: field, title: field, selectType }))
const list = { restart: async () => {}, replace: async () => {} }

function ofTable() {
  const { menus } = useMenuTable((selectType, others) => ({ path: '/', data: { selectType, ...others } }), rows)
  return { menus, reload: useReload(list, menus) }
}

function ofRisks(isShared: boolean) {
  const facet = { selectType: 3, carries: fields }
  const [party, ...others] = rows.map(row => ({ ...row, facet: { selectType: row.selectType, carries: fields } }))
  const settings = isShared
    ? { menus: [party], panel: { facet, groups: others.map(({ title, field }) => ({ title, field, at: field })) } }
    : { menus: [party, ...others] }
  const menus = useRiskMenus(settings, '/', Object, String)
  return { menus: [...menus.bar().map(({ menu }) => menu), ...menus.panel], reload: menus.recount }
}

test.each([
  ['a table', ofTable],
  ['a risk tab', () => ofRisks(false)],
  ['a risk tab whose panel is filled by one request', () => ofRisks(true)],
])('after all selections are cleared, the menus of %s have their first options and counts again', async (_, make) => {
  let made!: { menus: FacetMenu[]; reload: (chosenIn?: FacetMenu) => void }
  drawInPage({ setup: () => void (made = make()), render: () => null })
  const { menus, reload } = made
  // A timeout runs after the pending promise callbacks, so the mocked answers have reached the
  // menus before the options are read.
  const settle = () => new Promise(resolve => setTimeout(resolve))
  const offered = () => menus.map(({ options }) => options.map(({ label, numValue }) => `${label} ${numValue}`))
  async function choose(menu: FacetMenu, value: number) {
    menu.choose(value)
    reload(menu)
    await settle()
  }

  reload()
  await settle()
  const first = offered()
  expect(first.map(options => options.length)).toEqual([4, 4, 4])
  for (const one of menus)
    for (const other of menus) {
      if (one === other) continue
      // The third value of each field occurs only in the last record, so this choice leaves the
      // other menus one value each, which the next step picks with 1.
      await choose(one, 3)
      expect(offered()).not.toEqual(first)
      await choose(other, 1)
      await choose(other, 0)
      await choose(one, 0)
      expect(offered()).toEqual(first)
    }
})
