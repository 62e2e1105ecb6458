/*
 * Builds the request for a person's data from a service's name.
 */
import type { Question } from '@/components/records/question'

export const baseInfoQuestion = (service: string, data?: object): Question => ({
  path: `/vqr/person/baseInfo/${service}`,
  data,
})
