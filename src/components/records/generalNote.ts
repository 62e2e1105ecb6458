/** The note that the content was made from public information and comes without any warranty. */
export const generalNote = 'Veqora基于公开信息分析生成，仅供参考，并不代表Veqora任何明示、暗示之观点或保证。'
