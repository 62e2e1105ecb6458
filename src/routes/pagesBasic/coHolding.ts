/** An enterprise in which two shareholders both hold shares. Shares are in percent. */
interface CoHeldEnterprise {
  entName: string
  pid?: string | null
  imgUrl?: string | null
  industryFirstCode?: string | null
  selfInvInsto?: number | null
  shareholderInvInsto?: number | null
  commonInvInsto?: number | null
}

/**
 * An enterprise or person with investments in common with the current enterprise: both hold shares in the same
 * companies.
 */
export interface CoHoldingShareholder {
  invName: string
  /** Empty for a natural person. */
  invPid?: string | null
  imgUrl?: string | null
  industryFirstCode?: string | null
  commomCount: number
  commonEpList?: CoHeldEnterprise[] | null
}
