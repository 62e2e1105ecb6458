import type { CompetingProduct } from '@/components/products/ProductCard.vue'
import type { Card } from '@/components/records/card'
import type { Fields } from '@/components/records/fields'
import { figure } from '@/components/records/figure'
import { caseCard } from '@/components/risks/caseCard'
import type { Tone } from '@/components/tags/tones'
import { certificateCard, type CertificateListItem } from './certificates'
import { openTender } from './tenders'

type Lawsuit = Fields<'caseName' | 'brief' | 'latestCaseProcess'> &
  Fields<'litigationTypeList' | 'caseIdentity' | 'referenceNo', string[]>
type SharedTender = Parameters<typeof openTender>[0] &
  Fields<'projectName' | 'entName' | 'provinceArea' | 'pubDate'> &
  Fields<'biddingAm', number | string>

interface CompetitionKind {
  tag: string
  /** The colours of the tag: in the list of competitors, and on the page about one competitor. */
  tones: [list: Tone, page: Tone]
  heading: string
  /** The heading shows the number of loaded rows, not the total. If no rows are loaded, the heading is hidden. */
  countsLoaded?: boolean
  /**
   * Returns the card for a row. `pid` is the enterprise whose competitor is shown. Products have no such card:
   * `ProductCard` draws them.
   */
  card?: (row: any, pid: string) => Card
  /** Invented rows that are shown instead of the rows in the server's answer. */
  fixed?: CompetingProduct[]
}

/** An invented product: the server's answer has no fields for products. */
const sampleProduct = {
  projectName: '示例产品',
  currentStage: '示例轮次',
  esDateTime: '示例日期',
  area: '示例地区',
  entName: '示例企业',
}

/** The kinds of competition, by the server's code. */
export const competitionKinds: Record<number, CompetitionKind | undefined> = {
  1: {
    tag: '有竞争纠纷案件',
    tones: ['risk', 'risk'],
    heading: '竞争纠纷案件',
    card: (row: Lawsuit, pid) =>
      caseCard(
        {
          pid,
          caseName: row.caseName || '-',
          litigationTypeList: row.litigationTypeList,
          partyTypeList: row.caseIdentity,
          brief: row.brief || '-',
          referenceNoList: row.referenceNo,
          caseProcedure: row.latestCaseProcess,
        },
        { numbers: 'all' },
      ),
  },
  2: {
    tag: '有招投标竞争',
    tones: ['theme', 'warn'],
    heading: '有招投标竞争',
    countsLoaded: true,
    card: (row: SharedTender) => ({
      title: row.projectName || '-',
      lines: [
        figure('招标/采购单位', row.entName),
        figure('中标金额', row.biddingAm),
        figure('省份地区', row.provinceArea),
        figure('发布日期', row.pubDate),
      ],
      open: () => openTender(row),
    }),
  },
  3: {
    tag: '有同业竞品',
    tones: ['warn', 'theme'],
    heading: '同业竞品',
    fixed: [sampleProduct, sampleProduct, sampleProduct],
  },
  4: {
    tag: '有同业资质证书',
    tones: ['purple', 'purple'],
    heading: '有同业资质证书',
    card: (row: CertificateListItem) => certificateCard(row, row.certStatus === '注销' ? 'risk' : 'good', ''),
  },
}
