import type { Component } from 'vue'
import type { Question } from '@/components/records/question'

/** Whom a chart is about: an enterprise, a group or a person. */
export interface Subject {
  id: string
  name: string
}

/**
 * The props of every chart. `answers` holds the answer to each question that the chart asks. Instead of an empty answer
 * it holds undefined.
 */
export interface ChartProps {
  subject: Subject
  answers: any[]
}

/**
 * The enterprise or person whose card opens. If a person's `personId` isn't known, the server finds the person by
 * `name` and the `pid` of the chart's enterprise.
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
  /** The address of the worker's script, if a worker lays the chart out. */
  worker?: string
  /** Further props of the component `draws`. */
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

/** Undefined if the enterprise has no id: then it has no card. */
export const enterpriseCard = (pid?: string | number | null): Tapped | undefined =>
  String(pid ?? '').trim() ? { pid: String(pid) } : undefined

export const personCard = (name: string | null | undefined, pid?: string): Tapped | undefined =>
  name ? { name, pid } : undefined

/** Not every answer says whether a node is a person. A node counts as one if it has a short name and no id. */
export const seemsPerson = (pid: unknown, name: string) => !pid && name.length < 6

export const PERSON = 998
export const ENTERPRISE = 999
