import { EventDispatcher } from 'engine';

type DotNode = number | DotMap;
interface DotMap {
  [name: string]: DotNode;
}

const SEPARATOR = '|';

/** A tree of numbers, whose leaves features write. The value of a path is the sum of the leaves at and below it. */
export class ReddotModel extends EventDispatcher {
  private readonly dotValueObj: DotMap = Object.create(null);

  /** False when the value is there already, or when the path leads through a leaf. */
  SetValue(path: string, value: number | boolean): boolean {
    const names = path.split(SEPARATOR);
    const last = names.pop() as string;
    let map = this.dotValueObj;
    for (const name of names) {
      map[name] ??= Object.create(null) as DotMap;
      const next = map[name];
      if (typeof next === 'number') return false;
      map = next;
    }
    if (map[last] === Number(value)) return false;
    map[last] = Number(value);
    return true;
  }

  GetValue(path: string): number {
    return this.GetNodeValue(this.GetNode(path) ?? 0);
  }
  GetNode(path: string): DotNode | undefined {
    let node: DotNode | undefined = this.dotValueObj;
    for (const name of path.split(SEPARATOR)) node = typeof node === 'object' ? node[name] : undefined;
    return node;
  }
  GetNodeValue(node: DotNode): number {
    if (typeof node === 'number') return node;
    return Object.values(node).reduce<number>((sum, child) => sum + this.GetNodeValue(child), 0);
  }

  /** Has every leaf cleared that is not 0. */
  ClearNode(path: string, clear: (leaf: string) => void) {
    const node = this.GetNode(path);
    if (typeof node === 'object') for (const name of Object.keys(node)) this.ClearNode(path + SEPARATOR + name, clear);
    else if (node) clear(path);
  }

  /** For developers. */
  PrintNode(path: string): string {
    const node = this.GetNode(path) ?? 0;
    const text = typeof node === 'number' ? `"${path}{${node}}` : `{"${path}":${this.PrintNodeRecursion(node)}}`;
    console.log(text);
    return text;
  }
  PrintNodeRecursion(map: DotMap): string {
    const entries = Object.entries(map).map(
      ([name, node]) => `"${name}":${typeof node === 'number' ? node : this.PrintNodeRecursion(node)}`,
    );
    return `{${entries.join(',')}}`;
  }
}

/** The path itself after all those that it lies below, the topmost first. */
export function prefixesOf(path: string): string[] {
  const names = path.split(SEPARATOR);
  return names.map((_, i) => names.slice(0, i + 1).join(SEPARATOR));
}
