/*
 * Turns an enterprise's register entry into an ordered list of labelled facts. Each value keeps
 * what is copied apart from what is shown, so capital can be copied raw but displayed formatted.
 * `registrationFacts` builds nearly all rows through `fact`, and splices in the result of
 * `formerNames`, which may be empty. The two functions share one numbering of marks, so a new fact
 * needs a mark that neither uses.
 */
import type { RelatedCount } from '@/common/subject/enterprise'
import { capital } from '@/components/enterprise/listItem'

/** An enterprise's entry in the commercial register. */
export interface RegistrationRecord {
  pid?: string | null
  entName?: string | null
  legalPerson?: string | null
  relateEntStatInfo?: RelatedCount | null
  esDateDesc?: string | null
  entStatusDesc?: string | null
  regCap?: string | null
  recCap?: string | null
  /** The currency of both `regCap` and `recCap`. */
  regCapCur?: string | null
  uncid?: string | null
  orgCode?: string | null
  regNo?: string | null
  importExportCode?: string | null
  qualification?: string | null
  entTypeDesc?: string | null
  /** The names of the industry, from the broadest to the narrowest level. */
  industryName?: string[] | null
  provinceName?: string | null
  cityName?: string | null
  districtName?: string | null
  staffSize?: string | null
  /**
   * The number 0 is shown as "0人"; only null or undefined gives "-".
   */
  insureCount?: number | string | null
  historyName?: { historyName: string; alterDateDesc?: string | null; endDateDesc?: string | null }[] | null
  entNameEn?: string | null
  opFromDesc?: string | null
  opToDesc?: string | null
  apprDateDesc?: string | null
  regOrgDesc?: string | null
  address?: string | null
  /**
   * Shown as the registered address, while `address` is shown as the postal one.
   */
  dom?: string | null
  opScope?: string | null
}

interface Value {
  /** When a value is copied, all values with the same mark are highlighted. */
  mark: number
  copied?: string | number | null
  /** The shown text, if it differs from what is copied. */
  text?: string
}

export interface Fact {
  label: string
  values: Value[]
  /** The cell takes the whole width. */
  wide?: boolean
  /** What a tap opens. */
  opens?: 'enterprise' | 'person' | 'industry' | 'insured'
  /** The number of lines to which a long text is folded. */
  lines?: number
}

/**
 * Builds a fact with exactly one value. Without `more.text`, the value's `text` stays undefined,
 * which means that the copied value is also the shown one.
 */
const fact = (
  mark: number,
  label: string,
  copied: Value['copied'],
  more?: Omit<Fact, 'label' | 'values'> & { text?: string },
): Fact => ({ label, values: [{ mark, copied, text: more?.text }], ...more })

/**
 * Puts all former names into one wide fact, or returns an empty array so that the spread in
 * `registrationFacts` adds no row.
 */
function formerNames(record: RegistrationRecord): Fact[] {
  // Nameless entries go first, so that `last` below is the index of the last entry with a name.
  const historyName = record.historyName?.filter(former => former.historyName)
  if (!historyName?.length) return []
  const last = historyName.length - 1
  const values = historyName.map(({ historyName: name, alterDateDesc, endDateDesc }, index) => {
    // The last name gets no period if it has only an end date. With the end date "2020" alone, an
    // earlier name A reads "· A( 至 2020)", but as the last one just "· A".
    const isDated = alterDateDesc || (endDateDesc && index < last)
    return {
      mark: index === last ? 18 : 17,
      copied: name,
      text: `· ${name}${isDated ? `(${alterDateDesc ?? ''} 至 ${endDateDesc ?? ''})` : ''}`,
    }
  })
  return [{ label: '曾用名', values, wide: true }]
}

export function registrationFacts(record: RegistrationRecord): Fact[] {
  const { regCapCur, uncid, industryName, insureCount, opFromDesc, opToDesc } = record
  // Missing dates become empty strings, so `term.join('')` is empty only if both are missing, and
  // then "-" is shown.
  const term = [opFromDesc, opToDesc].map(date => date ?? '')
  // `uncid` appears under two labels with the marks 7 and 10, so copying one doesn't highlight the
  // other.
  return [
    fact(1, '企业名称', record.entName, { wide: true, opens: 'enterprise' }),
    fact(2, '法定代表人', record.legalPerson, { wide: true, opens: 'person' }),
    fact(3, '成立日期', record.esDateDesc),
    fact(4, '经营状态', record.entStatusDesc),
    fact(5, '注册资本', record.regCap, { text: capital(record) }),
    fact(6, '实缴资本', record.recCap, { text: capital({ regCap: record.recCap, regCapCur }) }),
    fact(7, '统一社会信用代码', uncid),
    fact(8, '组织机构代码', record.orgCode),
    fact(9, '工商注册号', record.regNo),
    fact(10, '纳税人识别号', uncid),
    fact(11, '进出口企业代码', record.importExportCode),
    fact(12, '纳税人资质', record.qualification),
    fact(13, '企业类型', record.entTypeDesc, { wide: true }),
    fact(0, '国标行业', '', { text: industryName?.length ? `${industryName[0]}...` : '', opens: 'industry' }),
    fact(14, '所属地区', [record.provinceName, record.cityName, record.districtName].join('')),
    fact(15, '人员规模', record.staffSize),
    fact(16, '参保人数', insureCount, { text: insureCount == null ? '-' : `${insureCount}人`, opens: 'insured' }),
    ...formerNames(record),
    fact(19, '英文名', record.entNameEn, { wide: true }),
    fact(20, '营业期限', term.join('至'), { text: (term.join('') && term.join(' 至 ')) || '-' }),
    fact(21, '核准日期', record.apprDateDesc),
    fact(22, '登记机关', record.regOrgDesc, { wide: true }),
    fact(23, '通讯地址', record.address, { wide: true }),
    fact(24, '注册地址', record.dom, { wide: true }),
    fact(25, '经营范围', record.opScope, { wide: true, lines: 6 }),
  ]
}
