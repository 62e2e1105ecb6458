import type { Component } from 'vue'
import type { Question } from '@/components/records/question'

/** Whom a chart is about: an enterprise, a group or a person. */
export interface Subject {
  id: string
  name: string
}

/** What the page hands to every chart, with an answer for each of its questions. An empty one is undefined. */
export interface ChartProps {
  subject: Subject
  answers: any[]
}

/** Whose card a tap opens: an enterprise's, or a person's by id or by name. */
export type Tapped = { pid: string } | { personId: string } | { name: string; pid?: string }

/** Without anybody the card closes. */
export type ChartEvents = { card: [tapped?: Tapped] }

export interface Chart {
  code: string
  name: string
  /** Its picture in the list of charts. */
  url?: string
  tabs?: string[]
  asks(id: string, tab: number): Question[]
  draws: Component
  /** The address of the code that lays it out, where a worker does. */
  worker?: string
  /** More for that component. */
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

/** An enterprise without a real id has no card. */
export const enterpriseCard = (pid?: string | number | null): Tapped | undefined =>
  String(pid ?? '').trim() ? { pid: String(pid) } : undefined

export const personCard = (name: string | null | undefined, pid?: string): Tapped | undefined =>
  name ? { name, pid } : undefined

/** Where the server gives no kind, a short name without an id is a person's. */
export const seemsPerson = (pid: unknown, name: string) => !pid && name.length < 6

export const PERSON = 998
export const ENTERPRISE = 999
