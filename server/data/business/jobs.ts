/*
 * Generates job postings and finds one again by its id. The id joins the enterprise's `pid` and
 * the posting's number, and `jobOf` uses that number as an index in the list from `jobsOf`, so
 * sorting this list would make ids lead to other jobs.
 */
import { dayOf, enterpriseOf, type Enterprise } from '../enterprises.ts'
import { records } from '../records.ts'

// prettier-ignore
const titles = [
  '工程师', '高级研发工程师（可接受优秀应届毕业生，长期有效）', '产品经理', '销售代表', '区域销售总监', '行政专员',
  '财务主管', '质量工程师', '客户经理', '实习生',
]
const salaries = ['面议', '5-8K', '8-12K', '10-15K·13薪', '15-25K·14薪', '25-50K·16薪', '150-200元/天']
/**
 * The empty text here and in `educations` yields postings that don't state the requirement.
 */
const experiences = ['经验不限', '1年以内', '1-3年', '3-5年', '5-10年', '10年以上经验', '']
const educations = ['学历不限', '大专', '本科', '硕士', '']
const duties = [
  '负责所在业务线的日常工作，按时完成目标，并定期总结改进',
  '与相关部门紧密协作，推动项目按计划落地，及时沟通风险',
  '收集并分析客户需求，形成方案，跟进从立项到验收的全过程',
  '编写和维护规范、文档与培训材料',
  '完成上级交办的其他工作',
]

/** The job postings of an enterprise. They aren't sorted by date. */
export const jobsOf = (enterprise: Enterprise) =>
  records(enterprise, '招聘', (dice, number) => {
    const {
      pid,
      place,
      address,
      industry: [, , { words }],
    } = enterprise
    // Drawn once and kept, because `year` must be the year of this same date.
    const releaseDate = dayOf(enterprise, dice.whole(1, 1400))
    // If the industry has no `words`, the pick is from a single empty text and the job name is
    // just the title. Duties are numbered after they are drawn, so the numbers have no gaps.
    return {
      id: `${pid}-${number}`,
      jobName: dice.pick(words.length ? words : ['']) + dice.pick(titles),
      salary: dice.pick(salaries),
      location: dice.pick([address, place.cityName || place.provinceName, place.label, '']),
      jobCity: place.label,
      experience: dice.pick(experiences),
      education: dice.pick(educations),
      releaseDate,
      year: releaseDate.slice(0, 4),
      jobDesc: dice.some(duties, dice.whole(0, duties.length)).map((duty, index) => `${index + 1}、${duty}；`),
    }
  })

export type Job = ReturnType<typeof jobsOf>[number]

export function jobOf(id = ''): Job | undefined {
  // The `pid` must not contain a hyphen. An id without any hyphen gives the index NaN, which
  // matches no job, so the result is undefined.
  const [pid, number] = id.split('-')
  const enterprise = enterpriseOf(pid)
  return enterprise && jobsOf(enterprise)[Number(number)]
}
