/*
 * Types the record of a building project by its field names, joining two `Fields` groups.
 */
import type { Fields } from '@/components/records/fields'

export type ArchProjectItem = Fields<'projectName' | 'projectNo' | 'category' | 'totalArea' | 'totalInvest' | 'type'> &
  Fields<
    'approvalLevel' | 'buildEnt' | 'approvalNo' | 'oc' | 'finishDate' | 'provinceProjectNo' | 'purpose' | 'reportNo'
  >
