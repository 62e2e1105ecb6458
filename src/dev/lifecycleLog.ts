import { ref } from 'vue'

/** What happened to the trial pages, in order, over all of them. */
export const lifecycleLog = ref<string[]>([])
