import type { Component } from 'vue'
import { askForSuccess } from '@/common/api/askForSuccess'
import type { Question } from '@/components/records/question'
import { showToast } from '@/kit/dialogs'

/** Whom a chart is about: an enterprise, a group or a person. */
export interface Subject {
  id: string
  name: string
}

/**
 * The props of every chart component. `answers` holds the server's answers to the requests that `Chart.asks` returns,
 * in the same order. An empty answer is undefined.
 */
export interface ChartProps {
  subject: Subject
  answers: any[]
}

/**
 * The enterprise or person whose card opens. If the `personId` of a person isn't known, the server finds the person by
 * `name` and by the `pid` of the enterprise that the chart is about.
 */
export type Tapped = { pid: string } | { personId: string } | { name: string; pid?: string }

/** `card` opens the card of a tapped node. Without a value it closes the card. */
export type ChartEvents = { card: [tapped?: Tapped] }

export interface Chart {
  code: string
  name: string
  /** The address of the chart's picture in the list of charts. */
  url?: string
  tabs?: string[]
  asks(id: string, tab: number): Question[]
  draws: Component
  /** The URL of the worker's script, if a web worker computes the chart's layout. */
  worker?: string
  /** More props for the component in `draws`. */
  props?: object
}

export const graphQuestion = (name: string, data: object): Question => ({
  path: `/vqr/api/v1/graph/${name}`,
  data,
  method: 'POST',
})

export const personQuestion = (name: string, data: object): Question => ({
  path: `/vqr/api/v1/person/${name}`,
  data,
  method: 'POST',
})

/** Like `ask`, for the data of a chart. Also shows the message of a refusal with the success code "0000". */
export const askForChart: typeof askForSuccess = async (...question) => {
  const answer = await askForSuccess(...question)
  if (!answer.ok && answer.code === '0000' && answer.body?.msg) showToast(answer.body.msg, { duration: 2000 })
  return answer
}

/** Returns undefined for an enterprise without an id, as there is no card for it. */
export const enterpriseCard = (pid?: string | number | null): Tapped | undefined =>
  String(pid ?? '').trim() ? { pid: String(pid) } : undefined

export const personCard = (name: string | null | undefined, pid?: string): Tapped | undefined =>
  name ? { name, pid } : undefined

/**
 * The server doesn't always say whether a node is a person. A node without an id counts as a person if its name is
 * short.
 */
export const seemsPerson = (pid: unknown, name: string) => !pid && name.length < 6

export const PERSON = 998
export const ENTERPRISE = 999
