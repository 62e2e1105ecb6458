// The kinds of related enterprises and persons in the filters of the scan's tabs. Each tab's service has different
// codes for the same kinds.
import { options, type ScanSection } from '@/filter/scan'

export const personRoles = options(['担任法定代表人', 1], ['股东（持股5％以上）', 3], ['主要人员', 2])

export const subjectViews = ['当前企业', '关联企业', '关联人员']

const title = '扫描对象'

/**
 * The filter sections for tips, which are findings that aren't risks. The three lists belong to the views "当前企业",
 * "关联企业" and "关联人员".
 */
export const tipObjects: ScanSection[][] = [
  [],
  [{ title, field: 'enterpriseType', options: options(['对外投资', 2], ['分公司', 3]) }],
  [{ title, field: 'scanningObjectsSecondType', options: personRoles }],
]

// prettier-ignore
export const newsObjects: ScanSection[][] = [
  [],
  [{ title, field: 'enterpriseType', options: options(['股东', 1], ['对外投资', 2], ['分公司', 3]) }],
  [{ title, field: 'scanningObjectsType', options: options(['担任法定代表人', 1], ['股东（持股5％以上）', 2], ['主要人员', 3]) }],
]
