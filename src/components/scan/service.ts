// Requests to the service for the risk scans of enterprises and groups.
import { useAnswer } from '@/components/records/useAnswer'
import type { Summary, SummaryEntry } from './groups'

export const scanService = '/vqr/api/v1/riskScanning'

export const scanQuestion = (name: string, data: object) => ({
  path: `${scanService}/${name}`,
  data,
  method: 'POST' as const,
})

/** Fields that the service expects even in requests whose answers aren't divided into pages. */
export const firstPage = { pageCurrent: 1, pageSize: 10, pageType: 2 }

export const useScanSummary = (fields: () => object) =>
  useAnswer<SummaryEntry[], Summary>(() => scanQuestion('getSelfRiskNumInfo', fields()), {
    pick: data => data.riskLists,
  })
