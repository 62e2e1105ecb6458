import { expect, test } from 'vitest'
import { advancedTable } from './advancedGroups'
import { advancedRows } from './advancedSummary'
import { noChoiceIn, summaryRows, toDisplay, toFilter, toSearchKeys, type Choice } from './enterprise'
import { searchTable } from './enterpriseGroups'
import { terms } from './enterpriseTerms'
import { ANY, type Group, type Option, type Table } from './groups'
import { savedRows } from './saved'
import { nearbyTable, newlyTable, phoneTable, type ScreenGroup } from './screeningGroups'
import { summary, type SummaryRow } from './summary'

/**
 * The options of a group that filter something. If they come from the server, or if the user types a range, the test
 * makes up an option.
 */
function optionsOf({ key, kind, options }: Group): Option[] {
  if (key === 'keyword') return [] // The group only gives the keyword its title.
  const filtering = options.filter(({ value }) => value !== ANY && value !== '')
  const isTyped = kind === 'range' || kind === 'days'
  return filtering.length ? filtering : [{ name: 'made up', value: isTyped ? { start: 1, end: 2 } : '1' }]
}

/** Returns false if `call` throws. `toFilter` and `toDisplay` throw if the tested table lacks a key. */
function succeeds(call: () => boolean) {
  try {
    return call()
  } catch {
    return false
  }
}

test.each<[search: string, table: Table, summaryRows?: readonly SummaryRow[]]>([
  ['enterprise search', searchTable, summaryRows],
  ['list of saved enterprise searches', searchTable, savedRows],
  ['advanced search', advancedTable([2024], { zzzs: '具备', kjxqy: '是' }), advancedRows],
  ['advanced search for what enterprises lack', advancedTable([2024], { zzzs: '不具备', kjxqy: '非' }), advancedRows],
  ['list of new enterprises', newlyTable],
  ['map', nearbyTable],
  ['telephone search', phoneTable],
])('in the %s each option is sent and appears in the summary, and each tip has its text', (_, table, rows) => {
  const none = noChoiceIn(table)
  const sentFor = (choice: Choice) => JSON.stringify([toFilter(choice, table), toSearchKeys(choice, table)])
  // `own` is the group for a range that the user types. The app shows no tip for such a group, so the text of the tip
  // may be missing.
  const typed = table.groups.map(({ own }: ScreenGroup) => own)

  const missing = table.groups.flatMap(group => {
    const { key, title, display, tip } = group
    const choices = optionsOf(group).map(option => ({ ...none, chosen: { [key]: [option] } }))
    const isSent = choices.every(choice => succeeds(() => sentFor(choice) !== sentFor(none)))
    const isShown = choices.every(choice => succeeds(() => !rows || summary(toDisplay(choice, table), rows) !== ''))
    return [
      ...(isSent ? [] : [`${title}: no field in the table's "fields"`]),
      ...(isShown ? [] : [`${title}: no "${display}" in the rows of the summary`]),
      ...(!tip || typed.includes(group) || terms[tip === true ? key : tip]
        ? []
        : [`${title}: no text for its tip in "terms"`]),
    ]
  })
  expect(missing).toEqual([])
})
