/**
 * The dimensions whose records an enterprise group lists for each of its members. `code` is their group, `pos` the
 * number of that group in the requests, and `withHistory` names the dimensions that also list past records.
 */
// prettier-ignore
export const memberSections = [
  { pos: '1', code: 'susong', withHistory: ['失信被执行人', '被执行人', '限制高消费', '终本案件', '裁判文书', '立案信息', '股权冻结'] },
  { pos: '2', code: 'fengxian', withHistory: ['经营异常', '严重违法', '股权出质', '行政处罚', '动产抵押'] },
  { pos: '3', code: 'assets', withHistory: ['商标信息', '专利信息', '备案网站', '知识产权出质'] },
  { pos: '4', code: 'run', withHistory: ['行政许可'] },
]
