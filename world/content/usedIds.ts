import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { parseSync } from 'vite';

export type Kind = 'text' | 'notice' | 'value' | 'function' | 'sound';

export interface UsedId {
  kind: Kind;
  id: number;
  /** What asks for it, such as "getArray". */
  reader: string;
  file: string;
}

/** Methods that take an id first. A pattern tells on whose object, where others have methods of that name. */
// biome-ignore format: a table
const readers: [kind: Kind, names: string[], owner?: RegExp][] = [
  ['text', ['getLan']],
  ['notice', ['noticeConfig', 'getNoticeConfig', 'getNoticeConfigWithJobChange', 'cueConfig', 'getMsgI18', 'showMsgI18']],
  ['notice', ['getCfgById', 'getColorMsg', 'getFilterColorMsg'], /ServerNoticeCfgObj/],
  ['value', ['getInteger', 'getNumber', 'getNumberArray', 'getString', 'getArray', 'getObj'], /Config(CfgObj|ValueHelper)/],
  ['value', ['getCronById', 'getContenIntById', 'getContenById', 'getDataById'], /ConfigCfgObj/],
  ['value', ['value'], /tables$/],
  ['function', ['checkOpen', 'isBtnOpenKeyPass', 'checkIsEarlyShow', 'getButtonOpen', 'getButtonById']],
  ['function', ['getOtherFunction', 'getOtherFunctionOpen', 'getActIdByButton']],
  ['sound', ['playSound', 'playSoundById'], /GSoundManager/],
];

/** Functions of the world's rules that take a notice, and at which place. */
const noticePlaces = { refuse: 0, toNotice: 0, need: 1, notify: 1 };

/** How many names an id may hide behind. */
const DEEPEST = 5;

/** A node of the syntax tree. */
type Node = Record<string, any>;

/** A function that hands one of its arguments on to a reader. */
type Helper = { kind: Kind; reader: string; place: number };

/** All code in a folder, without the tests. */
export function codeFiles(folder: string): string[] {
  return readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((name) => name.endsWith('.ts') && !name.endsWith('.test.ts'))
    .map((name) => join(folder, name));
}

/** The ids that code names: literally, by a constant or a table, also an imported one, or by a function of its file. */
export function usedIds(files: readonly string[]): UsedId[] {
  const parsed = new Map<string, Code>();
  const codeOf = (file: string): Code => {
    if (!parsed.has(file)) parsed.set(file, new Code(file, codeOf));
    return parsed.get(file) as Code;
  };
  const words = [...readers.flatMap(([, names]) => names), ...Object.keys(noticePlaces)];
  const reads = new RegExp(`\\b(${words.join('|')})\\(`);
  return files.filter((file) => reads.test(readFileSync(file, 'utf8'))).flatMap((file) => codeOf(file).usedIds());
}

/** One file, and what its names stand for. */
class Code {
  private readonly source: string;
  private readonly program: Node;
  private readonly constants = new Map<string, Node>();
  /** Imported name to its file. */
  private readonly imports = new Map<string, string>();
  private readonly helpers = new Map<string, Helper>();

  constructor(
    private readonly file: string,
    private readonly codeOf: (file: string) => Code,
  ) {
    this.source = readFileSync(file, 'utf8');
    this.program = parseSync(file, this.source).program;
    visit(this.program, (node) => this.noteNames(node));
  }

  usedIds(): UsedId[] {
    this.findHelpers();
    const found: UsedId[] = [];
    visit(this.program, (node) => {
      const { argument, kind, reader } = this.readBy(node) ?? {};
      if (kind && argument)
        for (const id of this.numbersOf(argument)) found.push({ kind, id, reader, file: this.file });
    });
    return found;
  }

  private noteNames(node: Node) {
    const { type, id, key, value, init } = node;
    if (type === 'VariableDeclarator' && init && id.name) this.constants.set(id.name, init);
    if (type === 'VariableDeclarator' && id.type === 'ArrayPattern' && init?.type === 'ArrayExpression') {
      for (const [i, name] of id.elements.entries()) {
        if (name?.name && init.elements[i]) this.constants.set(name.name, init.elements[i]);
      }
    }
    if (type === 'PropertyDefinition' && value && key.name) this.constants.set(key.name, value);
    if (type === 'FunctionDeclaration') this.constants.set(id.name, node);
    if (type === 'ImportDeclaration') {
      const from: string = node.source.value;
      const file = `${join(from.startsWith('.') ? dirname(this.file) : 'src', from)}.ts`;
      if (existsSync(file)) for (const { local } of node.specifiers) this.imports.set(local.name, file);
    }
  }

  private findHelpers() {
    for (const [reader, place] of Object.entries(noticePlaces)) {
      if (this.imports.get(reader)?.endsWith('notices.ts')) this.helpers.set(reader, { kind: 'notice', reader, place });
    }
    for (const [name, { params, body }] of this.constants) {
      if (!params || !body) continue;
      visit(body, (node) => {
        const { argument, kind, reader } = this.readBy(node) ?? {};
        const place = params.findIndex((param: Node) => param.name && param.name === argument?.name);
        if (kind && place >= 0) this.helpers.set(name, { kind, reader, place });
      });
    }
  }

  private readBy({ type, callee, arguments: given }: Node) {
    if (type !== 'CallExpression') return undefined;
    const helper = this.helpers.get(callee.name);
    if (helper) return { ...helper, argument: given[helper.place] };
    if (callee.type !== 'MemberExpression') return undefined;
    const reader = callee.property.name;
    const owner = this.source.slice(callee.object.start, callee.object.end);
    const match = readers.find(([, names, of]) => names.includes(reader) && (!of || of.test(owner)));
    return match && { kind: match[0], reader, argument: given[0] };
  }

  /** The ids that an argument can be. Sums are left out, as their parts are no ids, and 0, which stands for none. */
  private numbersOf(node: Node | null | undefined, depth = 0): number[] {
    if (!node || depth > DEEPEST) return [];
    const follow = (next?: Node) => this.numbersOf(next, depth + 1);
    switch (node.type) {
      case 'Literal':
        return typeof node.value === 'number' && node.value !== 0 ? [node.value] : [];
      case 'ConditionalExpression':
        return [node.consequent, node.alternate].flatMap(follow);
      case 'LogicalExpression':
        return [node.left, node.right].flatMap(follow);
      case 'Identifier':
        return this.homeOf(node.name).numbersOf(this.homeOf(node.name).constants.get(node.name), depth + 1);
      case 'MemberExpression':
        return node.computed ? follow(node.object) : this.memberOf(node.object.name, node.property.name, depth);
      case 'TSAsExpression':
        return follow(node.expression);
      case 'ArrayExpression':
        return node.elements.flatMap(follow);
      case 'ObjectExpression':
        return node.properties.flatMap(({ value }: Node) => follow(value));
      default:
        return [];
    }
  }

  /** An entry of a record, or else a field of a class. */
  private memberOf(owner: string, member: string, depth: number): number[] {
    const home = this.homeOf(owner);
    const record = home.constants.get(owner);
    const entry = (record?.expression ?? record)?.properties?.find(({ key }: Node) => key?.name === member);
    return home.numbersOf(entry?.value ?? home.constants.get(member), depth + 1);
  }

  private homeOf(name: string): Code {
    const file = this.imports.get(name);
    return file ? this.codeOf(file) : this;
  }
}

function visit(node: Node, see: (node: Node) => void) {
  see(node);
  for (const child of Object.values(node).flat()) if (child && typeof child.type === 'string') visit(child, see);
}
