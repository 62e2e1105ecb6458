/*
 * Answers with products, their competitors and financing, and the core people of an enterprise.
 * Products are found by their own id, or through an enterprise or a group; the financing of a
 * product is reached through its owner. Unknown ids lead to empty lists.
 */
import { aboutParty, type Answers } from '../answers.ts'
import { financingOf } from '../data/business/financing.ts'
import { competingWith, findProduct, productRow, productsOf } from '../data/business/products.ts'
import { corePeopleOf } from '../data/development/corePeople.ts'
import { enterpriseOf } from '../data/enterprises.ts'
import { groupProducts } from '../data/groups/dimensions.ts'
import { findGroup } from '../data/profile/groups.ts'
import { pageOf } from '../lists.ts'

/**
 * A group takes precedence over the other ids. Otherwise `own` depends on `pid` alone, while a
 * `projectId` decides whose competitors are listed, even if it is unknown and there are none.
 */
function productsAsked({ pid, projectId, groupId }: any) {
  const group = findGroup(groupId)
  if (group) return groupProducts(group)
  const enterprise = enterpriseOf(pid)
  const maker = projectId ? findProduct(projectId)?.owner : enterprise
  return { own: enterprise ? productsOf(enterprise) : [], competing: maker ? competingWith(maker) : [] }
}

export const productAnswers: Answers = {
  'POST /vqr/api/v1/development/getCompetingInfo'(asked) {
    const { own, competing } = productsAsked(asked)
    // The two lists are paged separately: for 'competing', the page is read from
    // `competingPageCurrent` and `competingPageSize`.
    const paging = (list: string) => ({ pageCurrent: asked[`${list}PageCurrent`], pageSize: asked[`${list}PageSize`] })
    return {
      enterpriseBusinessBO: pageOf(own, paging('enterprise'), productRow),
      competingInfo: pageOf(competing, paging('competing'), productRow),
    }
  },

  'GET /vqr/api/v1/development/getProjectDetails'({ projectId }) {
    const product = findProduct(projectId)
    if (!product) return []
    // The page of a product uses other names than the lists for two of the fields.
    const { url, esDateTime, ...facts } = productRow(product)
    return [{ ...facts, logUrl: url.trim(), esDate: esDateTime }]
  },

  'POST /vqr/api/v1/development/getBuInvestProjectInfo': aboutParty((party, asked) =>
    pageOf(financingOf(party), asked),
  ),

  'POST /vqr/api/v1/development/getProjectInfo'(asked) {
    const owner = findProduct(asked.projectId)?.owner
    const events = owner ? financingOf(owner) : []
    // The owner's financing can concern other products too, so only the events of this one are
    // kept.
    return pageOf(
      events.filter(({ projectId }) => projectId === asked.projectId),
      asked,
    )
  },

  'POST /vqr/api/v1/development/getPersonIntroInfo'(asked) {
    const enterprise = enterpriseOf(asked.pid)
    return pageOf(enterprise ? corePeopleOf(enterprise) : [], asked)
  },
}
