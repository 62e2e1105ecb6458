const moves = ['navigateTo', 'redirectTo', 'reLaunch', 'switchTab', 'navigateBack']
const deferrers = ['setTimeout', 'setInterval', 'useTimeoutFn', 'useIntervalFn', 'then', 'catch', 'finally']

const ancestors = node => (node.parent ? [node.parent, ...ancestors(node.parent)] : [])
const isFunction = node => node.type.includes('Function')
const calledName = ({ callee }) => callee?.property?.name ?? callee?.name

/**
 * The lint rule "no-late-move". After an `await` or in a timer, the user may have left the page. A plain
 * `navigateBack()` would then close another page, so the rule asks for a move through `thisPage()`.
 */
const noLateMove = {
  create(context) {
    const waits = []
    const followsWait = move =>
      waits.some(wait => wait.end <= move.start && ancestors(move).includes(ancestors(wait).find(isFunction)))
    const isDeferred = move =>
      ancestors(move).some(node => deferrers.includes(calledName(node)) && node.callee.end <= move.start)

    return {
      AwaitExpression(wait) {
        if (!moves.includes(calledName(wait.argument))) waits.push(wait)
      },
      Identifier(node) {
        const { name, parent } = node
        if (!moves.includes(name) || parent.property === node) return
        if (followsWait(node) || isDeferred(node))
          context.report({
            node,
            message: `The page may have been left by now: take "const here = thisPage()" before the wait and call here.${name}`,
          })
      },
    }
  },
}

export default { meta: { name: 'vqr' }, rules: { 'no-late-move': noLateMove } }
