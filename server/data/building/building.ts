// The records of the building trade: projects with their persons, credit records, and practitioners with their
// certificates.
import { daysAgo } from '../dates.ts'
import { Dice } from '../dice.ts'
import { dayOf, type Enterprise } from '../enterprises.ts'
import { isShown, isSparse, nth, optional, shelf } from '../shelf.ts'
import { personName } from '../names.ts'

const works = ['产业园一期工程', '综合楼装修工程', '厂区道路及管网工程', '员工宿舍扩建工程']

/**
 * `projectName` and `category` stand outside `optional`, so a project has them in any case.
 * `totalArea` is drawn in hundredths to get two decimals: 80,000 becomes 800. The day offset of
 * `finishDate` is 10 to 60 for number 0 and 70 to 120 for number 1, so the ranges of two projects
 * never overlap.
 */
export const projects = shelf(6, '建筑信息', (dice, entry) => {
  const { owner, number, id } = entry
  return {
    projectName: nth(owner.brand, works, number),
    category: dice.pick(['房屋建筑工程', '房屋建筑工程', '市政工程', '其他']),
    ...optional(entry, {
      projectNo: `3301${id}`,
      totalArea: dice.whole(80_000, 9_000_000) / 100,
      totalInvest: dice.whole(200, 60_000),
      type: dice.pick(['新建', '改建', '扩建']),
      approvalLevel: dice.pick(['省级', '地市级', '区县级']),
      buildEnt: owner.name,
      approvalNo: `${owner.place.short}发改备${id.slice(-6)}号`,
      oc: owner.creditCode.slice(8, 17),
      finishDate: dayOf(owner, number * 60 + dice.whole(10, 60)),
      provinceProjectNo: `${owner.place.provinceCode}${id}`,
      purpose: dice.pick(['抵押贷款', '竣工结算']),
      reportNo: `估字第${dice.digits(5)}号`,
    }),
  }
})

/**
 * Derived from the builder above, so a field added there appears here too. `personsOn` relies on
 * `id`, `owner` and `number`.
 */
export type Project = ReturnType<typeof projects.of>[number]

const specialities = ['建筑工程', '市政公用工程', '机电工程', '公路工程']

/** A person who works in the building trade. Such persons have no profile, and their identity number is masked. */
function tradesperson(id: string, { name: entName, place }: Enterprise, sparse = false) {
  // The dice depend on the id alone, not on the enterprise, so ids must differ between persons.
  const dice = new Dice(`tradesperson ${id}`)
  // The name is drawn before the sparse exit, because a sparse person needs it too.
  const name = personName(dice)
  if (sparse) return { id, name }
  // `idNo` has 18 characters: a city code such as 3301 is padded to 330100, then come eight
  // asterisks, two digits and two asterisks. `isQuitStr` is sometimes a number and sometimes a
  // string, so its reader can't count on one type.
  return {
    id,
    name,
    sex: dice.pick(['男', '女']),
    nationality: '中国',
    provinceName: place.provinceName,
    cityName: place.cityName,
    ethnicity: '汉族',
    idNo: `${place.cityCode.padEnd(6, '0')}********${dice.digits(2)}**`,
    idType: '居民身份证',
    isQuitStr: dice.pick([1, '1', '1', 0]),
    positionPro: dice.pick(['高级工程师', '工程师', '助理工程师']),
    major: dice.pick(specialities),
    education: dice.pick(['大专', '本科', '硕士']),
    entName,
    otherQualifications: dice.pick(['', '安全生产考核合格证']),
    creditInfo: '无不良记录',
  }
}

/** The persons who work on a project. A person's id is the project's id, a hyphen and the person's index. */
export const personsOn = (project: Project) =>
  Array.from({ length: isShown(project, 0) ? 12 : project.number % 5 }, (_, index) => ({
    ...tradesperson(`${project.id}-${index}`, project.owner, index === 4),
    roleList: index === 4 ? null : index % 2 ? ['技术负责人', '质量员'] : index ? '施工员' : '项目经理',
  }))

/**
 * A short and a long text. Records alternate between them, and number 0 gets the long one, since
 * (0 + 1) % 2 is 1.
 */
const findings = [
  '依据《建筑市场信用管理暂行办法》，经主管部门核查认定。',
  '依据《建筑市场信用管理暂行办法》及本省建筑市场主体信用评价的有关规定，主管部门在年度工程质量安全检查中对该企业承建项目的现场管理、人员到岗履职和农民工工资支付情况进行了核查，结果经公示无异议后予以认定。',
]

export const creditRecords = shelf(7, '建筑企业信用', (dice, entry) => {
  const { owner, number, id } = entry
  // Drawn once and used for both the type and the content, so that praise never appears under a
  // bad record.
  const isGood = dice.chance(0.7)
  // Number 0 gets 5 to 45 days and number 1 gets 55 to 95, which keeps the records in order. The
  // period ends 730 days later: for 100 days, `daysAgo` gets -630, a day in the future.
  const days = number * 50 + dice.whole(5, 45)
  return {
    creditParty: owner.name,
    ...optional(entry, {
      creditTypeDesc: isGood ? '良好行为' : '不良行为',
      creditReason: findings[(number + 1) % 2],
      applyParty: `${owner.place.short}市住房和城乡建设局`,
      creditNo: `企业 XY${id}`,
      creditContent: isGood ? '获评安全文明施工标准化工地，予以通报表扬。' : '未按规定进行安全技术交底，责令限期改正。',
      creditDate: `${dayOf(owner, days)} 至 ${daysAgo(days - 730)}`,
    }),
  }
})

// prettier-ignore
const licences = ['一级注册建造师', '二级注册建造师', '注册监理工程师', '注册造价工程师', '注册结构工程师', '注册安全工程师']

export const practitioners = shelf(8, '从业人员', (dice, entry) => {
  const { owner, number, id } = entry
  const person = tradesperson(id, owner, isSparse(entry))
  // The first three practitioners of the sample enterprise get 6, 5 and 0 certificates. From
  // number 3 on, `at` gives undefined and the dice decide. It must be `??`, because `||` would
  // replace the intended 0. The highest count, 6, equals the length of `licences`.
  const count = (isShown(entry, number) ? [6, 5, 0].at(number) : undefined) ?? dice.whole(1, 3)
  // The fourth certificate has only its id, licence and holder, as spreading `false` adds nothing.
  // Validity ends 1095 days after the latest registration: for index 0, 30 days ago becomes -1065.
  const certificates = dice.some(licences, count).map((licenseName, index) => ({
    id: `${id}-${index}`,
    licenseName,
    name: person.name,
    ...(index !== 3 && {
      personInfoId: id,
      licenseNo: dice.digits(8),
      firstRegDate: dayOf(owner, dice.whole(1200, 3000)),
      firstRegEnt: index ? owner.name : `${owner.place.short}砚基建筑工程有限公司`,
      latestRegDate: dayOf(owner, index * 90 + 30),
      regCategory: dice.pick(specialities),
      regEnt: owner.name,
      statusStr: '有效',
      validTo: daysAgo(index * 90 + 30 - 1095),
      workAuthNo: dice.digits(12),
      fullTimeStr: dice.pick(['是', '是', '否']),
    }),
  }))
  // Undefined means that nothing is known about the certificates, whereas an empty list means that
  // the person has none.
  return { person, certificates: isSparse(entry) ? undefined : certificates }
})
