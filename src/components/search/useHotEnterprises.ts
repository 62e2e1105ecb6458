import { useAnswer } from '@/components/records/useAnswer'

/** The enterprises that were searched most in the last hour. */
export const useHotEnterprises = () =>
  useAnswer<{ name: string; pid: string }[]>({ path: '/user/api/v1/user/hotSearchRankingsHour', tag: 'Ornament' })
