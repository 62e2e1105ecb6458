/** The text of the `SourceNote` on pages whose content isn't from a register but worked out by the app. */
export const generalNote = 'Veqora基于公开信息分析生成，仅供参考，并不代表Veqora任何明示、暗示之观点或保证。'
