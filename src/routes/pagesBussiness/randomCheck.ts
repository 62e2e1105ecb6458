/** A double-random check, the same in its list and on its page. */
export interface RandomCheck {
  id?: string | null
  raninsTaskName?: string | null
  raninsTaskId?: string | null
  insAuth?: string | null
  raninsPlanId?: string | null
  raninsPlaneName?: string | null
  raninsTypeName?: string | null
  insDate?: string | null
}
