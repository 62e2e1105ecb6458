// `OverviewCharts` imports this file lazily. The browser fetches both charts and the library that they share in a
// single request.
export { default as LineChart } from './LineChart.vue'
export { default as RingChart } from './RingChart.vue'
