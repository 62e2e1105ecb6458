import { ref } from 'vue'

/** The lifecycle events of all trial pages, in the order in which they happened. */
export const lifecycleLog = ref<string[]>([])
