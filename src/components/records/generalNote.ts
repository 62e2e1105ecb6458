/** What a `SourceNote` says under anything that the app has worked out. */
export const generalNote = 'Veqora基于公开信息分析生成，仅供参考，并不代表Veqora任何明示、暗示之观点或保证。'
