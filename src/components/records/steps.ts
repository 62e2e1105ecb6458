/** What `StepBar` draws. */
export interface Step {
  name?: string | null
  date?: string | null
  passed: boolean
}

/** The field `flowList` of a record: the steps of a procedure. `value` is a date, with slashes or dashes. */
export type Flow = { name?: string | null; value?: string | null }[] | null

/** When a day begins in the phone's time zone; `Date.parse` reads a date with dashes as UTC. NaN for any other text. */
const momentOf = (date?: string | null) => Date.parse(String(date).replaceAll('-', '/'))

const passedBefore = (flow: Flow | undefined, isAhead: (date?: string | null) => boolean): Step[] =>
  (flow ?? []).map(({ name, value }, place, all) => ({
    name,
    date: value,
    passed: !all.slice(0, place + 1).some(step => isAhead(step.value)),
  }))

/** Passed are the steps before the first one without a date. */
export const stepsUntilUndated = (flow?: Flow) => passedBefore(flow, date => !date)

/** Passed are the steps before the first one without a date or with a future one. */
export const stepsUntilToday = (flow?: Flow) => passedBefore(flow, date => !date || momentOf(date) > Date.now())

/** Passed is each step whose own date is past. */
export const stepsByOwnDate = (flow?: Flow): Step[] =>
  (flow ?? []).map(({ name, value }) => ({ name, date: value, passed: momentOf(value) < Date.now() }))
