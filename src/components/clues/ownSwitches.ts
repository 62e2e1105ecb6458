import { shallowReactive } from 'vue'

/**
 * What the user has switched, by the record that still tells the old state. It counts until an answer brings another
 * record: one that comes late, or fails, leaves no switch as it was.
 */
const switched = shallowReactive(new WeakMap<object, boolean>())

export const isOn = (record: object | undefined, told: unknown) => (record && switched.get(record)) ?? Boolean(told)

export const noteSwitch = (record: object, on: boolean) => void switched.set(record, on)
