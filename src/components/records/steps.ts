/** What `StepBar` draws. */
export interface Step {
  name?: string | null
  date?: string | null
  passed: boolean
}

/** The field `flowList` of a record: the steps of a procedure. `value` is a date, with slashes or dashes. */
export type Flow = { name?: string | null; value?: string | null }[] | null

/** When a day begins in the phone's time zone. With dashes, `Date.parse` would take it for UTC. NaN for other texts. */
const momentOf = (date?: string | null) => Date.parse(String(date).replaceAll('-', '/'))

const passedBefore = (flow: Flow | undefined, isAhead: (date?: string | null) => boolean): Step[] =>
  (flow ?? []).map(({ name, value }, place, all) => ({
    name,
    date: value,
    passed: !all.slice(0, place + 1).some(step => isAhead(step.value)),
  }))

/** Marks the steps before the first one without a date as passed. */
export const stepsUntilUndated = (flow?: Flow) => passedBefore(flow, date => !date)

/** Marks the steps before the first one with no date or a future date as passed. */
export const stepsUntilToday = (flow?: Flow) => passedBefore(flow, date => !date || momentOf(date) > Date.now())

/** Marks each step whose own date is past as passed, whatever dates the other steps have. */
export const stepsByOwnDate = (flow?: Flow): Step[] =>
  (flow ?? []).map(({ name, value }) => ({ name, date: value, passed: momentOf(value) < Date.now() }))
