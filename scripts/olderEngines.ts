import postcss, { type AtRule, type Container, type Declaration, type Plugin, type Rule } from 'postcss'

/** The rank of each CSS layer. Rules outside of layers have the highest one, `NO_LAYER`. */
const heights: Record<string, number> = { components: 1, utilities: 2 }
const NO_LAYER = 3

/**
 * Each row: a declaration that older browsers don't know, its replacement, and a CSS feature. Browsers without this
 * feature use the replacement.
 */
const standIns: [young: RegExp, old: string, lacking: string][] = [
  [/(\d)dvh/g, '$1vh', 'height:1dvh'],
  [/^overflow:clip$/, 'overflow:hidden', 'overflow:clip'],
  [/^overflow-wrap:anywhere$/, 'word-break:break-word', 'overflow-wrap:anywhere'],
  [/^(contain|--tw-contain-layout):layout$/, 'transform:translate(0)', 'contain:layout'],
  [/^(translate|scale|rotate):(\S+)$/, 'transform:$1($2)', 'translate:0'],
  [/^(translate|scale):(\S+) (\S+)$/, 'transform:$1($2,$3)', 'translate:0'],
]

/**
 * Adds a rule for browsers that don't know the value of a declaration. Example: after `a { height: 100dvh }`, it adds
 * `@supports not (height: 1dvh) { a { height: 100vh } }`. Two declarations in one rule aren't enough: if the newer
 * value contains a variable, older browsers ignore both.
 */
function addStandIn(declaration: Declaration) {
  const rule = declaration.parent!
  if (rule.type !== 'rule') return
  const text = `${declaration.prop}:${declaration.value}`
  for (const [young, old, lacking] of standIns) {
    if (text.search(young) < 0) continue
    const [, prop, value] = /^(.*?):(.*)$/s.exec(text.replace(young, old))!
    const gate = postcss.atRule({ name: 'supports', params: `not (${lacking})`, source: rule.source })
    rule.after(gate.append((rule as Rule).clone({ nodes: [] }).append(declaration.clone({ prop, value }))))
  }
}

/**
 * How far the specificity of a rule has to be raised, depending on its CSS layer. Nested rules and the steps of an
 * animation give 0: their selectors mustn't change.
 */
function heightOf({ parent }: Container): number {
  if (!parent || parent.type === 'root') return NO_LAYER
  const { name, params } = parent as AtRule
  if (parent.type === 'rule' || name.endsWith('keyframes')) return 0
  return name === 'layer' ? (heights[params] ?? 0) : heightOf(parent as Container)
}

function raise(selector: string, height: number) {
  const [tag] = /^(\*|[a-z][\w-]*)?/i.exec(selector)!
  return tag + ':not(#\\#)'.repeat(height) + selector.slice(tag.length)
}

/**
 * Adapts the styles to old browsers such as Chrome 88, which don't know CSS layers. Rules in a higher layer get a
 * higher specificity instead: each `:not(#\#)` is true for every element, but counts as much as an id. Lightning CSS
 * can't do this.
 */
export const olderEngines: Plugin = {
  postcssPlugin: 'older-engines',
  OnceExit(root) {
    root.walkDecls(addStandIn)
    root.walkRules(rule => {
      const height = heightOf(rule)
      if (height) rule.selectors = rule.selectors.map(selector => raise(selector, height))
    })
    root.walkAtRules('layer', layer => void (layer.nodes ? layer.replaceWith(layer.nodes) : layer.remove()))
  },
}
