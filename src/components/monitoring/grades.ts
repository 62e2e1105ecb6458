import { findLevel } from '@/components/scan/levels'

/** The five grades of monitoring events, from "高风险" to "利好". */
export const grades = [1, 2, 3, 4, 5].map(code => ({ code, name: findLevel(code)!.name!, tone: findLevel(code)!.tone }))
