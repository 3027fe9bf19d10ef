import { describe, expect, it, vi } from 'vitest';
import { Compiler } from './Compiler';
import { PoolUtl } from './utils/PoolUtl';

it.each<[script: string, value: unknown, error: string | null]>([
  ['', null, null],
  [' /* nothing */ // at all', null, 'Grammatical structure error before "undefined".'],
  ['1 + 2 * 3', 7, null],
  ['2 - 3 - 4', -5, null],
  ['7 % -3', 1, null],
  ['1 / 0', Number.POSITIVE_INFINITY, null],
  ['0x1F + 0X1', 31, null],
  ['0x', null, 'Illegal identifier: "0x".'],
  ['1 # 2', null, 'Illegal identifier: "#".'],
  ['1e3', 1000, null],
  ['[1.5e1.5, .5e, 1.2.3]', null, 'Expecting rightbrace"]" befor literal.'],
  ['[1.5e1, .5e, 1e2.5]', [15, 0.5, 100], null],
  ['max(1, 5, 3) + min(4, 2) + Math.floor(7 / 2)', 10, null],
  ['1 2', 1, null],
  ['1 + 2; 5', 3, null],
  ['1 + 2 // + 3\r+ 4', 7, null],
  ['1 +', null, 'Expecting expression after sign"+".'],
  ['(1', null, 'Expecting rightbrace")" before undefined.'],
  ['- -1', null, 'Expecting expression after "-".'],
  ['!!0', false, null],
  ['~~3.7', 3, null],
  ['a.b', null, 'Cannot read property "b" of undefined.'],
  ['null["b"](c.d)', null, 'Cannot read property "b" of null.'],
  ['f()', null, 'undefined is not a function.'],
  ['Math.foo()', null, 'foo is not a function.'],
  ['[1,,2]', [1, undefined, 2], null],
  ['[1,]', [1], null],
  ["{a: 1, 'b': 2,}", { a: 1, b: 2 }, null],
  ['{default: 1}', null, 'Expecting identifier in Object befor "default".'],
  ['{a 1}', null, 'Expecting colon ":" befor "literal".'],
  ['{a: 1', null, 'Expecting rightbrace"}" befor undefined.'],
  ['{a: 1 +}', null, 'Expecting expression after sign"+".'],
  ['{"default": 1}.default', 1, null],
  ['a.if', null, 'Expecting identifier after dot".".'],
  ['a[]', null, 'Expecting expression after leftbrace"[".'],
  ['a[1', null, 'Expecting rightbreace"]" before "undefined".'],
  ['max(1 2)', null, 'Expecting rightbreace")" before "literal".'],
  ['max(1 +)', null, 'Expecting expression after sign"+".'],
  ['max(@)', null, 'Expecting rightbreace")" before "@".'],
  ['1 ? 2', null, 'Expecting colon":" befor "undefined".'],
  ['1 ? : 2', null, 'Expecting expression after question mark"?".'],
  ['1 ? 2 :', null, 'Expecting expression after colon":".'],
  ['0 ? 1 : 0 ? 2 : 3', 3, null],
  ["'a' + 1 + null + [1]", 'a1null[object Array]', null],
  ['\'say "a\\\'b"\' + "\\n"', 'say \\"a\\\'b\\"\\n', null],
  [
    'typeof q + typeof null + typeof max + typeof "" + typeof [] + typeof true',
    'undefinedobjectfunctionstringobjectboolean',
    null,
  ],
  ["+'5'", '5', null],
  ["-'0x10' + ' 5 ' * 1 + '' * 1 + true", -10, null],
  ["'Infinity' * 1", Number.NaN, null],
  ['a = b = 3, a + b', 6, null],
  ['x = 5, x -= 3, x <<= 2, x++, x', 9, null],
  ['x = "1", x++, x', '11', null],
  ['x = "1", --x', 0, null],
  ['1 = 2', 2, null],
  ['a = {b: null}, a.b.c = 1', null, 'Cannot read property "c" of null.'],
  ['a = {}, k = "z", a[k] = 5, a.z', 5, null],
  ['a = [1], a[2] = 3, a', [1, undefined, 3], null],
  ['a = [], a[4000000000] = 1, a.length', 0, null],
  ['1 << 33 | 8 ^ 12 & 10', 2, null],
  ['-1 >>> 28', 15, null],
  ['"10" < "9" && "10" > 9', true, null],
  ['NaN <= 1 || NaN == NaN || null == 0 || null == false', false, null],
  ['null == undefined && "1" == 1 && true == "1" && "1" !== 1 && [] != []', true, null],
  ['"a" in {a: 1} && 0 in [5] && !("toString" in {})', true, null],
  ['"a" in 5', null, 'Expecting a record or a list after in.'],
  ['5 instanceof 5', null, 'Expecting a type after instanceof.'],
  ['delete 5 + (void 1 === undefined)', 6, null],
  ['(5 as 6) + "abc".length + "abc"[1]', '8b', null],
])('%s', (script, value, error) => {
  const got = Compiler.excute(script);
  expect([got, Compiler.error]).toEqual([value, error]);
});

describe('a scope', () => {
  it('keeps what a formula stores, the math library and its own functions', () => {
    const scope: Record<string, unknown> = { x: 1, min: () => 7, own: { twice: (n: number) => 2 * n } };
    expect(Compiler.excute('y = own.twice(x++) + min(1, 2)', scope)).toBe(9);
    expect(scope).toMatchObject({ x: 2, y: 9, max: Math.max, random: Math.random, floor: Math.floor });
    expect(Compiler.excute('own.n = 5, own.n', scope)).toBe(5);
  });

  it('sees calls in order, both sides of "&&" and "||" and one of a conditional', () => {
    const calls: string[] = [];
    const call = (name: string) => () => calls.push(name) && name;
    const scope = { f: call('f'), g: call('g'), h: call('h') };
    Compiler.excute('0 && f(), 1 || g(), 0 ? f() : h(), u.v(f()), 5(g())', scope);
    expect(calls).toEqual(['f', 'g', 'h', 'g']);
    expect(Compiler.error).toBe('Cannot read property "v" of undefined.');
  });

  it('gives a called member its holder', () => {
    const holder = {
      value: 4,
      read(this: { value: number } | undefined, ...more: unknown[]) {
        return `${this?.value}${more}`;
      },
    };
    expect(Compiler.excute('a.read() + a.read(1, 2, 3) + (a.read)(1)', { a: holder })).toBe('441,2,3undefined1');
  });

  it('may be frozen, or an object of the program: then nothing is stored', () => {
    class Player {
      level = 5;
      secret() {}
    }
    for (const scope of [Object.freeze({ level: 5 }), new Player() as unknown as Record<string, unknown>]) {
      expect(Compiler.excute('level = level + 1, level + typeof secret', scope)).toBe('6undefined');
      expect(Object.entries(scope)).toEqual([['level', 5]]);
    }
    const player = new Player();
    expect(Compiler.excute('p.level = 9, p.level', { p: player })).toBe(5);
  });
});

describe('the program', () => {
  it.each([
    "''.constructor.constructor('return 1')()",
    "max.constructor('return 1')()",
    'constructor.prototype.hacked = 1',
    '{}.constructor.prototype.hacked = 1',
    "a = {}, a['__proto__'].hacked = 1",
    '__proto__.hacked = 1',
    '[].map.constructor("return 1")()',
    'globalThis.hacked = 1',
    'toString()',
  ])('is out of reach of %s', (script) => {
    for (const scope of [undefined, {}]) {
      expect(Compiler.excute(script, scope)).toBeNull();
      expect(Compiler.error).toMatch(/is not a function|Cannot read property/);
      expect('hacked' in {}).toBe(false);
    }
  });

  it('keeps its own functions and prototypes', () => {
    const scope: Record<string, unknown> = {};
    Compiler.excute(
      'Math.floor = 1, Math = 2, max.call = 3, __proto__ = {hacked: 1}, a = {}, a.__proto__ = {hacked: 1}',
      scope,
    );
    expect([Math.floor(1.5), typeof Math.max.call, scope.hacked, 'hacked' in (scope.a as object)]).toEqual([
      1,
      'function',
      undefined,
      false,
    ]);
    expect(Compiler.excute('Math.floor(7 / 2)')).toBe(3);
  });

  const many = (text: string, count = 10_000) => text.repeat(count);
  it.each([
    ['open brackets', many('(')],
    ['nested brackets', `${many('(')}1${many(')')}`],
    ['exclamation marks', `${many('!')}1`],
    ['nested lists', many('[')],
    ['conditionals', `${many('1?')}1`],
    ['doubled texts', `a = 'x'${many(', a = a + a', 60)}`],
  ])('bears %s', (_, script) => {
    expect(Compiler.excute(script)).toBeNull();
    expect(Compiler.error).toBeTruthy();
  });

  it('bears functions that fail', () => {
    const fail = () => {
      throw new Error('no');
    };
    expect(Compiler.excute('fail()', { fail })).toBeNull();
    expect(Compiler.error).toBe('Error: no');
  });
});

describe('a formula', () => {
  it('is read once when it is kept, and each time when not or when it is broken', () => {
    const read = vi.spyOn(Compiler, 'lexicalAnalysis');
    const countOf = (script: string, save: boolean) => {
      read.mockClear();
      Compiler.excute(script, { n: 1 }, save);
      Compiler.excute(script, { n: 2 }, save);
      return read.mock.calls.length;
    };
    expect([countOf('n + 40', false), countOf('n + 40', true), countOf('n +', true)]).toEqual([2, 1, 2]);
    read.mockRestore();
  });

  it('that is not kept gives its nodes back', () => {
    Compiler.excute('max(1, 2) + [{a: -3}, 4].length', null, false);
    const idle = PoolUtl.pool.get('ce.ExpressionData')?.length;
    expect(idle).toBeGreaterThan(8);
    Compiler.excute('min(4, 3) + [{b: -2}, 1].length', null, false);
    expect(PoolUtl.pool.get('ce.ExpressionData')).toHaveLength(idle as number);
  });

  it('draws anew each time', () => {
    const draws = new Set(Array.from({ length: 20 }, () => Compiler.excute('random() * 1000')));
    expect(draws.size).toBeGreaterThan(15);
  });
});
