import type { Answered } from './useAnswer'

/** An answer that is drawn below another and waits for it, so as not to be pushed down. A refused one holds nothing up. */
export const below = <Value>(above: Answered, answer: Answered<Value>) =>
  above.state === 'loading' ? (above as Answered<Value>) : answer
