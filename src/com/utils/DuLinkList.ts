/** Links between two kinds of keys, many to many, readable from either side. */
export class DuLinkList<A, B> {
  private readonly dic1 = new Map<A, B[]>();
  private readonly dic2 = new Map<B, A[]>();

  get item1(): A[] {
    return [...this.dic1.keys()];
  }
  get item2(): B[] {
    return [...this.dic2.keys()];
  }

  getItem1(a: A): B[] | undefined {
    return this.dic1.get(a);
  }
  getItem2(b: B): A[] | undefined {
    return this.dic2.get(b);
  }

  hasLinked(a: A, b: B): boolean {
    if (this.dic1.size <= this.dic2.size) return this.dic1.get(a)?.includes(b) ?? false;
    return this.dic2.get(b)?.includes(a) ?? false;
  }

  addItem(a: A, b: B) {
    if (a && b) this.link(a, b);
  }
  addItem1(a: A, items: readonly B[]) {
    listOf(this.dic1, a);
    for (const b of items) this.link(a, b);
  }
  addItem2(items: readonly A[], b: B) {
    listOf(this.dic2, b);
    for (const a of items) this.link(a, b);
  }

  /** True when there was such a link. */
  removeItem(a: A, b: B): boolean {
    const isIn1 = take(this.dic1, a, b);
    const isIn2 = take(this.dic2, b, a);
    return isIn1 || isIn2;
  }
  removeItem1(a: A): boolean {
    return removeKey(this.dic1, this.dic2, a);
  }
  removeItem2(b: B): boolean {
    return removeKey(this.dic2, this.dic1, b);
  }

  private link(a: A, b: B) {
    add(listOf(this.dic1, a), b);
    add(listOf(this.dic2, b), a);
  }
}

function listOf<K, T>(map: Map<K, T[]>, key: K): T[] {
  let list = map.get(key);
  if (!list) {
    list = [];
    map.set(key, list);
  }
  return list;
}

function add<T>(list: T[], item: T) {
  if (!list.includes(item)) list.push(item);
}

/** Takes the item out of the key's list; the entry goes with its last item. */
function take<K, T>(map: Map<K, T[]>, key: K, item: T): boolean {
  const list = map.get(key);
  const at = list?.indexOf(item) ?? -1;
  if (!list || at < 0) return false;
  list.splice(at, 1);
  if (list.length === 0) map.delete(key);
  return true;
}

function removeKey<K, T>(map: Map<K, T[]>, other: Map<T, K[]>, key: K): boolean {
  const linked = map.get(key) ?? [];
  map.delete(key);
  return linked.filter((item) => take(other, item, key)).length > 0;
}
