import type { EnterpriseHeader } from '../records'

const given = (value: unknown) => value != null && value !== ''

const sizes: Record<string, string> = { L: '大型', M: '中型', S: '小型', XS: '微型', '-': '-' }

/** The facts on industry, size, staff and turnover. `known` is how many of these four the server has sent. */
export function factsOf({ industry, enterpriseSize, staffNum, turnover, year }: Partial<EnterpriseHeader>) {
  const finest = industry?.at(-1)
  const known = [finest, enterpriseSize, staffNum, turnover].filter(given).length
  const ofYear = given(year) ? `(${year}年)` : ''
  return {
    known,
    facts: [
      { label: '行业', value: finest ?? '-', shown: finest || known !== 1 },
      { label: '规模', value: sizes[enterpriseSize || '-'], shown: true },
      { label: '员工', value: `${staffNum}人${ofYear}`, shown: given(staffNum) },
      { label: '营收', value: `${turnover}万${ofYear}`, shown: given(turnover) },
    ].filter(({ shown }) => shown),
  }
}

/** A credit code, split into groups of four characters. */
export const groupedCode = (code: string) => code.replace(/^(.{4})(.{4})(.{4})(.{4})(.*)/, '$1 $2 $3 $4 $5').trim()

/** The text for how often users have opened the profile. */
export const viewsOf = (views?: number | string | null) => (Number(views) > 10000 ? '10000+' : String(views || 0))
