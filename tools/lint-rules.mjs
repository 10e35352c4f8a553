// The linter's own rules: see `jsPlugins` in .oxlintrc.json.

const isNothing = (node) => !node || (node.type === 'Identifier' && node.name === 'undefined');

/** What a `catch` gives instead of the failed answer: a "value", "nothing", or the "failure" itself. "told": the user is told. */
function leftBy(handler) {
  // A function that is passed by its name, such as `tell`, tells the user.
  if (handler.type !== 'ArrowFunctionExpression') return 'told';
  const { body } = handler;
  const last = body.type === 'BlockStatement' ? body.body.at(-1) : { type: 'ReturnStatement', argument: body };
  if (last?.type === 'ThrowStatement') return 'failure';
  if (last?.type !== 'ReturnStatement' || isNothing(last.argument)) return 'nothing';
  if (last.argument.type !== 'CallExpression') return 'value';
  return last.argument.callee.property?.name === 'reject' ? 'failure' : 'told';
}

/** Whether the next line checks the answer: `const lines = await read().catch(tell)`, `if (!lines) return`. */
function isAskedFor({ id, parent }, sourceCode) {
  const statements = parent.parent.body;
  const next = statements[statements.indexOf(parent) + 1];
  return next?.type === 'IfStatement' && new RegExp(`\\b${id.name}\\b`).test(sourceCode.getText(next.test));
}

/** Whether the result of the `catch` could be mistaken for an answer. */
function isMadeUp(left, { parent }, sourceCode) {
  const taker = parent.type === 'AwaitExpression' ? parent.parent : parent;
  if (left === 'failure' || taker.type === 'ExpressionStatement') return false;
  if (left === 'value' || parent.type === 'ArrayExpression') return true;
  // A caller that gets `undefined` doesn't know that the request has failed.
  if (left === 'nothing' && ['ReturnStatement', 'ArrowFunctionExpression', 'AssignmentExpression'].includes(taker.type)) return true;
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
      // `false` is allowed: it says that the operation wasn't done.
      const isAnswer = type === 'ReturnStatement' && argument?.type !== 'CallExpression' && argument?.value !== false;
      if (isAnswer && !isNothing(argument) && sourceCode.getText(parent.block).includes('await '))
        report({ node: argument, messageId: 'made' });
    },
  }),
};

/** The server's flags for what a user may do. Other names also stand for codes, or for values of the screen itself. */
const flagNames = /^(is(Start|Audit|WaitApp)|(operate|update|approval|approvalOperate)Flag|.*Sign)$/;
/** Names of flags that must not be compared with `true` or `false`. */
const questionNames = /^((is(?!(Active|Friend)$)|has|can)[A-Z].*|.*(Flag|Falg|Sign))$/;
const nameOf = (node) => (node.type === 'ChainExpression' ? nameOf(node.expression) : (node.property?.name ?? node.name ?? ''));

/** A server may write a flag as 1 or "0". A comparison with `true` would miss the 1, and the text "0" would count as true. */
const flagsAreRead = {
  meta: { messages: { read: 'Servers write flags in several ways: read it with isYes or isNo of core/flags.' } },
  create({ report }) {
    const look = (node, names = flagNames) => names.test(nameOf(node)) && report({ node, messageId: 'read' });
    return {
      IfStatement: ({ test }) => look(test),
      ConditionalExpression: ({ test }) => look(test),
      LogicalExpression: ({ operator, left }) => operator !== '??' && look(left),
      UnaryExpression: ({ operator, argument }) => operator === '!' && look(argument),
      BinaryExpression: ({ left, right }) => typeof right.value === 'boolean' && look(left, questionNames),
      CallExpression: ({ callee, arguments: [first] }) => callee.name === 'Boolean' && first && look(first),
    };
  },
};

const scrolling = ['ScrollView', 'FlatList', 'SectionList'];

/**
 * Without this property, the first press in a list would only close the keyboard. While a code reader types, Android 10 treats every
 * press like that.
 */
const pressesArrive = {
  meta: { messages: { lost: 'Presses are lost while a field has the focus: give it keyboardShouldPersistTaps="handled".' } },
  create: ({ report }) => ({
    JSXOpeningElement(node) {
      const isGiven = node.attributes.some(({ name }) => name?.name === 'keyboardShouldPersistTaps');
      if (scrolling.includes(node.name.name) && !isGiven) report({ node, messageId: 'lost' });
    },
  }),
};

export default {
  meta: { name: 'local' },
  rules: { 'flags-are-read': flagsAreRead, 'presses-arrive': pressesArrive, 'unknown-is-not-none': unknownIsNotNone },
};
