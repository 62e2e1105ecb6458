import { readEnterprise, writeEnterprise } from '@/common/subject/enterprise'
import { pageCopy } from './pageCopy'

/** The enterprise that the page was opened for. */
export const useEnterpriseContext = pageCopy(readEnterprise, writeEnterprise)
