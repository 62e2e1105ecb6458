/*
 * Shows the number of a court case as a labelled line or as a card's title. In both, a tap opens
 * the case, and a missing or empty number gives a null link.
 */
import type { Card } from '@/components/records/card'
import type { Figure } from '@/components/records/figure'
import { line } from '@/components/records/lines'
import { openCase } from './open'

type Text = string | null | undefined

const caseLink = (referenceNo: Text, pid: Text) => (referenceNo ? () => openCase(referenceNo, pid) : null)

export const caseNumber = (label: string, referenceNo: Text, pid?: Text, none = '-'): Figure => ({
  ...line(label, referenceNo, none),
  link: caseLink(referenceNo, pid),
})

export const caseTitle = (referenceNo: Text, pid?: Text, none = '-'): Pick<Card, 'title' | 'titleTap'> => ({
  title: referenceNo || none,
  titleTap: caseLink(referenceNo, pid),
})
