/**
 * Builds small HTML fragments from plain text, escaping ampersands and angle brackets so that
 * content can't become tags.
 */
export const escaped = (text: string) => text.replace(/[&<>]/g, sign => `&#${sign.charCodeAt(0)};`)

export const paragraphs = (...texts: string[]) => texts.map(text => `<p>${escaped(text)}</p>`).join('')

export const table = (rows: string[][]) =>
  `<table>${rows.map(cells => `<tr>${cells.map(cell => `<td>${escaped(cell)}</td>`).join('')}</tr>`).join('')}</table>`
