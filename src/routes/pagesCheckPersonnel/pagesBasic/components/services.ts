import type { Question } from '@/components/records/question'

/** A question to one of the services about a person's basic information. */
export const baseInfoQuestion = (service: string, data?: object): Question => ({
  path: `/vqr/person/baseInfo/${service}`,
  data,
})
