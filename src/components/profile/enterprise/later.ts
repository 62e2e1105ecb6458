// What a profile shows only below its head or after a tap: one piece of code, fetched while the head is on its way.
export { default as DimensionGrid } from '@/components/dimensions/DimensionGrid.vue'
export { default as GroupSheet } from '@/components/monitoring/GroupSheet.vue'
export { default as TileSheet } from '@/components/TileSheet.vue'
export { default as UActionSheet1 } from '@/components/UActionSheet1.vue'
export { default as ContactsSheet } from './contacts/ContactsSheet.vue'
export { default as HeaderPopups } from './header/HeaderPopups.vue'
