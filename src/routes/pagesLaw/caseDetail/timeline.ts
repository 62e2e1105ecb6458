/*
 * Turns a stage of a court case and the steps in its timeline into text lines and cards that open
 * the matching record. `stepCard` finds the kind of a step and looks it up in `stepLines`. That
 * one lookup decides both which lines the card gets and whether it can be opened. The lines about
 * the stage itself come separately from `stageLines`.
 */
import { moneySplit } from '@/common/text/values'
import type { Card } from '@/components/records/card'
import type { Figure } from '@/components/records/figure'
import { amount, frozenAmount, inRed, line, parties } from '@/components/records/lines'
import { fromNameKeys, type NameKey, type Otherwise } from '@/components/records/parties'
import type { CaseFlowStep, CaseStage } from '@/components/risks/judicialCase'
import { openRecord } from '@/components/risks/open'
import { findKind, type RecordKind } from '@/config/recordKinds'

/**
 * The keys are wrapped as one group, because `fromNameKeys` takes a list of groups.
 */
const names = (label: string, nameKeyBOList?: NameKey[] | null, otherwise: Otherwise = 'enterprise') =>
  parties(label, fromNameKeys([{ nameKeyBOList }], otherwise), { sideBySide: true, fold: 'none' })

export const stageLines = (stage: CaseStage) => [
  line('案由', stage.brief, ''),
  line('案号', stage.referenceNo, ''),
  ...(stage.nameKeyBOList ?? []).map(group => names(group.partyTypeName ?? '', group.nameKeyBOList, 'text')),
  line('法院', stage.court, ''),
]

/** The lines of a step in a case's timeline, by the kind of step. A step of a kind without an entry can't be opened. */
const stepLines: Partial<Record<RecordKind, (step: CaseFlowStep, stage: CaseStage) => Figure[]>> = {
  // The empty list matters: the entry exists, so a filing can be opened although its card has no
  // lines.
  filingInformation: () => [],
  deliveryAnnouncement: step => [line('公告类型', step.annoType)],
  courtAnnouncement: step => [line('公告类型', step.annoType), line('公告人', step.caseFlowName)],
  opencourt: step => [line('法院', step.content)],
  judgmentDocuments: step => [line('判决结果', step.content)],
  executor: (step, stage) => [
    line('案号', step.referenceNo),
    names('被执行人', step.nameKeyInfo),
    line('法院', stage.court),
  ],
  // A missing list and an empty one both take the plain line, since neither has a truthy length.
  dishonestExecutor: step => [
    step.nameKeyInfo?.length ? names('失信人', step.nameKeyInfo) : line('失信人', ''),
    line('失信信息', step.content),
  ],
  restrictHighconsumption: step => [
    names('限制单位', step.nameKeyInfo),
    line('限制法定代表人', step.person),
    names('申请人', step.sqrInfo),
  ],
  finalCase: step => [
    names('被执行人', step.nameKeyInfo, 'text'),
    inRed(amount('未履行金额 (元)', step.unperformPart)),
    inRed(amount('执行标的 (元)', step.enfObject)),
  ],
  // A missing or empty amount skips `moneySplit` and is passed on as it is.
  equityfreeze: step => [
    line('案号', step.referenceNo),
    names('被执行人', step.sqrInfo),
    inRed(frozenAmount('冻结股权数额', step.enfObject && moneySplit(step.enfObject))),
    line('冻结状态', step.annoType),
  ],
}

export function stepCard(step: CaseFlowStep, stage: CaseStage, pid: string): Card {
  const kind = findKind('flow', step.type)
  // Undefined for a type that `findKind` doesn't know and for a kind without an entry. In both
  // cases the card has no lines and no `open`.
  const linesOf = kind && stepLines[kind]
  return {
    title: step.caseFlowName,
    badge: { name: step.flowDate, tone: 'faint' },
    lines: linesOf?.(step, stage) ?? [],
    open: linesOf && (() => openRecord(kind, { id: step.businessId, pid })),
  }
}
