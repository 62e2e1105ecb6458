/**
 * A double-random check (双随机抽查): inspectors and enterprises are drawn by lot. The server sends the same fields for the
 * list of checks as for the page about one check.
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
