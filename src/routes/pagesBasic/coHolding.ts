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

/** A shareholder who holds shares in the same enterprises as the current enterprise. */
export interface CoHoldingShareholder {
  invName: string
  /** Empty for a natural person. */
  invPid?: string | null
  imgUrl?: string | null
  industryFirstCode?: string | null
  commomCount: number
  commonEpList?: CoHeldEnterprise[] | null
}
