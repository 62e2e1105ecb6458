/**
 * Values of the header are optional and may be null, so check both cases.
 */
type Text = string | null

export interface PartyPairHeader {
  entName?: Text
  pid?: Text
  entImgUrl?: Text
  entIndustryCode?: Text
  riskName?: Text
  riskPid?: Text
  riskImgUrl?: Text
  riskIndustryCode?: Text
  caseNum?: number | null
  relationRiskNum?: number | null
}
