/** The note on pages whose content is an analysis made for this app, and not an official record. */
export const generalNote = 'Veqora基于公开信息分析生成，仅供参考，并不代表Veqora任何明示、暗示之观点或保证。'
