import type { AStarHNode } from './AStarHNode';

/** A binary heap of nodes; the one with the least `f` comes first. */
export class OpenList {
  private readonly nodes: AStarHNode[] = [];

  get isEmpty(): boolean {
    return this.nodes.length === 0;
  }

  add(node: AStarHNode) {
    node.place = this.nodes.length;
    this.nodes.push(node);
    this.rise(node);
  }

  takeFirst(): AStarHNode {
    const { nodes } = this;
    const first = nodes[0];
    const last = nodes.pop() as AStarHNode;
    if (last !== first) this.sink(last);
    return first;
  }

  /** Moves a node up to where it belongs, after its `f` fell. */
  rise(node: AStarHNode) {
    const { nodes } = this;
    let { place } = node;
    while (place > 0) {
      const parent = nodes[(place - 1) >> 1];
      if (parent.f <= node.f) break;
      this.put(parent, place);
      place = (place - 1) >> 1;
    }
    this.put(node, place);
  }

  /** Moves a node down from the top. */
  private sink(node: AStarHNode) {
    const { nodes } = this;
    let place = 0;
    for (;;) {
      let child = 2 * place + 1;
      if (child >= nodes.length) break;
      if (child + 1 < nodes.length && nodes[child + 1].f < nodes[child].f) child++;
      if (nodes[child].f >= node.f) break;
      this.put(nodes[child], place);
      place = child;
    }
    this.put(node, place);
  }

  private put(node: AStarHNode, place: number) {
    this.nodes[place] = node;
    node.place = place;
  }
}
