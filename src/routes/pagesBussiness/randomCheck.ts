/**
 * A double-random check (双随机抽查): inspectors and enterprises are drawn by lot. The list and the page have the same
 * fields.
 */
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
