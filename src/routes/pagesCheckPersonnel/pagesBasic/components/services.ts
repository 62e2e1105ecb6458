import type { Question } from '@/components/records/question'

/** A question to one of the services about a person's basic information. */
export const question = (service: string, data?: object): Question => ({
  path: `/vqr/person/baseInfo/${service}`,
  data,
})
