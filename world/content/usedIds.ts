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
  ['notice', ['getCfgById', 'getColorMsg', 'getFilterColorMsg'], /ServerNoticeCfgObj/],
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

/** The ids that the client's code names: literally, or by a constant, a table or a function of the same file. */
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
  /** Functions of the file that hand an id on to a reader. */
  const helpers = new Map<string, { kind: Kind; reader: string; place: number }>();

  const readBy = ({ type, callee, arguments: given }: Node) => {
    if (type !== 'CallExpression') return undefined;
    const helper = helpers.get(callee.name);
    if (helper) return { ...helper, argument: given[helper.place] };
    if (callee.type !== 'MemberExpression') return undefined;
    const reader = callee.property.name;
    const owner = source.slice(callee.object.start, callee.object.end);
    const match = readers.find(([, names, of]) => names.includes(reader) && (!of || of.test(owner)));
    return match && { kind: match[0], reader, argument: given[0] };
  };

  visit(program, (node) => {
    const { type, id, key, value, init } = node;
    if (type === 'VariableDeclarator' && init && id.name) constants.set(id.name, init);
    if (type === 'PropertyDefinition' && value && key.name) constants.set(key.name, value);
    if (type === 'FunctionDeclaration') constants.set(id.name, node);
  });
  for (const [name, { params, body }] of constants) {
    if (!params || !body) continue;
    visit(body, (node) => {
      const { argument, kind, reader } = readBy(node) ?? {};
      const place = params.findIndex((param: Node) => param.name && param.name === argument?.name);
      if (kind && place >= 0) helpers.set(name, { kind, reader, place });
    });
  }

  const found: UsedId[] = [];
  visit(program, (node) => {
    const { argument, kind, reader } = readBy(node) ?? {};
    if (kind && argument) for (const id of numbersOf(argument, constants)) found.push({ kind, id, reader, file });
  });
  return found;
}

/** The ids that an argument can be. Sums are left out, as their parts are no ids, and 0, which stands for none. */
function numbersOf(node: Node, constants: Map<string, Node>, depth = 0): number[] {
  const follow = (next: Node) => numbersOf(next, constants, depth + 1);
  const named = (name: string) => (depth < 4 && constants.has(name) ? follow(constants.get(name) as Node) : []);
  switch (node.type) {
    case 'Literal':
      return typeof node.value === 'number' && node.value !== 0 ? [node.value] : [];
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
