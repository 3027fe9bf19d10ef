import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { parseSync } from 'vite';

type Kind = 'text' | 'notice' | 'value' | 'function' | 'sound';

export interface UsedId {
  kind: Kind;
  id: number;
  /** What asks for it, such as "getArray". */
  reader: string;
  file: string;
}

/** Methods that take an id first. A pattern tells on whose object, where others have methods of that name. */
const readers: [kind: Kind, names: string[], owner?: RegExp][] = [
  ['text', ['getLan']],
  [
    'notice',
    ['noticeConfig', 'getNoticeConfig', 'getNoticeConfigWithJobChange', 'cueConfig', 'getMsgI18', 'showMsgI18'],
  ],
  ['notice', ['getCfgById', 'getFilterColorMsg'], /ServerNoticeCfgObj/],
  [
    'value',
    ['getInteger', 'getNumber', 'getNumberArray', 'getString', 'getArray', 'getObj'],
    /Config(CfgObj|ValueHelper)/,
  ],
  ['value', ['getCronById', 'getContenIntById', 'getContenById', 'getDataById'], /ConfigCfgObj/],
  ['function', ['checkOpen', 'isBtnOpenKeyPass', 'checkIsEarlyShow', 'getButtonOpen', 'getButtonById']],
  ['sound', ['playSound', 'playSoundById'], /GSoundManager/],
];

/** A node of the syntax tree. */
type Node = Record<string, any>;

/** The ids that the client's code names: literally, or by a constant or a table of the same file. */
export function usedIds(folder: string): UsedId[] {
  const names = readdirSync(folder, { recursive: true, encoding: 'utf8' });
  return names
    .filter((name) => name.endsWith('.ts') && !name.endsWith('.test.ts'))
    .flatMap((file) => idsIn(file, readFileSync(join(folder, file), 'utf8')));
}

function idsIn(file: string, source: string): UsedId[] {
  if (!readers.some(([, names]) => names.some((name) => source.includes(name)))) return [];
  const { program } = parseSync(file, source);
  const constants = new Map<string, Node>();
  visit(program, ({ type, id, key, value, init }) => {
    if (type === 'VariableDeclarator' && init && id.name) constants.set(id.name, init);
    if (type === 'PropertyDefinition' && value && key.name) constants.set(key.name, value);
  });

  const found: UsedId[] = [];
  visit(program, ({ type, callee, arguments: [first] = [] as Node[] }) => {
    if (type !== 'CallExpression' || callee.type !== 'MemberExpression' || !first) return;
    const reader = callee.property.name;
    const owner = source.slice(callee.object.start, callee.object.end);
    const match = readers.find(([, names, of]) => names.includes(reader) && (!of || of.test(owner)));
    if (match) for (const id of numbersOf(first, constants)) found.push({ kind: match[0], id, reader, file });
  });
  return found;
}

/** The numbers that an argument can be. Sums are left out, as their parts are no ids. */
function numbersOf(node: Node, constants: Map<string, Node>, depth = 0): number[] {
  const follow = (next: Node) => numbersOf(next, constants, depth + 1);
  const named = (name: string) => (depth < 4 && constants.has(name) ? follow(constants.get(name) as Node) : []);
  switch (node.type) {
    case 'Literal':
      return typeof node.value === 'number' ? [node.value] : [];
    case 'ConditionalExpression':
      return [node.consequent, node.alternate].flatMap(follow);
    case 'LogicalExpression':
      return [node.left, node.right].flatMap(follow);
    case 'Identifier':
      return named(node.name);
    case 'MemberExpression':
      return node.computed ? follow(node.object) : named(node.property.name);
    case 'TSAsExpression':
      return follow(node.expression);
    case 'ArrayExpression':
      return node.elements.flatMap(follow);
    case 'ObjectExpression':
      return node.properties.flatMap(({ value }: Node) => (value ? follow(value) : []));
    default:
      return [];
  }
}

function visit(node: Node, see: (node: Node) => void) {
  see(node);
  for (const child of Object.values(node).flat()) if (child && typeof child.type === 'string') visit(child, see);
}
