import { App, Params, page } from 'app';
import { Browser } from 'engine';

/** The part of a mini-game host that fetches packages of the game. */
export interface PackageHost {
  loadSubpackage(options: { name: string; success: () => void; fail: () => void }): void;
}

export function packageHost(): PackageHost | undefined {
  const { wx, my, tt } = globalThis as unknown as Record<string, PackageHost | undefined>;
  if (Browser.onMiniGame) return wx;
  if (Browser.onAlipayMiniGame) return my;
  return Browser.ttMiniGame ? tt : undefined;
}

/** Fetches and runs the two packages of the feature screens. `reasons` are told when the first or second fails. */
export function loadPackages(host: PackageHost, reasons: readonly [string, string], finish: () => void) {
  const { jsPath } = Params;
  const load = (name: string, reason: string, success: () => void) => {
    const fail = () => {
      console.error(`加载加载分包${name}失败`);
      App.refresh(reason);
    };
    host.loadSubpackage({ name: name + jsPath, success, fail });
  };
  const run = () => {
    page.require?.(`../module${jsPath}/subpackModule.js`);
    page.require?.(`../module1${jsPath}/module.js`);
    finish();
  };
  load('module', reasons[0], () => load('module1', reasons[1], run));
}
