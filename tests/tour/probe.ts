import type { PageUrl } from '@/kit/address'

export type Answers = 'sample' | 'refused' | 'no data' | 'null fields'

export interface Opening {
  url: PageUrl
  storage: Record<string, unknown>
  answers: Answers
  /** If set, the app gets the answers one at a time in this order, each after the previous one has been painted. */
  order?: 'oldest first' | 'newest first'
}

export interface Sight {
  path: string
  /** All texts that show on the page in front, each with the text around it. */
  texts: { text: string; around: string }[]
  /**
   * Other texts on the screen: those of toasts, dialogs and input fields, and attributes such as `placeholder` and
   * `alt`.
   */
  asides: string[]
  rows: number
  waits: string[]
  /** An element that goes beyond the right edge of the screen. */
  tooWide?: string
  asked: string[]
  unanswered: string[]
  errors: string[]
  /** Rows and controls that have moved although the user did nothing. */
  moved: string[]
  /** The highest number of requests at the same time. */
  crowd: number
  /** Whether a request or a worker was running while the page was checked. */
  busy: boolean
}

declare global {
  interface Window {
    probe: {
      answer(answers: Answers): void
      reopen(opening: Opening): Promise<void>
      comeBack(): void
      look(): Promise<Sight>
      read(): string
    }
  }
}

/**
 * Runs in the page before the app starts, so it can't use anything outside this function. It replaces `fetch`, to
 * change the answers of the API. Playwright's own interception would be slow: it disables the cache and handles every
 * file.
 */
export function installProbe() {
  const given = window === top && sessionStorage.getItem('opening')
  if (!given) return
  const first = JSON.parse(given) as Opening
  let { answers, order } = first
  const nothing = () => ({
    asked: [] as string[],
    unanswered: [] as string[],
    errors: [] as string[],
    moved: [] as string[],
    crowd: 0,
  })
  let heard = nothing()
  let out = 0

  function keep(storage: Opening['storage']) {
    localStorage.clear()
    for (const [key, value] of Object.entries(storage)) localStorage.setItem(key, JSON.stringify(value))
  }
  keep(first.storage)
  sessionStorage.clear()
  // Some pages ignore their query if a link has opened the app. With this history entry, the start looks like a reload.
  history.replaceState({ at: 0 }, '')
  // Keeps the app from loading the code of other pages in advance, which it does while the browser is idle.
  window.requestIdleCallback = () => 0

  const note = (error: unknown) =>
    heard.errors.push(error instanceof Error ? (error.stack ?? '').split('\n', 3).join(' ') : String(error))
  console.error = (...parts) => note(parts.find(part => part instanceof Error) ?? parts.join(' '))
  addEventListener('unhandledrejection', ({ reason }) => note(reason))
  addEventListener('error', ({ error }) => error && note(error))

  const nulled = (_: string, value: unknown) => (['string', 'number'].includes(typeof value) ? null : value)
  const send = window.fetch

  async function answerTo(path: string, ...request: Parameters<typeof fetch>) {
    const [kind, log] = [answers, heard]
    log.asked.push(path)
    if (kind === 'refused') return { code: '9000', msg: '系统繁忙', success: false, data: null }
    const body = await (await send(...request)).json()
    if (['9997', '9998', '9999'].includes(body.code)) log.unanswered.push(`${path} (${body.msg})`)
    if (kind === 'sample') return body
    return { ...body, data: kind === 'no data' ? null : JSON.parse(JSON.stringify(body.data), nulled) }
  }

  /**
   * The answers that wait for their turn. The app gets the next answer only after the page has been painted with the
   * previous answer.
   */
  const turns: (() => Promise<unknown>)[] = []
  let takesTurns = false

  async function takeTurns() {
    if (takesTurns) return
    takesTurns = true
    while (turns.length) {
      await drawn()
      await noteMoves()
      heard.crowd = Math.max(heard.crowd, turns.length)
      await (order === 'newest first' ? turns.pop() : turns.shift())!()
    }
    takesTurns = false
  }

  const inTurn = (text: Promise<string>) =>
    new Promise<string>(pass => {
      turns.push(() => {
        pass(text)
        return text.catch(() => {})
      })
      void takeTurns()
    })

  window.fetch = async (address, init) => {
    const path = /\/api(\/[^?]*)/.exec(String(address))?.[1]
    // `accessLog` only counts the user's visits. Its answer changes nothing on the page.
    if (!path || path.endsWith('/accessLog')) return send(address, init)
    out++
    try {
      const answer = answerTo(path, address, init).then(body => JSON.stringify(body))
      const text = await (order ? inTurn(answer) : answer)
      // The app reads the answer with `text()`. Normally this takes a moment, in which `out`, the number of running
      // requests, would already be 0. So this `text()` returns the answer at once.
      return Object.assign(new Response(text), { text: async () => text })
    } finally {
      out--
    }
  }

  /** Counts a worker like a running request, until it sends a message, fails or is ended. */
  function countWorker(worker: Worker) {
    out++
    let end = () => {
      out--
      end = () => {}
    }
    for (const event of ['message', 'error']) worker.addEventListener(event, () => end())
    const terminate = worker.terminate.bind(worker)
    worker.terminate = () => {
      end()
      terminate()
    }
    return worker
  }
  window.Worker = new Proxy(Worker, {
    construct: (Kind, given: ConstructorParameters<typeof Worker>) => countWorker(new Kind(...given)),
  })

  const shown = (element: Element) => element.checkVisibility({ visibilityProperty: true })
  const all = (within: ParentNode, selector: string) => [...within.querySelectorAll(selector)].filter(shown)
  const wordsOf = (node: Node) => node.textContent!.replace(/\s/g, '')
  const describe = (element: Element) =>
    `<${element.localName} class="${element.getAttribute('class') ?? ''}">${wordsOf(element).slice(0, 30)}`

  function textsOf(page: Element) {
    const texts: Sight['texts'] = []
    const walker = document.createTreeWalker(page, NodeFilter.SHOW_TEXT)
    while (walker.nextNode()) {
      const text = walker.currentNode.textContent!.trim()
      let holder = walker.currentNode.parentElement!
      if (!text || !shown(holder)) continue
      while (holder !== page && /^[\w.%]*$/.test(wordsOf(holder))) holder = holder.parentElement!
      texts.push({ text, around: wordsOf(holder).slice(0, 200) })
    }
    return texts
  }

  const asidesOf = (page: Element) => [
    ...all(document, '#app > [role]').map(wordsOf),
    ...all(page, 'input, textarea').map(field => (field as HTMLInputElement).value),
    ...['placeholder', 'aria-label', 'alt', 'src'].flatMap(name =>
      all(page, `[${name}]:not([${name}^="data:"])`).map(element => `${name}="${element.getAttribute(name)}"`),
    ),
  ]

  function tooWide(page: Element) {
    const frames = [document.documentElement, ...page.querySelectorAll('.page-scroller')]
    const frame = frames.find(({ scrollWidth, clientWidth }) => scrollWidth > clientWidth + 1)
    if (!frame) return undefined
    const beyondEdge = (element: Element) => Math.abs(element.getBoundingClientRect().right - frame.scrollWidth)
    const [widest] = all(page, '*').sort((one, other) => beyondEdge(one) - beyondEdge(other))
    return `${frame.scrollWidth} px, at or in ${describe(widest)}`
  }

  const controls =
    'button, a, input, textarea, select, [role=button], [role=link], [role=tab], [role=checkbox], [role=radio], [role=switch], [role=slider]'

  const waitSigns =
    '[role=status][aria-label*=加载], [aria-busy=true], .animate-spin, .animate-pulse, .van-loading, [src$="loading.gif"]'

  /**
   * Waits for the next frame and ends all animations except "hold-back", which hides a section while another section
   * above it loads.
   */
  async function drawn() {
    await new Promise(resolve => requestAnimationFrame(() => setTimeout(resolve)))
    for (const motion of document.getAnimations()) {
      if (motion.effect?.getComputedTiming().endTime === Infinity) continue
      if ((motion as CSSAnimation).animationName !== 'hold-back') motion.finish()
    }
  }

  /**
   * Whether an element should stay in its place. Carousels move by themselves, and the last line of a list moves with
   * its rows.
   */
  const isAimedAt = (element: Element) =>
    !element.matches(':disabled, .van-swipe *') && !/^\s*(正在加载|加载更多|没有更多了)/.test(element.textContent!)

  async function noteMoves() {
    const page = document.querySelector('.page:not([inert])')
    const ways = await window.places.leavers(page ? all(page, `article, ${controls}`).filter(isAimedAt) : [])
    for (const [element, way] of ways) {
      // Controls that have moved together with their row aren't listed again.
      const row = element.parentElement?.closest('article')
      if (!row || ways.get(row) !== way) heard.moved.push(`${way}: ${describe(element)}`)
    }
  }

  async function look(): Promise<Sight> {
    const before = { out, asked: heard.asked.length }
    // Waits for two frames: after the first one, an `IntersectionObserver` may make the app send more requests.
    await drawn()
    await (order ? noteMoves() : drawn())
    const page = document.querySelector('.page:not([inert])')
    const busy = !page || before.out + out > 0 || heard.asked.length > before.asked
    const seen = { ...heard, path: location.pathname.slice(1), busy }
    if (busy) return { ...seen, texts: [], asides: [], rows: 0, waits: [] }
    const texts = textsOf(page)
    const waits = [
      ...[...all(page, waitSigns), ...all(document, '#app > .opening, #app > * .animate-spin:not(.page *)')].map(
        describe,
      ),
      ...texts.map(({ text }) => text).filter(text => /^(正在加载|加载中)/.test(text)),
    ]
    return {
      ...seen,
      texts,
      waits,
      asides: asidesOf(page),
      rows: all(page, 'article').length,
      tooWide: tooWide(page),
    }
  }

  /** How many rows of a list are read at least. */
  const ROWS = 2
  /** Texts share a line if their common element has no more texts than this. */
  const TOGETHER = 3

  const isRow = (node: Node): boolean =>
    node instanceof Element &&
    (node.matches('article') || (node.childElementCount === 1 && isRow(node.firstElementChild!)))

  /**
   * The child nodes of a node. The links of a chart are sorted by their numbers: the app draws the longest link first,
   * and many are so nearly equal that a text 0.01 px wider changes their order.
   */
  function partsOf(node: Node) {
    const number = (part: Node) => Number((part as SVGElement).dataset?.link) || 0
    return [...node.childNodes].sort((a, b) => number(a) - number(b))
  }

  /** The texts of a node and what stands in its input fields. */
  function wordsIn(node: Node): string[] {
    const isField = node instanceof Element && node.matches('textarea, input:not([type=checkbox], [type=radio])')
    if (!isField && !(node instanceof Text)) return partsOf(node).flatMap(wordsIn)
    const words = isField ? (node as HTMLInputElement).value : node.textContent!
    return words.trim() && shown(isField ? node : node.parentElement!) ? [words.trim().replace(/\s+/g, ' ')] : []
  }

  /**
   * The texts of an element, in lines that make a readable diff. Of a list, the first rows are read, and each row with
   * a label that no row above it has.
   */
  function linesOf(node: Node): string[] {
    const words = wordsIn(node)
    const nodes = partsOf(node)
    if (words.length <= TOGETHER || nodes.some(child => child instanceof Text && child.data.trim()))
      return words.length ? [words.join(' ').replaceAll(' ：', '：')] : []
    const known = new Set<string>()
    let [rows, left] = [0, 0]
    const lines: string[] = []
    for (const child of nodes) {
      if (!isRow(child) || !shown(child as Element)) {
        lines.push(...linesOf(child))
        continue
      }
      const labels = all(child as Element, 'dt').map(wordsOf)
      if (++rows <= ROWS || labels.some(label => !known.has(label))) lines.push('', ...linesOf(child))
      else left++
      for (const label of labels) known.add(label)
    }
    return left ? [...lines, '', `(${left} more rows)`] : lines
  }

  function read() {
    const lines = linesOf(document.querySelector('.page:not([inert])')!)
    return `${lines.join('\n').replace(/\n{3,}/g, '\n\n')}\n`
  }

  function answer(kind: Answers) {
    answers = kind
    heard = { ...heard, asked: [], moved: [], crowd: 0 }
  }

  const reopen = (opening: Opening) =>
    window.restartAt!(opening.url, () => {
      const [Cid, deviceInfo] = ['Cid', 'deviceInfo'].map(key => JSON.parse(localStorage.getItem(key)!))
      keep({ Cid, deviceInfo, ...opening.storage })
      ;({ answers, order } = opening)
      window.places.forget()
      heard = nothing()
    })

  /** Simulates that the user comes back from another app. Answers to new requests come in reverse order. */
  function comeBack() {
    order = 'newest first'
    for (const hidden of [true, false]) {
      Object.defineProperty(document, 'hidden', { value: hidden, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }
  }

  window.probe = { answer, reopen, comeBack, look, read }
}
