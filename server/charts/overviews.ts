/*
 * Answers requests for short overviews of an enterprise or a person. The person overview of the
 * graph gets a pid and a name, so it has to search for the person by name, while the other one
 * finds its person through `aboutPerson`.
 */
import { about, aboutPerson, type Answers } from '../answers.ts'
import { enterpriseOf, notable } from '../data/enterprises.ts'
import { everybody, isPerson, postsOf } from '../data/people.ts'
import { tagsOf } from '../data/profile/tags.ts'
import { beneficiariesOf } from '../data/shares.ts'
import { personTagsOf } from '../persons/profile.ts'

export const overviewAnswers: Answers = {
  'POST /vqr/api/v1/graph/getEntOverview': about(enterprise => ({
    pid: enterprise.pid,
    entName: enterprise.name,
    imgUrl: enterprise === notable().script ? '/web/lost.png' : enterprise.logo || ' ',
    industryFirstCode: enterprise.industry[0].code,
    entStatus: enterprise.status,
    tags: tagsOf(enterprise),
  })),

  'POST /vqr/api/v1/graph/getPersonOverview'({ pid, name }) {
    const enterprise = enterpriseOf(pid)
    // An unknown pid isn't refused: the list of people near the enterprise is then empty, and the
    // search covers everybody.
    const near = enterprise
      ? [...postsOf(enterprise).map(({ holder }) => holder), ...beneficiariesOf(enterprise).map(({ person }) => person)]
      : []
    // People near the enterprise come first, so that of two people with the same name, the one
    // with a post there or a benefit from it is found. The filter is needed because a post's
    // holder may not be a person.
    const person = [...near.filter(isPerson), ...everybody()].find(person => person.name === name)
    return person && { name: person.name, personId: person.personId, industryFirstCode: '' }
  },

  'GET /vqr/api/v1/person/appFloatInfo': aboutPerson(person => ({
    personId: person.personId,
    personName: person.name,
    industryFirstCode: '',
    tags: personTagsOf(person)?.flatMap(({ name }) => name ?? []),
  })),
}
