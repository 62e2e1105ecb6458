import type { EnterpriseTag } from '@/components/tags/enterpriseTags'

/** An enterprise that a person is involved in, for example as a shareholder. */
export interface PersonEnterpriseRow {
  pid?: string | null
  personId?: string | null
  entName?: string | null
  /** The logo. Some services send it as `imgUrl`, others as `imageUrl`. */
  imgUrl?: string | null
  imageUrl?: string | null
  industryFirstCode?: string | null
  entStatus?: number | string | null
  legalPerson?: string | null
  legalPersonId?: string | null
  /** 1 if the legal representative is an enterprise. */
  isCompany?: number | string | null
  /** The registered capital. Some services send it as `regCapAmt`, others as `regCurAmt`. */
  regCapAmt?: number | string | null
  regCurAmt?: number | string | null
  regCapCur?: string | null
  esTime?: string | null
  tagList?: EnterpriseTag[] | null
  position?: string | null
  /** The person's share in percent. */
  shareRatio?: number | string | null
  /** 1 for a registered shareholder, 2 for a former one. */
  isRegShareholder?: number | null
}
