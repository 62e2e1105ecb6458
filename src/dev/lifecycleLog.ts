import { ref } from 'vue'

/** The lifecycle events, such as "show" and "hide", of all open copies of the test page `trial.vue`, oldest first. */
export const lifecycleLog = ref<string[]>([])
