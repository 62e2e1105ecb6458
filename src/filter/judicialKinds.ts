// The tree of the condition "数据类型" has the kinds of court record. Under some kinds, there are values to choose from:
// for example, judgments can be filtered by their result.
import { recordKinds, type RecordKind } from '@/config/recordKinds'
import { presetRange, type PresetRow } from '@/common/text/dateChoices'
import type { Choice, Condition } from './judicialChoices'
import { sameValue } from './options'
import { covering, leaves, type TreeNode } from './tree'

type Value = [name: string, value: unknown]

/**
 * A list of values under a kind of record, such as the possible results of a judgment. In a request, `field` contains
 * the chosen values.
 */
interface Part {
  field: string
  /** The title above the values in the tree. Without a title, the values are directly under the kind of record. */
  name?: string
  /** The text in front of the chosen values in the condition's label, such as "-文书类型:". */
  lead: string
  values(): Value[]
  /** Whether a value from a saved scheme is the same as `value`. By default, both are compared as texts. */
  is?(saved: any, value: any): boolean
  /**
   * Returns the label of a saved period. Example: a search with "近一年" was saved a year ago. Today, "近一年" covers other
   * days, so the label shows the saved days instead.
   */
  text?(saved: any): string
}

export const daysText = ({ start, end }: { start?: string | null; end?: string | null }) =>
  `${start ?? ''}-${end ?? ''}`

const named = (names: string) => () => names.split('|').map<Value>(name => [name, name])

// prettier-ignore
const spans: PresetRow[] = [['近一年', '1y'], ['近三年', '3y'], ['近五年', '5y'], ['五年以前', '', '5y']]
/**
 * The range of a preset. Its days are worked out each time they are read, so that they are always counted from today.
 */
function lasting(span: PresetRow) {
  const range = presetRange(span, { lastDay: true })
  return {
    get start() {
      return range.start || null
    },
    get end() {
      return range.end
    },
  }
}
const yearsIn = (range: any) => (range?.start ? parseInt(range.end) - parseInt(range.start) : 0)

const dated = (name: string): Part => ({
  field: 'flowDate',
  name,
  lead: '-日期:',
  values: () => spans.map(span => [span[0], lasting(span)]),
  is: (saved, value) => Boolean(saved) && yearsIn(saved) === yearsIn(value),
  text: daysText,
})

// prettier-ignore
const prices: Value[] = [
  ['1万以内', { start: 0, end: 10_000 }], ['1万到10万', { start: 10_000, end: 100_000 }],
  ['10万到100万', { start: 100_000, end: 1_000_000 }], ['100万以上', { start: 1_000_000, end: null }],
]

// prettier-ignore
const table: [RecordKind, ...Part[]][] = [
  ['judgmentDocuments',
    { field: 'refereeDocType', name: '文书类型', lead: '-文书类型:', values: () => [['判决书', 1], ['裁定书', 2], ['调解书', 3], ['决定书', 4], ['通知书', 5], ['其他', 0]] },
    { field: 'judgeResultType', name: '判决结果', lead: ',判决结果:', values: named('支持|不支持|撤诉|部分支持|诉讼中止|达成调解|发回重审|同意人身保护令|撤回申请|撤回原判|追加被执行人') }],
  ['executor'],
  ['dishonestExecutor', dated('立案日期')],
  ['finalCase', dated('立案日期')],
  ['restrictHighconsumption', dated('立案日期')],
  ['filingInformation'],
  ['opencourt'],
  ['courtAnnouncement', { field: 'title', lead: ':', values: named('起诉状副本及开庭传票|裁判文书|起诉状|上诉状副本|开庭传票|公示催告|破产文书|更正|宣告失踪 死亡|清算公告|仲裁文书|其他') }],
  ['deliveryAnnouncement'],
  ['judicialAuction', { field: 'enfObject', name: '起拍价', lead: '-起拍价:', values: () => prices, is: (saved, { start }) => sameValue(saved?.start, start) }],
  ['equityfreeze', dated('冻结日期')],
]

/** The kinds of court record, in the order in which every list shows them. */
export const courtKinds = table.map(([kind, ...parts]) => ({
  type: recordKinds[kind].flow!,
  name: recordKinds[kind].name,
  parts,
}))

/** A node of the tree. The same name can be in several places of the tree, so a node's code is its whole path. */
interface KindNode extends TreeNode {
  value?: unknown
  children: KindNode[] | null
}

const pathOf = (type: string, { field }: Part, ...name: string[]) => [type, field, ...name].join('/')
const liesUnder = (path: string, above: string) => `${path}/`.startsWith(`${above}/`)

/**
 * The tree of the condition "数据类型", with a checkmark at each chosen value. A period in a saved search keeps its days:
 * if the search was saved a week ago, "近一年" ends a week ago.
 */
export function kindTree(chosen: readonly Choice[] = []): KindNode[] {
  function leaf(code: string, name: string, value?: unknown): KindNode {
    const choice = chosen.find(other => other.code === code)
    return {
      code,
      name: choice?.label ?? name,
      children: null,
      checked: Boolean(choice),
      value: choice ? choice.value : value,
    }
  }
  const branch = (code: string, name: string, children: KindNode[]): KindNode => ({
    code,
    name,
    children,
    checked: children.every(({ checked }) => checked),
  })
  function nodesOf(type: string, part: Part) {
    const values = part.values().map(([name, value]) => leaf(pathOf(type, part, name), name, value))
    return part.name ? [branch(pathOf(type, part), part.name, values)] : values
  }
  return courtKinds.map(({ type, name, parts }) =>
    parts.length
      ? branch(
          type,
          name,
          parts.flatMap(part => nodesOf(type, part)),
        )
      : leaf(type, name),
  )
}

/**
 * The codes of the chosen values, for the tree. If all values under a parent are chosen, the parent's code replaces the
 * codes of these values.
 */
export const kindCodes = (chosen?: readonly Choice[]) => covering(kindTree(chosen)).map(({ code }) => code)

/**
 * The user has ticked the nodes with these codes in the tree of the condition "数据类型". Returns all values under these
 * nodes. `before` is the previous choice. A period in `before` keeps its days: in a search that was saved a week ago,
 * "近一年" ends a week ago.
 */
export const kindChoices = (codes: readonly string[], before?: readonly Choice[]): Choice[] =>
  leaves(kindTree(before))
    .filter(({ code }) => codes.some(above => liesUnder(code, above)))
    .map(({ code, name, value }) => ({ code, label: name, value }))

const kindsIn = (chosen: readonly Choice[]) =>
  courtKinds
    .filter(({ type }) => chosen.some(({ code }) => liesUnder(code, type)))
    .map(({ type, name, parts }) => ({
      type,
      name,
      lists: parts.map(part => ({ ...part, chosen: chosen.filter(({ code }) => liesUnder(code, pathOf(type, part))) })),
    }))

/**
 * The tree in the form in which a saved search stores it. The codes in a saved search are shorter: for example, "起诉状"
 * and not "gonggaolist/title/起诉状". A range of days or prices is stored in `value`.
 */
const savedNodes = (nodes: KindNode[] | null, pcode?: string): object[] =>
  (nodes ?? []).map(({ code: path, name, checked, children, value }) => {
    const isRange = typeof value === 'object'
    const ownName = isRange ? path.slice(path.lastIndexOf('/') + 1) : name
    const code = pcode === undefined ? path : isRange || value === undefined ? ownName : value
    return { code, name, checked, children: savedNodes(children, String(code)), ...(isRange && { value }), pcode }
  })

function readKind(entry: any): Choice[] {
  const kind = courtKinds.find(({ type }) => type === entry?.type)
  if (!kind?.parts.length) return kind ? kindChoices([kind.type]) : []
  return kind.parts.flatMap(part =>
    part.values().flatMap(([label, value]) => {
      const saved = [entry[part.field] ?? []].flat().find(saved => (part.is ?? sameValue)(saved, value as string))
      if (saved === undefined) return []
      const { text = () => label } = part
      const hasPassed = text(saved) !== text(value)
      const code = pathOf(kind.type, part, label)
      return [hasPassed ? { code, label: text(saved), value: saved } : { code, label, value }]
    }),
  )
}

export const kindsCondition: Condition = {
  title: '数据类型',
  field: 'basicDataType',
  menu: 'kinds',
  empty: [],
  sends: chosen =>
    kindsIn(chosen).map(({ type, lists }) => ({
      type,
      ...Object.fromEntries(lists.map(({ field, chosen }) => [field, chosen.map(({ value }) => value)])),
    })),
  text: chosen =>
    kindsIn(chosen)
      .map(
        ({ name, lists }) =>
          name + lists.map(({ lead, chosen }) => lead + chosen.map(({ label }) => label).join(',')).join(''),
      )
      .join(','),
  typeVal: chosen => JSON.stringify(savedNodes(kindTree(chosen))),
  read: sent => [sent].flat().flatMap(readKind),
}
