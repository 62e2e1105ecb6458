/** Resolves once what has been drawn so far is on the screen. */
export const afterPaint = () => new Promise(resolve => requestAnimationFrame(() => setTimeout(resolve)))
