/** The fields in which the judicial search looks for its keyword. */
export const judicialScopes = [
  { label: '不限', value: '' },
  { label: '案号', value: 'referenceNo' },
  { label: '案由', value: 'brief' },
  { label: '判决结果', value: 'judgeResult' },
  { label: '被告', value: 'defendant' },
  { label: '原告', value: 'plaintiff' },
  { label: '第三人', value: 'thirdParty' },
  { label: '其他当事人', value: 'other' },
]

/** The label of a search field, by its `value`; undefined for "不限" and for an unknown value. */
export const scopeLabel = (scope: string) => judicialScopes.slice(1).find(({ value }) => value === scope)?.label
