import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, type MockInstance, test } from 'vitest';
import { ClassUtils } from '../core/ClassUtils';
import { Handler } from '../core/Handler';
import type { ViewDescription } from '../core/ViewDescription';
import { Sprite } from '../display/Sprite';
import { Box } from './Box';
import { View } from './View';

class Recorder extends Box {
  declare calls: string[];
  protected override $initFields() {
    super.$initFields();
    this.calls = [];
  }
  set first(value: unknown) {
    this.calls.push(`first=${value} of ${this.childCount}`);
  }
  set second(value: unknown) {
    this.calls.push(`second=${value}`);
  }
  created() {
    this.calls.push('created');
  }
}
View.registerComponent('Recorder', Recorder);

let errors: MockInstance<typeof console.error>;
beforeEach(() => {
  errors = quiet();
});
afterEach(() => {
  errors.mockRestore();
  ClassUtils.kmap = null;
  delete (globalThis as any).$constTabel1;
});

test('children come before the properties, and these in the order written; then the root keeps the node', () => {
  const view = new View() as any;
  const keeps: string[] = [];
  Object.defineProperty(view, 'part', { set: (node: Recorder) => keeps.push(...node.calls) });
  view.createView({
    type: 'View',
    props: { width: 100, name: 'screen' },
    child: [{ type: 'Recorder', props: { second: 2, var: 'part', first: 1 }, child: [{ type: 'Box' }] }],
  });
  expect(keeps).toEqual(['second=2', 'first=1 of 1']);
  expect([view.width, view.name, view.childCount]).toEqual([100, 'screen', 1]);
});

test('a nested layout class builds itself and keeps its own nodes', () => {
  class FrameUI extends View {
    static uiView: ViewDescription = {
      type: 'View',
      child: [{ type: 'Box', props: { var: 'close', name: 'closeBtn' } }],
    };
    declare close: Box;
    protected override createChildren() {
      super.createChildren();
      this.createView(FrameUI.uiView);
    }
  }
  View.registerView('com.ui.FrameUI', FrameUI);
  const view = new View() as View & { win: FrameUI; inner: Box };
  view.createView({
    type: 'View',
    child: [
      {
        type: 'Frame',
        source: 'Frame.ui',
        props: { runtime: 'com.ui.FrameUI', var: 'win' },
        child: [{ type: 'Box', props: { var: 'inner' } }],
      },
    ],
  });
  expect(view.win).toBeInstanceOf(FrameUI);
  expect(view.win.close.name).toBe('closeBtn');
  expect(view.inner.parent).toBe(view.win);
  expect('close' in view).toBe(false);
});

test('which class a node becomes', () => {
  class ByView extends Box {}
  class ByComponent extends Box {}
  class ByName extends Box {}
  class Shared extends Box {
    static instance = new Shared();
  }
  View.registerView('a.A', ByView);
  View.registerComponent('a.A', Recorder);
  View.registerComponent('a.B', ByComponent);
  ClassUtils.register('a.C', ByName);
  View.registerComponent('Shared', Shared);
  const make = (type: string, props = {}) => View.getCompInstance({ type, props });
  expect(make('Box', { runtime: 'a.A' })).toBeInstanceOf(ByView);
  expect(make('Box', { runtime: 'a.B' })).toBeInstanceOf(ByComponent);
  expect(make('Box', { runtime: 'a.C' })).toBeInstanceOf(ByName);
  expect(make('Shared', { renderType: 'instance' })).toBe(Shared.instance);
  expect(make('Shared')).not.toBe(Shared.instance);
  expect(make('Nothing')).toBeNull();
  View.uiNeiQianMap.Box = ByComponent;
  expect(make('Box', { runtime: 'a.A' })).toBeInstanceOf(ByComponent);
  delete View.uiNeiQianMap.Box;
});

test('drawing nodes draw into their parent, scripts are skipped, templates go to the list', () => {
  class Lister extends Box {
    itemTemplate: unknown = null;
  }
  View.registerComponent('Lister', Lister);
  const cell = { type: 'Box', props: { renderType: 'render' } };
  const lister = View.createComp({
    type: 'Lister',
    child: [
      { type: 'Rect', props: { x: 1, y: 2, width: 30, height: 40, fill: '#ff0000' } },
      { type: 'Poly', props: { x: 50, points: '0,0,10,0,10,10', fill: '#00ff00' } },
      { type: 'Script' },
      cell,
    ],
  });
  expect(lister.childCount).toBe(0);
  expect(lister.itemTemplate).toBe(cell);
  expect((lister as Sprite).graphics.getBounds()).toMatchObject({ x: 1, y: 0, width: 59, height: 42 });
});

test('what is broken is told once and stops nothing else', () => {
  class Broken extends Box {
    set size(_: number) {
      throw new Error('no');
    }
    get fixed(): number {
      return 1;
    }
    created() {
      throw new Error('no');
    }
  }
  View.registerComponent('Broken', Broken);
  const layout = {
    type: 'Box',
    child: [
      { type: 'Missing' },
      { type: 'Broken', props: { size: 1, fixed: 2, removeSelf: 3, alpha: 0.5 } },
      { type: 'Box', props: { runtime: 'no.such.Class' } },
    ],
  };
  const built = View.createComp(layout);
  View.createComp(layout);
  expect(built.childCount).toBe(1);
  expect(built.getChildAt(0).alpha).toBe(0.5);
  expect(errors.mock.calls.map(([text]) => text)).toEqual([
    'layout: no class for "Missing"',
    'layout: "size" of "Broken" fails',
    'layout: "fixed" of "Broken" cannot be set',
    'layout: "removeSelf" of "Broken" is a method',
    'layout: "Broken" cannot be finished',
    'layout: no class for "no.such.Class"',
  ]);
});

test('a layout that is not loaded is an error message', () => {
  new View().loadUI('nowhere');
  expect(errors).toHaveBeenCalledOnce();
});

test('the name map changes a layout once, and only in the build that needs it', () => {
  const layout = (): ViewDescription => ({
    type: 'Box',
    source: 'a',
    props: { runtime: 'com.ui.Box', var: 'top', name: 'unknown' },
    child: [{ type: 'Box', props: { runtime: 'Box' } }],
  });
  const names: Record<string, string> = { Box: 'Kasten', 'com.ui': 'p', 'com.ui.Box': 'wrong', top: 'oben', a: 'b' };
  ClassUtils.kmap = (name) => names[name] ?? name;
  const plain = layout();
  ClassUtils.createByJson(plain, new Box());
  expect(plain).toEqual(layout());

  (globalThis as any).$constTabel1 = [];
  names.Kasten = 'twice';
  const mapped = layout();
  const root = {} as any;
  for (let i = 0; i < 2; i++) ClassUtils.createByJson(mapped, new Box(), root);
  expect(mapped).toEqual({
    type: 'Kasten',
    source: 'b',
    props: { runtime: 'p.Kasten', var: 'oben', name: 'unknown' },
    child: [{ type: 'Kasten', props: { runtime: 'Kasten' } }],
    mangle: true,
  });
  expect(root.oben).toBeInstanceOf(Box);
});

test('a layout as text, with objects and custom properties from outside', () => {
  const seen: string[] = [];
  const custom = Handler.create(null, (_: unknown, node: ViewDescription) => seen.push(node.type), null, false);
  const instance = Handler.create(
    null,
    (node: ViewDescription) => Object.assign(new Recorder(), { name: node.type }),
    null,
    false,
  );
  const built = ClassUtils.createByJson('{"type":"a","child":[{"type":"b"}]}', null, null, custom, instance);
  expect([built.name, built.getChildAt(0).name, seen]).toEqual(['a', 'b', ['b', 'a']]);
  expect(built.calls).toEqual(['created']);
});
