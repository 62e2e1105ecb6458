// Texts for the relation between a related party and the scanned enterprise or person. The services differ in their
// fields and codes, and the pages in their wording.
type Flag = number | string | null

export interface Tie {
  pidType?: Flag
  /** The share that the scanned enterprise holds in the related enterprise, in percent. */
  insto?: Flag
}

export interface RoleFlags {
  isFr?: Flag
  isRegPerson?: Flag
  position?: string | null
  isRegShareholder?: Flag
  shareRatio?: Flag
}

const orDash = (value: Flag | undefined) => (value == null || value === '' ? '-' : value)
const investment = (percent: Flag | undefined, lead = '持股比例：') => `投资的企业丨${lead}${orDash(percent)}%`

export const bracketed = (notes: string[], between = '') => notes.map(note => `（${note}）`).join(between)

/** The text after the name of a related enterprise, in the lists of risks. */
export const tieNote = ({ pidType, insto }: Tie) =>
  ({ 1: `(投资的企业，持股${orDash(insto)}%)`, 2: '(分公司)' })[Number(pidType)]

/** The text below the name of a related enterprise, in the list of related enterprises and persons. */
export const partyNote = ({ pidType, insto }: Tie) => ({ 1: investment(insto), 2: '分公司' })[Number(pidType)]

/** The text after the name of a related enterprise, in the news. There, the codes 1 and 2 of `pidType` are swapped. */
export const newsNote = ({ pidType, insto }: Tie) =>
  ({ 1: '（分公司）', 2: `（${investment(insto)}）` })[Number(pidType)]

const whereSet = ({ isFr, isRegPerson, isRegShareholder }: RoleFlags, notes: string[]) =>
  notes.filter((_, index) => Number([isFr, isRegPerson, isRegShareholder][index]) === 1)

/** The roles that the scanned person has in an enterprise. `shareLead` replaces the words "持股比例：" before the share. */
export const enterpriseRoles = (row: RoleFlags, shareLead?: string) =>
  whereSet(row, [
    '担任法定代表人的企业',
    `任职的企业丨职务：${orDash(row.position)}`,
    investment(row.shareRatio, shareLead),
  ])

export const personRoles = (row: RoleFlags) =>
  whereSet(row, ['法定代表人', `任职，职务：${orDash(row.position)}`, `股东，持股：${orDash(row.shareRatio)}%`])
