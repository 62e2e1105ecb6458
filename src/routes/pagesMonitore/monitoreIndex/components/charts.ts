// One file of the build for both charts and their library.
export { default as LineChart } from './LineChart.vue'
export { default as RingChart } from './RingChart.vue'
