// The service of the scans of enterprises and groups.
import { useAnswer } from '@/components/records/useAnswer'
import type { Summary, SummaryEntry } from './groups'

export const scanService = '/vqr/api/v1/riskScanning'

/** A question of the scan's service that goes by POST. */
export const scanQuestion = (name: string, data: object) => ({
  path: `${scanService}/${name}`,
  data,
  method: 'POST' as const,
})

/** Answers without pages are asked for with these all the same. */
export const firstPage = { pageCurrent: 1, pageSize: 10, pageType: 2 }

export const useScanSummary = (fields: () => { pid: string }) =>
  useAnswer<SummaryEntry[], Summary>(() => fields().pid && scanQuestion('getSelfRiskNumInfo', fields()), {
    pick: data => data.riskLists,
  })
