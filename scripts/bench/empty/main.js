/*
 * Mounts a Vue app that renders a single article, the element awaited as its first row.
 */
import { createApp, h } from 'vue'

createApp({ render: () => h('article', 'empty') }).mount('#app')
