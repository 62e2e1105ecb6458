// Plain data: the sample API reads it too.

/** The kinds of record that the credit search finds, in the order of its chips. */
// prettier-ignore
export const creditKinds = [
  'executor', 'dishonestExecutor', 'restrictHighconsumption', 'equityfreeze', 'finalCase', 'businessAnomaly', 'simpleNotice',
  'randomCheck', 'taxArrears', 'administrativePenalty', 'taxViolations', 'seriousLllegality', 'spotCheck',
] as const

export type CreditKind = (typeof creditKinds)[number]
