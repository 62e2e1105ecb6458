/*
 * Answers requests for an enterprise's jobs: a filtered and sorted page, menu counts, one job by
 * its id, and the five latest. The page and the counts share the filters in `menus`, but the
 * keyword narrows only the page.
 */
import { about, refused, type Answers } from '../answers.ts'
import { jobOf, jobsOf, type Job } from '../data/business/jobs.ts'
import { byField, byText, facet, latestFirst, matching, pageOf, type Filters } from '../lists.ts'

const menus = {
  location: byField<Job>('location'),
  experience: byField<Job>('experience'),
  releaseDate: byField<Job>('year'),
}
const filters: Filters<Job> = { ...menus, keyword: byText('jobName') }
/**
 * `selectType` counts from 1, so 3 picks `year`, and the order here must match the numbers in the
 * requests.
 */
const menuFields = ['location', 'experience', 'year'] as const

/**
 * Without a sort type the jobs keep their order. The text '0' is truthy, so it gets past the first
 * line and puts the oldest first.
 */
function sorted(jobs: Job[], dateSortType: string) {
  if (!dateSortType) return jobs
  const latest = latestFirst(jobs, 'releaseDate')
  return dateSortType === '0' ? latest.reverse() : latest
}

export const jobAnswers: Answers = {
  'POST /vqr/manage/info/selectRecruitInfoList': about((enterprise, asked) =>
    pageOf(sorted(matching(jobsOf(enterprise), asked, filters), asked.dateSortType), asked),
  ),

  'POST /vqr/manage/info/selectRecruitStatList': about((enterprise, asked) =>
    facet(matching(jobsOf(enterprise), asked, menus), menuFields[asked.selectType - 1]),
  ),

  'GET /vqr/manage/info/selectRecruitInfoById': ({ id }) => jobOf(id) ?? refused('职位不存在'),

  'GET /vqr/manage/info/selectHotRecruitInfo': about(enterprise =>
    latestFirst(jobsOf(enterprise), 'releaseDate').slice(0, 5),
  ),
}
