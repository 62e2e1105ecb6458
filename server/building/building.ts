/*
 * Answers requests about an enterprise's building projects, its practitioners and its credit
 * records. Lists start from the enterprise that `about` finds by `pid`, are filtered by `matching`
 * where there are filters, and are cut by `pageOf`. Details have no `pid`: they are found by an id
 * alone, and `parentOf` takes from it the project or practitioner to search in.
 */
import { about, type Answers } from '../answers.ts'
import { creditRecords, personsOn, practitioners, projects } from '../data/building/building.ts'
import { factsOnly } from '../data/shelf.ts'
import { byField, byText, facet, matching, pageOf } from '../lists.ts'

type Practitioner = ReturnType<typeof practitioners.of>[number]

/**
 * The text that a keyword is searched in: the person's name and the names of the licences, with
 * spaces between. A practitioner without certificates is found by name only.
 */
const names = ({ person, certificates = [] }: Practitioner) =>
  [person.name, ...certificates.map(({ licenseName }) => licenseName)].join(' ')

/**
 * A person on a building project has an id such as "12-3", where 12 is the project's id. So has a practitioner's
 * certificate, where 12 is the practitioner's id. This returns the 12.
 */
const parentOf = (id: unknown) => /^(\d+)-\d+$/.exec(String(id))?.[1]

export const buildingAnswers: Answers = {
  'POST /vqr/api/v1/industry/archProjectInfoPage': about((enterprise, asked) => {
    const found = matching(projects.of(enterprise), asked, {
      projectName: byText('projectName'),
      category: byField('category'),
    })
    return pageOf(found, asked, factsOnly)
  }),

  'GET /vqr/api/v1/industry/archProjectInfoCategory': about(enterprise =>
    facet(projects.of(enterprise), 'category').map(({ statisticName, statisticCount }) => ({
      category: statisticName,
      categoryCount: statisticCount,
    })),
  ),

  'POST /vqr/api/v1/industry/archProjectPersonInfoPage': asked => {
    // An unknown project gives an empty page, not a refusal.
    const project = projects.find(asked.projectNo)
    return pageOf(project ? personsOn(project) : [], asked)
  },

  'GET /vqr/api/v1/industry/archProjectPersonDetail': ({ id }) => {
    // For "12-3" this finds project 12, and then the person whose whole id is "12-3". If either is
    // unknown, the result is undefined, which the server sends as null.
    const project = projects.find(parentOf(id))
    return project && personsOn(project).find(person => person.id === id)
  },

  'POST /vqr/api/v1/industry/getArchEntCreditList': about((enterprise, asked) =>
    pageOf(creditRecords.of(enterprise), asked, factsOnly),
  ),

  'POST /vqr/api/v1/industry/getPractitionerList': about((enterprise, asked) => {
    const found = matching(practitioners.of(enterprise), asked, {
      // Spaces around the word are dropped first, as they would otherwise have to occur in the
      // names too.
      keyword: (row, word) => names(row).includes(word.trim()),
    })
    return pageOf(found, asked, ({ id, person, certificates }) => ({
      id,
      name: person.name,
      personLicenseListBoList: certificates,
    }))
  }),

  'GET /vqr/api/v1/industry/getArchPersonLicenseDetail': ({ id }) =>
    practitioners.find(parentOf(id))?.certificates?.find(certificate => certificate.id === id),

  'GET /vqr/api/v1/industry/getArchPersonInfoDetail': ({ id }) => practitioners.find(id)?.person,
}
