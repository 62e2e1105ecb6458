import { figure, type Figure } from '@/components/records/figure'
import { navigateTo, pageUrl } from '@/kit/pages'
import type { PersonEnterpriseRow } from '../../components/personEnterprise'

/** An enterprise of which a person owns a part in the end; `shareRatio` is that part. */
export interface HoldingRow extends PersonEnterpriseRow {
  provinceName?: string | null
  cityName?: string | null
  districtName?: string | null
  industryFirstName?: string | null
  benefitType?: string | null
  judgeReason?: string | null
}

/** The person's share; a tap shows the ways in which it is held. */
export const chainFigure = (label: string, row: HoldingRow): Figure => ({
  ...figure(label, row.shareRatio, '%'),
  tone: 'risk',
  chip: '投资链',
  tap: () => navigateTo(pageUrl('pagesBasic/inverChain/inverChain', { item: row, type: 2 })),
})

export const placeFigure = (label: string, { provinceName, cityName, districtName }: HoldingRow): Figure => ({
  label,
  text: [provinceName, cityName, districtName].join(''),
})
