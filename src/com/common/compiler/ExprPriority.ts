/** The operators of each priority level; lower levels bind tighter. */
export class ExprPriority {
  static readonly ops: readonly ReadonlySet<unknown>[] = [
    '',
    // Values: literals, names, brackets, members and calls.
    '',
    // Behind their operand.
    '++ --',
    // Before their operand.
    '++ -- + - ! ~ delete typeof void',
    '* / %',
    '+ -',
    '<< >> >>>',
    '< > <= >= as in instanceof is',
    '== != === !==',
    '&',
    '^',
    '|',
    '&&',
    '||',
    // The conditional, which has a rule of its own.
    '',
    '= *= /= %= += -= <<= >>= >>>= &= ^= |= &&= ||=',
    ',',
  ].map((operators) => new Set(operators.split(' ').filter(Boolean)));
}
