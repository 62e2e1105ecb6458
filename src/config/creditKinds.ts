// Don't import anything here: the sample API (in `server`) uses this file too, but can't resolve the app's import
// paths.

/** The kinds of record that the credit search finds, in the order in which its page shows them. */
// prettier-ignore
export const creditKinds = [
  'executor', 'dishonestExecutor', 'restrictHighconsumption', 'equityfreeze', 'finalCase', 'businessAnomaly', 'simpleNotice',
  'randomCheck', 'taxArrears', 'administrativePenalty', 'taxViolations', 'seriousLllegality', 'spotCheck',
] as const

export type CreditKind = (typeof creditKinds)[number]
