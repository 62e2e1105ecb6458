import { readJson } from '@/common/text/json'
import type { PropertyClueRecord } from './clue'

/** The name of an enterprise. It is a link if there is a `pid`. */
interface Reference {
  pid: string
  name: string
}

type ContentLine = { label: string } & ({ text: string; red: boolean } | { names: Reference[] })

interface Sentence {
  before: string
  verb: string
  after: string
}

type Content = Record<string, unknown>

/**
 * The types of clues that report a single change. The page shows the change as a sentence, such as "从 A 增加到 B". Each
 * type has its own verb.
 */
const verbs = new Map([
  ['100102', '增加到'],
  ['110101', '减少到'],
  ['120401', '变更为'],
])

const isRecord = (value: unknown): value is Content => typeof value === 'object' && value !== null
const textOf = (value: unknown) => String(value ?? '')
const orDash = (value: unknown) => (['', 'null'].includes(textOf(value)) ? '-' : textOf(value))

/** Like `readJson`, but returns undefined if the text can't be read. */
function parsed<Shape extends object>(text: string | null | undefined, shape: Shape) {
  const value = readJson(text, shape)
  return value === shape ? undefined : value
}

function referencesIn(value: string) {
  const one = value.startsWith('{') && parsed<Content>(value, {})
  const all = one ? [one] : value.startsWith('[{') ? parsed<unknown[]>(value, []) : undefined
  return all?.filter(isRecord).map<Reference>(({ key, value }) => ({ pid: textOf(key), name: orDash(value) }))
}

function lineOf({ key, value, sign }: Content): ContentLine {
  const [label, text] = [textOf(key), orDash(value)]
  const names = referencesIn(text)
  return names ? { label, names } : { label, text, red: Number(sign) === 1 && !['-', '--'].includes(text) }
}

/** The content of a clue, as a sentence or as lines. Undefined if it is missing or can't be read. */
export function contentOf(clue: PropertyClueRecord): { sentence?: Sentence; lines?: ContentLine[] } | undefined {
  const verb = verbs.get(String(clue.clueType))
  if (verb) {
    const change = parsed<Content>(clue.clueContentObj, {})
    return change && { sentence: { before: orDash(change.altBefore), verb, after: orDash(change.altAfter) } }
  }
  const entries = parsed<unknown[]>(clue.clueContentObj, [])
  return entries && { lines: entries.filter(isRecord).map(lineOf) }
}
