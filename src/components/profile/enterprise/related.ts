import type { RelatedCount } from '@/common/subject/enterprise'

/** The text for the number of enterprises that somebody is involved in. */
export const relatedText = (info?: RelatedCount | null) =>
  Number(info?.relateEntCount) > 0 ? `${info!.relateEntCount}家` : '-'
