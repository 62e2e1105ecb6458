/**
 * The page of an enterprise group has sections, such as `susong` (lawsuits). A section contains kinds of record, such
 * as "裁判文书". A tap on a kind opens a list of the group's members that have such records. `pos` is the section's number
 * in the address of that list. For the kinds in `withHistory`, the list has a second tab for past records.
 */
// prettier-ignore
export const memberSections = [
  { pos: '1', code: 'susong', withHistory: ['失信被执行人', '被执行人', '限制高消费', '终本案件', '裁判文书', '立案信息', '股权冻结'] },
  { pos: '2', code: 'fengxian', withHistory: ['经营异常', '严重违法', '股权出质', '行政处罚', '动产抵押'] },
  { pos: '3', code: 'assets', withHistory: ['商标信息', '专利信息', '备案网站', '知识产权出质'] },
  { pos: '4', code: 'run', withHistory: ['行政许可'] },
]
