/*
 * Answers requests for registered software and for works, with a list and menu counts for both.
 * The two paths of a pair share one description of rows, menus and sorting, and a row function
 * renames the stored fields for the response. The results are spread into one object, which works
 * because their paths differ.
 */
import type { Answers } from '../answers.ts'
import { software, works, type Software, type Work } from '../data/intellect/copyrights.ts'
import { namesOf } from '../data/intellect/rights.ts'
import { listAnswers, option, yearOption } from '../sifter.ts'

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

/**
 * In both lists the courtYear menu holds the year of registration.
 */
export const copyrightAnswers: Answers = {
  ...listAnswers('/vqr/api/v1/datalist', {
    paths: ['getInCopyrightSoftwareList', 'getInCopyrightSoftwareStatList'],
    rowsOf: software.of,
    menus: { courtYear: ({ regDate }) => yearOption(regDate) },
    sorts: { regDate: 'regDate' },
    draw: softwareRow,
  }),
  ...listAnswers('/vqr/api/v1/datalist', {
    paths: ['getInCopyrightWorksList', 'getInCopyrightWorksStatList'],
    rowsOf: works.of,
    menus: { worksType: ({ kind }) => option(kind), courtYear: ({ regDate }) => yearOption(regDate) },
    sorts: { regDate: 'regDate' },
    draw: workRow,
  }),
}
