import type { RelatedCount } from '@/common/subject/enterprise'

/** In how many enterprises someone has a part. */
export const relatedText = (info?: RelatedCount | null) =>
  Number(info?.relateEntCount) > 0 ? `${info!.relateEntCount}家` : '-'
