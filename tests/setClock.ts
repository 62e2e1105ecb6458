/*
 * Hands the value that vitest provides as "shift" to shiftClock.
 */
import { inject } from 'vitest'
import { shiftClock } from './clock.mjs'

shiftClock(inject('shift'))
