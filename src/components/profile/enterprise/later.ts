// What a profile shows only below its head or after a tap: one piece of code, fetched while the head is on its way.
export { default as DimensionGrid } from '@/components/dimensions/DimensionGrid.vue'
export { default as UActionSheet1 } from '@/components/UActionSheet1.vue'
