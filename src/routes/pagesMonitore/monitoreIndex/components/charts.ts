// Both charts and the library that they share are built into one file.
export { default as LineChart } from './LineChart.vue'
export { default as RingChart } from './RingChart.vue'
