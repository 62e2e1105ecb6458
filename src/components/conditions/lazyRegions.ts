import { ref, shallowRef } from 'vue'
import type { RegionNode } from '@/data/regionTree'

const list = shallowRef<readonly RegionNode[]>([])
const failed = ref(false)

async function load() {
  failed.value = false
  try {
    list.value = (await import('@/data/regionTree')).default
  } catch {
    failed.value = true
  }
}

/** The region tree for a page that shows before it: empty until it is loaded, like the lists of `conditionLists.ts`. */
export const lazyRegions = { list, failed, load }
