import { single } from 'engine';
import { prefixesOf, ReddotModel } from './ReddotModel';

/** Is told when the number at or below one of its paths changes. */
export interface DotFollower {
  readonly reddotTypes: readonly string[];
  Update(): void;
}

/** Red dots by path: features write numbers at the ends of paths, and views show the sum of all below theirs. */
export class ReddotControl {
  static get ins() {
    return single(ReddotControl);
  }

  private readonly model = new ReddotModel();
  /** Path → the views that show it. */
  private readonly typeToUIDic = new Map<string, Set<DotFollower>>();

  SetValue(path: string, value: number | boolean) {
    if (!this.model.SetValue(path, value)) return;
    for (const prefix of prefixesOf(path)) for (const view of this.typeToUIDic.get(prefix) ?? []) view.Update();
  }
  GetValue(path: string): number {
    return this.model.GetValue(path);
  }

  Bind(view: DotFollower) {
    for (const path of view.reddotTypes) {
      const views = this.typeToUIDic.get(path) ?? new Set();
      if (views.has(view)) console.log(`重复绑定红点类型：${path}`);
      this.typeToUIDic.set(path, views.add(view));
    }
    view.Update();
  }
  UnBind(view: DotFollower) {
    for (const path of view.reddotTypes) this.typeToUIDic.get(path)?.delete(view);
  }

  /** Sets everything at and below a path to 0. */
  ClearNode(path: string) {
    this.model.ClearNode(path, (leaf) => this.SetValue(leaf, 0));
  }
  PrintNode(path: string): string {
    return this.model.PrintNode(path);
  }
  /** Kept for callers of old; has no effect. */
  DeleteNode(_path: string) {}
}
