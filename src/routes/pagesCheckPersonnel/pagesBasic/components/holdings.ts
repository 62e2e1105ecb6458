import { figure, type Figure } from '@/components/records/figure'
import { navigateTo, pageUrl } from '@/kit/pages'
import type { PersonEnterpriseRow } from '../../components/personEnterprise'

/** An enterprise in which a person holds a share, directly or through other enterprises. `shareRatio` is this share. */
export interface HoldingRow extends PersonEnterpriseRow {
  provinceName?: string | null
  cityName?: string | null
  districtName?: string | null
  industryFirstName?: string | null
  benefitType?: string | null
  judgeReason?: string | null
}

/** The figure with the person's share. A tap opens the page with the chain of investments. */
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
