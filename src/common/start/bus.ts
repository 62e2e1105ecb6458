import { createHub } from '@/kit/events'

/**
 * An event hub for the components of a page. They send each other the events "openfun" and "closefun", which have no
 * value.
 */
export const $bus = createHub()
