/*
 * Answers the GET requests for filter options from imported data. `industryTree` rebuilds its
 * nodes for each request, and `certificates` gives the certificate kinds for the type `cert_info`
 * and the science kinds for any other type, even a missing one.
 */
import regionTree from '../../src/data/regionTree.ts'
import type { Answers } from '../answers.ts'
import { economies, institutions } from '../data/forms.ts'
import { certificateKinds } from '../data/business/certificates.ts'
import { scienceKinds } from '../data/search/facts.ts'
import { industries, type Industry } from '../data/industries.ts'
import { lastYears } from '../data/registers/annualReports.ts'

interface IndustryNode {
  code: string
  name: string
  pcode: string
  children: IndustryNode[] | null
}

/**
 * Copies only these four fields, at every depth. Without a `children` list a node gets null, while
 * an empty list stays empty.
 */
const nodeOf = ({ code, name, pcode, children }: Industry): IndustryNode => ({
  code,
  name,
  pcode,
  children: children?.map(nodeOf) ?? null,
})

/** The options of the searches' filters. */
export const conditionAnswers: Answers = {
  'GET /user/condition/provinceRegionsTree': () => regionTree,
  'GET /user/condition/yearList': () => lastYears(5),
  'GET /user/condition/industryTree': () => industries.map(nodeOf),
  'GET /user/condition/mechanismTypeList': () => ({ institutionType: institutions, economicType: economies }),
  'GET /user/condition/certificates': ({ type }) => (type === 'cert_info' ? certificateKinds : scienceKinds),
}
