const isDigits = node => node?.type === 'Literal' && typeof node.value === 'string' && /^-?\d+$/.test(node.value)
const isNumber = node => node?.type === 'Literal' && typeof node.value === 'number'

/** Entries that the phone counts itself: they are numbers for certain. */
const counts = ['length', 'size', 'pageNo', 'index', 'tab', 'value']

function isEntry(node) {
  const inner = node.type === 'ChainExpression' ? node.expression : node
  return inner.type === 'MemberExpression' && !counts.includes(inner.property.name)
}

/** Digits in quotes are a code whatever they are compared with; a number only beside a record's entry. */
const isCode = (literal, other) => isDigits(literal) || (isNumber(literal) && isEntry(other))

/** The server sends a code as 1 or as "1": a strict comparison is right for one of them only. */
export const codes = {
  meta: {
    type: 'problem',
    schema: [],
    messages: { strict: 'A code comes as a text or as a number: compare it with is() from @/utils/codes.' },
  },
  create(context) {
    const report = node => context.report({ node, messageId: 'strict' })
    const visitor = {
      BinaryExpression(node) {
        const { operator, left, right } = node
        if (/^[=!]==?$/.test(operator) && (isCode(left, right) || isCode(right, left))) report(node)
      },
      SwitchStatement({ discriminant, cases }) {
        const isText = discriminant.callee?.name === 'String'
        if (!isText && cases.some(({ test }) => isCode(test, discriminant))) report(discriminant)
      },
      'CallExpression[callee.property.name="includes"][callee.object.type="ArrayExpression"]'(node) {
        const [value] = node.arguments
        if (value && value.callee?.name !== 'String' && node.callee.object.elements.some(one => isCode(one, value)))
          report(node)
      },
    }
    return context.sourceCode.parserServices?.defineTemplateBodyVisitor?.(visitor, visitor) ?? visitor
  },
}
