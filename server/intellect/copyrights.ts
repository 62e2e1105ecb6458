import { about, type Answers } from '../answers.ts'
import { software, works, type Software, type Work } from '../data/intellect/copyrights.ts'
import { namesOf } from '../data/intellect/rights.ts'
import { byField, facet, matching, pageOf, type Filters } from '../lists.ts'
import { allBut, byYear, sorted, years } from './menus.ts'

const softwareFilters: Filters<Software> = { courtYear: byYear('regDate') }
const workFilters: Filters<Work> = { courtYear: byYear('regDate'), worksType: byField('kind') }

const listed = <Row extends { regDate?: string }>(rows: Row[], asked: any, filters: Filters<Row>) =>
  sorted(matching(rows, asked, filters), asked, { regDate: 'regDate' })

const softwareRow = ({ name, shortName, owners, regNo, version, regDate, pubDate }: Software) => ({
  fullName: name,
  simpleName: shortName,
  authorName: namesOf(owners),
  regNo,
  version,
  regDate,
  pubDate,
})

const workRow = ({ name, kind, regNo, finishDate, pubDate, regDate }: Work) => ({
  worksName: name,
  worksType: kind,
  regNo,
  finishDate,
  firstPublishDate: pubDate,
  regDate,
})

export const copyrightAnswers: Answers = {
  'POST /vqr/api/v1/datalist/getInCopyrightSoftwareList': about((enterprise, asked) =>
    pageOf(listed(software.of(enterprise), asked, softwareFilters), asked, softwareRow),
  ),

  'POST /vqr/api/v1/datalist/getInCopyrightSoftwareStatList': about(enterprise =>
    years(software.of(enterprise), 'regDate'),
  ),

  'POST /vqr/api/v1/datalist/getInCopyrightWorksList': about((enterprise, asked) =>
    pageOf(listed(works.of(enterprise), asked, workFilters), asked, workRow),
  ),

  'POST /vqr/api/v1/datalist/getInCopyrightWorksStatList': about((enterprise, asked) => {
    const without = allBut(works.of(enterprise), asked, workFilters)
    return Number(asked.selectType) === 1 ? facet(without('worksType'), 'kind') : years(without('courtYear'), 'regDate')
  }),
}
