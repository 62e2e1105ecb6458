import { createHub } from '@/kit/events'

/** An event hub through which components can send each other events. No component uses it yet. */
export const $bus = createHub()
