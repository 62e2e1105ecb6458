/*
 * Makes the tour's entries for a policy, the subsidies of a company and a subsidy project.
 */
import { policies } from '../../../server/data/business/policies.ts'
import { employmentProject } from '../../../server/data/business/policyProjects.ts'
import { full, line } from '../line'

const enterprise = { pid: full.pid, entpName: full.name, logo: full.logo }
/**
 * The query takes the id and `shows` the name of this same record, so the entry holds when the
 * data changes, as long as there is a policy.
 */
const [policy] = policies()
const { projectId, departmentName } = employmentProject()

// prettier-ignore
export default [
  line('pagesIndex/detail/detail', { query: { id: policy.applyId }, shows: policy.name }),
  line('pagesDetail/obtainedSubsidy/obtainedSubsidy', { query: enterprise, shows: [/\d项已获补贴/, '年度：'] }),
  line('pagesDetail/claimableSubsidy/claimableSubsidy', { query: enterprise }),
  line('pagesDetail/projectDetail/projectDetail', { query: { projectId }, shows: [departmentName, '公示年份'] }),
]
