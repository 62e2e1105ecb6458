import type { Question } from '@/components/records/question'

/** A request to one of the services for a person's basic information. */
export const baseInfoQuestion = (service: string, data?: object): Question => ({
  path: `/vqr/person/baseInfo/${service}`,
  data,
})
