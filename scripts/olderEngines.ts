import postcss, { type AtRule, type Container, type Declaration, type Plugin, type Rule } from 'postcss'

/** How far the layers stand above the lowest ones. What is in no layer stands above them all. */
const heights: Record<string, number> = { components: 1, utilities: 2 }
const NO_LAYER = 3

/** What stands in for a declaration, and how an engine that needs it is told. */
const standIns: [young: RegExp, old: string, lacking: string][] = [
  [/(\d)dvh/g, '$1vh', 'height:1dvh'],
  [/^overflow:clip$/, 'overflow:hidden', 'overflow:clip'],
  [/^overflow-wrap:anywhere$/, 'word-break:break-word', 'overflow-wrap:anywhere'],
  [/^(contain|--tw-contain-layout):layout$/, 'transform:translate(0)', 'contain:layout'],
  [/^(translate|scale|rotate):(\S+)$/, 'transform:$1($2)', 'translate:0'],
  [/^(translate|scale):(\S+) (\S+)$/, 'transform:$1($2,$3)', 'translate:0'],
]

/** Not simply an older declaration before the younger one: that wins in every engine as soon as it holds a variable. */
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

/** None for a step of an animation, nor for a rule within a rule, which stands as high as that one. */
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
 * Makes the styles fit for engines since 2021. They know no layers, whose order is kept by specificity instead:
 * no element has the id "#". Lightning CSS, which does the rest, has nothing for this.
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
