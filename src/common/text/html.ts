import createPurifier from 'dompurify'

const purifier = createPurifier(window)
const plainStyle =
  /^(color|background-color|(font|text|margin|padding|border|list-style)-.*|line-height|vertical-align|white-space|width|height|max-width)$/

// prettier-ignore
const plainAttributes = [
  'align', 'alt', 'border', 'color', 'colspan', 'height', 'rowspan', 'size', 'start', 'style', 'title', 'valign',
  'width',
]

/** What may stay in HTML from the server: text, lists, tables, pictures and links. */
// prettier-ignore
const allowed = {
  ALLOWED_TAGS: [
    'a', 'b', 'blockquote', 'br', 'caption', 'center', 'code', 'col', 'colgroup', 'dd', 'del', 'div', 'dl', 'dt', 'em', 'figcaption', 'figure', 'font',
    'h1', 'h2', 'h3', 'h4', 'h5', 'h6', 'hr', 'i', 'img', 'ins', 'li', 'ol', 'p', 'pre', 's', 'section', 'small', 'span', 'strike', 'strong',
    'sub', 'sup', 'table', 'tbody', 'td', 'tfoot', 'th', 'thead', 'tr', 'u', 'ul',
  ],
  ALLOWED_ATTR: [...plainAttributes, 'href', 'src'],
  ADD_URI_SAFE_ATTR: plainAttributes,
  ALLOWED_URI_REGEXP: /^(https?:)?\/\//i,
  ALLOW_ARIA_ATTR: false,
  ALLOW_DATA_ATTR: false,
}

purifier.addHook('afterSanitizeAttributes', element => {
  const { style } = element as HTMLElement
  // With styles such as `position` the text could cover the app.
  for (const name of Array.from(style)) if (!plainStyle.test(name)) style.removeProperty(name)
  // A wide table scrolls sideways. Without a tabindex it can't take the focus, and keys can't scroll it.
  if (element.localName === 'table') element.setAttribute('tabindex', '0')
})

/** Cleans HTML from the server: removes scripts, frames, and styles with which the text could cover the app. */
export const cleanHtml = (html: string) => purifier.sanitize(html, allowed)
