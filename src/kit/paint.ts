/** Resolves once the changes made so far are on the screen. */
export const afterPaint = () => new Promise(resolve => requestAnimationFrame(() => setTimeout(resolve)))
