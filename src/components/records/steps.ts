/** A step of a procedure, such as the registration of a trademark. */
export interface Step {
  name?: string | null
  date?: string | null
  passed: boolean
}

/** The field `flowList` of a record: the steps of a procedure. `value` is a date, with slashes or dashes. */
export type Flow = { name?: string | null; value?: string | null }[] | null

/**
 * The start of a day in the phone's time zone, in ms. `Date.parse` reads "2024-01-31" as UTC and "2024/01/31" as local
 * time, so dashes are replaced by slashes. NaN if the text is no date.
 */
const momentOf = (date?: string | null) => Date.parse(String(date).replaceAll('-', '/'))

const passedBefore = (flow: Flow | undefined, isAhead: (date?: string | null) => boolean): Step[] =>
  (flow ?? []).map(({ name, value }, index, all) => ({
    name,
    date: value,
    passed: !all.slice(0, index + 1).some(step => isAhead(step.value)),
  }))

/** A step is passed if it has a date, and all steps before it have one. */
export const stepsUntilUndated = (flow?: Flow) => passedBefore(flow, date => !date)

/** A step is passed if it has a date that isn't in the future, and all steps before it have one, too. */
export const stepsUntilToday = (flow?: Flow) => passedBefore(flow, date => !date || momentOf(date) > Date.now())

/** A step is passed if its date is in the past. The dates of the other steps don't matter. */
export const stepsByOwnDate = (flow?: Flow): Step[] =>
  (flow ?? []).map(({ name, value }) => ({ name, date: value, passed: momentOf(value) < Date.now() }))
