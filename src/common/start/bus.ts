import { createHub } from '@/kit/events'

/** Events without a value between the components of a page: "openfun" and "closefun". */
export const $bus = createHub()
