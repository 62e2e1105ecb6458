import { inject } from 'vitest'
import { queryText, type PageUrl } from '@/kit/address'
import { picturePath, savePicture, type Photo } from '../failedPictures'
import { addressOf, nameOf, storeOf, valueOf, type Line, type Text } from './line'
import type { Phone } from './phone'
import type { Answers, Opening, Sight } from './probe'

const retryText = /点击重试|^重试$|^重新尝试$/
const slip = /(?<![a-z])(undefined|null|NaN|Invalid Date|\[object ?Object])(?![a-z])/
const claim = /暂无|没有找到|没有更多了|(?<![\w.:/-])0(\.0+)?(?![\w.:/-])/

const wordsOf = ({ texts }: Sight) => texts.map(({ text }) => text.replace(/\s/g, '')).join('')
const has = (words: string, text: Text) =>
  typeof text === 'string' ? words.includes(text.replace(/\s/g, '')) : text.test(words)
const each = (found: string[], fault: string) => [...new Set(found)].slice(0, 4).map(one => `${fault} ${one}`)

/**
 * The checks for the page that a `Line` of the tour describes. Each check returns a list of the mistakes that it finds.
 */
function rulesOf(line: Line, shows: Text[]) {
  const { noRetry, fixed = [] } = line
  const page = line.leadsTo ?? addressOf(line).page
  const finds = (pattern: RegExp, { texts }: Sight) =>
    texts
      .filter(({ text, around }) => pattern.test(text) && !fixed.some(words => has(around, words)))
      .map(({ around }) => `"${around.slice(0, 60)}"`)

  const waits = (sight: Sight) => each(sight.waits, 'still waits:')
  const leaves = ({ path }: Sight) => (path === page ? [] : [`has left for ${path}`])

  function content(sight: Sight) {
    const words = wordsOf(sight)
    const missing = shows.filter(text => !has(words, text)).map(text => `doesn't show "${text}"`)
    if (!shows.length && !sight.rows) missing.push('shows no row of a list, and its line names nothing in `shows`')
    return [...leaves(sight), ...missing, ...waits(sight)]
  }

  return {
    content,
    waits,
    stands: (sight: Sight) => [...leaves(sight), ...waits(sight), ...(sight.texts.length ? [] : ['is blank'])],
    stays: ({ moved }: Sight) => each(moved, 'moves'),
    offersRetry: ({ texts }: Sight) =>
      noRetry || texts.some(({ text }) => retryText.test(text)) ? [] : ['offers no retry'],
    /**
     * After a failed request, a text such as "暂无" (nothing found) is a mistake: the app can't know that there is
     * nothing. Texts that were on the page before the last tap are ignored, because the requests before this tap don't
     * fail.
     */
    claims(sight: Sight, before?: Sight) {
      const known = before ? finds(claim, before) : []
      const claims = finds(claim, sight).filter(words => !known.includes(words))
      return each(claims, 'claims')
    },
    always: (sight: Sight) => [
      ...each(sight.errors, 'throws'),
      ...each([...finds(slip, sight), ...sight.asides.filter(text => slip.test(text))], 'shows'),
      ...(sight.tooWide ? [`is wider than the screen: ${sight.tooWide}`] : []),
    ],
  }
}

/**
 * Replaces what differs between two runs: the address of the test server, the size of the cache, the seconds of a
 * countdown, and the times at which the test itself did something. These are in the early afternoon. Unlike other times,
 * they have no date before them.
 */
const steady = (texts: string) =>
  texts
    .replaceAll(inject('app'), '(server)')
    .replace(/\b[\d.]+(B|KB|MB)\b/g, '(size)')
    .replace(/\b\d+s\b/g, '(seconds)')
    .replace(/(?<!\d[ :])\b1[2-5]:\d\d(:\d\d)?\b/g, '(now)')

type Rule = (sight: Sight) => string[]
type AsyncRule = (sight: Sight) => Promise<string[]>

/**
 * Tests one page with normal answers, with refused requests and with empty answers. Returns the mistakes, and the texts
 * of the page with normal answers. The folder `pictures` gets a picture of each mistake and, if `ofPage` is set, one of
 * the page.
 */
export async function visit(phone: Phone, line: Line, pictures?: string, ofPage = false) {
  const rules = rulesOf(line, [(await valueOf(line.shows)) ?? []].flat())
  const start = line.from ?? line.address
  const query = queryText((await valueOf(line.query)) ?? {})
  const url = `/${start}${query && (start.includes('?') ? '&' : '?')}${query}` as PageUrl
  const { taps = [], noRetry } = line
  let faults: { text: string; row: string; photo: Photo }[] = []
  let row = ''
  let texts = ''
  let beforeLastTap: Sight | undefined

  const noteFault = async (text: string) => faults.push({ text, row, photo: await phone.photograph() })

  async function open(how: 'load' | 'reopen', answers: Answers, order?: Opening['order']) {
    const storage = { token: `sample copy ${crypto.randomUUID()}`, lifeData: storeOf(line), ...line.storage }
    await phone[how]({ url, storage, answers: taps.length ? 'sample' : answers, order })
    for (const [index, tap] of taps.entries()) {
      beforeLastTap = await phone.settled(sight => !rules.waits(sight).length)
      if (index === taps.length - 1) await phone.answer(answers)
      await phone.tap(tap)
    }
  }

  /** Waits until the rules in `must` are met, then checks that the rules in `mustNot` find no mistake. */
  async function check(must: Rule[], mustNot: (Rule | AsyncRule)[] = []) {
    const sight = await phone.settled(now => must.every(rule => !rule(now).length))
    const found = (await Promise.all([...must, ...mustNot, rules.always].map(rule => rule(sight)))).flat()
    if (found.length) await noteFault(`${found.join('\n    ')}\n    seen: ${wordsOf(sight).slice(0, 300)}`)
    return sight
  }

  async function withSample() {
    row = "with the sample's answers"
    await open('load', 'sample', 'oldest first')
    const sight = await check(
      [rules.content],
      [
        ({ unanswered }) => each(unanswered, "asks what the sample can't answer:"),
        async () => each(await phone.barriers(), 'bars some users:'),
        rules.stays,
      ],
    )
    texts = steady(await phone.read())
    if (line.countdown) texts = texts.replace(line.countdown, '(seconds)')
    return sight
  }

  async function onReturn() {
    row = 'left and come back'
    await phone.comeBack()
    await check([rules.content], [rules.stays])
  }

  /**
   * Opens the page with its answers in reverse order. Parts further down then load first, but must not be pushed down
   * later.
   */
  async function inReverse(how: 'load' | 'reopen') {
    row = 'with the newest answer first'
    await open(how, 'sample', 'newest first')
    await check([rules.content], [rules.stays])
  }

  /** Opens the page while the server refuses every request. Returns the paths of the requests. */
  async function withRefusals(how: 'load' | 'reopen') {
    row = 'with every answer refused'
    await open(how, 'refused')
    const provesNothing: Rule = sight =>
      noRetry || rules.content(sight).length ? [] : ['shows its content all the same: name what an answer brings']
    const refused = await check(
      [rules.stands, rules.offersRetry],
      [sight => rules.claims(sight, beforeLastTap), provesNothing],
    )
    if (noRetry || rules.offersRetry(refused).length) return refused.asked
    row = 'after its retry'
    await phone.answer('sample')
    await phone.tap(retryText)
    return [...refused.asked, ...(await check([rules.content])).asked]
  }

  async function withBadAnswers(paths: string[]) {
    const earlier = [...faults]
    const asked = await withRefusals('reopen')
    // If the app still has an answer from the first visit, it doesn't send that request again. In this case, the whole
    // app is loaded again, so that it sends all requests.
    const how = paths.every(path => asked.includes(path)) ? 'reopen' : 'load'
    if (how === 'load') {
      faults = earlier
      await withRefusals(how)
    }
    for (const answers of ['no data', 'null fields'] as const) {
      row = `with ${answers}`
      await open(how, answers)
      await check([rules.stands])
    }
    return how
  }

  async function takePicture() {
    row = 'for its picture'
    await phone.resize('usual')
    await open('reopen', 'sample')
    await phone.settled(sight => faults.length > 0 || !rules.content(sight).length)
    await phone.takePicture(picturePath(pictures!, nameOf(line)))
  }

  try {
    await phone.resize('narrow')
    const { asked, crowd } = await withSample()
    if (!faults.length) await onReturn()
    const opens = !faults.length
    if (ofPage) await takePicture().then(() => phone.resize('narrow'))
    if (opens && asked.length) {
      const how = await withBadAnswers(asked)
      if (crowd > 1) await inReverse(how)
    }
  } catch (error) {
    await noteFault((error as Error).message)
  }
  const messages = await Promise.all(
    faults.map(async ({ text, row, photo }) => {
      const picture = pictures && (await savePicture(photo, picturePath(pictures, `${nameOf(line)} failed ${row}`)))
      return [`${row}: ${text}`, ...(picture ? [picture] : [])].join('\n    ')
    }),
  )
  return { faults: messages, texts }
}
