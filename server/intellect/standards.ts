/*
 * Answers requests for an enterprise's standards: the list, its menu counts and the page of one
 * standard. Two small functions turn the codes for level and state into names, and serve both the
 * rows and the first menu. The page adds values drawn from a Dice made from the standard's id.
 */
import { about, type Answers } from '../answers.ts'
import { Dice } from '../data/dice.ts'
import { companies } from '../data/enterprises.ts'
import { isSparse } from '../data/shelf.ts'
import { standardLevels, standards, standardStates, type Standard } from '../data/intellect/standards.ts'
import { personName } from '../data/names.ts'
import { facet, pageOf } from '../lists.ts'
import { option, sifter, yearOption } from '../sifter.ts'

const { rows, buckets } = sifter<Standard>({
  rowsOf: standards.of,
  menus: {
    stdLevel: ({ level }) => option(level),
    stdState: ({ state }) => option(state),
    courtYear: ({ published }) => yearOption(published),
  },
})

/**
 * Levels count from 1 and the names from 0, so level 4 takes standardLevels[3]. Without a level
 * the code is empty and the index is NaN, which finds no name.
 */
const levelOf = ({ level }: Standard) => [level ?? '', standardLevels[level! - 1]] as const
const stateOf = ({ state }: Standard) => [state ?? '', standardStates[state! - 1]] as const

const row = (standard: Standard) => ({
  id: standard.id,
  stdNameChn: standard.name,
  stdLevelName: levelOf(standard)[1],
  stdNo: standard.code,
  publishDate: standard.published,
  stdState: stateOf(standard)[1],
})

/**
 * Only a standard of level 4 names a group. In state 2 the flow has no date for coming into force,
 * though enforceDate is still sent.
 */
function particulars({ id, owner, level, state, published, enforced, withdrawn }: Standard) {
  const dice = new Dice(id)
  const trade = owner.industry[2]
  // The second unit is drawn from the companies, and the Set drops it if it is the owner itself.
  const units = new Set([owner, companies()[dice.whole(100, 1999)]])
  return {
    enforceDate: enforced,
    disuseDate: withdrawn,
    stdClassChn: `L${dice.whole(10, 79)}`,
    stdClassInt: `35.${dice.whole(100, 260)}`,
    stdClassEco: trade.name,
    stdScope: `本文件适用于${trade.name}的设计、实施与评价。`,
    stdDesc: '本文件规定了术语和定义、总体要求、技术要求、试验方法和检验规则。',
    groupName: level === 4 ? `${owner.place.short}${trade.name}协会` : undefined,
    patent: dice.chance(0.3),
    flowList: [
      { name: '发布', value: published },
      { name: '实施', value: state === 2 ? null : enforced },
      { name: '废止', value: withdrawn ?? null },
    ],
    nameKeyBOList: [...[...units].map(({ name, pid }) => ({ name, pid })), { name: '临江标准化研究院', pid: null }],
    draftPeople: Array.from({ length: dice.whole(3, 9) }, () => personName(dice)).join('、'),
  }
}

/**
 * The first menu counts levels and states together, so it clears both of their filters beforehand.
 */
export const standardAnswers: Answers = {
  'POST /vqr/api/v1/datalist/getInStdInfoList': about((enterprise, asked) =>
    pageOf(rows(enterprise, asked), asked, row),
  ),

  'POST /vqr/api/v1/datalist/getInStdInfoStatList': about((enterprise, asked) =>
    Number(asked.selectType) === 1
      ? facet(rows(enterprise, { ...asked, stdLevel: '', stdState: '' }), levelOf, stateOf)
      : buckets(enterprise, asked, 'courtYear'),
  ),

  'GET /vqr/api/v1/datalist/getInStdInfoDetails'({ id }) {
    const standard = standards.find(id)
    // A sparse standard still gets an empty nameKeyBOList, so that field is a list on every page
    // found.
    return standard && { ...row(standard), ...(isSparse(standard) ? { nameKeyBOList: [] } : particulars(standard)) }
  },
}
