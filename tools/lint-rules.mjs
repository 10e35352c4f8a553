// The linter's own rules: see `jsPlugins` in .oxlintrc.json.

const isNothing = (node) => !node || (node.type === 'Identifier' && node.name === 'undefined');

/** What stands in the place of an answer that has failed: a "value", "nothing", or the "failure" itself. */
function leftBy(handler) {
  // What is called by its name tells the user.
  if (handler.type !== 'ArrowFunctionExpression') return 'nothing';
  const { body } = handler;
  const last = body.type === 'BlockStatement' ? body.body.at(-1) : { type: 'ReturnStatement', argument: body };
  if (last?.type === 'ThrowStatement') return 'failure';
  if (last?.type !== 'ReturnStatement' || isNothing(last.argument)) return 'nothing';
  if (last.argument.type !== 'CallExpression') return 'value';
  return last.argument.callee.property?.name === 'reject' ? 'failure' : 'nothing';
}

/** Whether the next line asks if there is an answer: `const lines = await read().catch(tell)`, `if (!lines) return`. */
function isAskedFor({ id, parent }, sourceCode) {
  const statements = parent.parent.body;
  const next = statements[statements.indexOf(parent) + 1];
  return next?.type === 'IfStatement' && new RegExp(`\\b${id.name}\\b`).test(sourceCode.getText(next.test));
}

/** Whether what is left is taken for an answer. */
function isMadeUp(left, { parent }, sourceCode) {
  const taker = parent.type === 'AwaitExpression' ? parent.parent : parent;
  if (left === 'failure' || taker.type === 'ExpressionStatement') return false;
  if (left === 'value' || parent.type === 'ArrayExpression') return true;
  return parent.type === 'AwaitExpression' && !(taker.type === 'VariableDeclarator' && isAskedFor(taker, sourceCode));
}

/** A failed look-up must not read as "there is none": lines would be lost, warnings left out, limits passed over. */
const unknownIsNotNone = {
  meta: {
    messages: { made: 'Nobody knows whether there is none. Hand the failure on, or say beside this what can do without an answer.' },
  },
  create: ({ report, sourceCode }) => ({
    CallExpression(node) {
      const {
        callee,
        arguments: [handler],
      } = node;
      if (callee.property?.name === 'catch' && handler && isMadeUp(leftBy(handler), node, sourceCode))
        report({ node: callee.property, messageId: 'made' });
    },
    CatchClause({ parent, body }) {
      const { type, argument } = body.body.at(-1) ?? {};
      const isAnswer = type === 'ReturnStatement' && ['ArrayExpression', 'ObjectExpression', 'Identifier'].includes(argument?.type);
      if (isAnswer && !isNothing(argument) && sourceCode.getText(parent.block).includes('await '))
        report({ node: argument, messageId: 'made' });
    },
  }),
};

export default { meta: { name: 'local' }, rules: { 'unknown-is-not-none': unknownIsNotNone } };
