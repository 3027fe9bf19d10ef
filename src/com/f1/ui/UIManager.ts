import { Handler, single } from 'engine';
import type { BaseBox } from './BaseBox';
import { ModuleUtil } from './ModuleUtil';

/** Opens feature screens by class name and keeps the one panel of each. */
export class UIManager {
  static get ins() {
    return single(UIManager);
  }

  private readonly _modules = new Map<string, BaseBox>();
  /** Names whose class is on its way. */
  private readonly _loaderIngs = new Set<string>();

  /**
   * Hands the arguments to the screen's member of that name and opens it. Without a member name the first argument goes
   * to the opening itself.
   */
  openModuleByName(name: string, member = '', ...args: any[]) {
    if (this._loaderIngs.has(name)) return;
    const cached = this._modules.get(name);
    if (cached) {
      this.show(cached, member, args);
      return;
    }
    this._loaderIngs.add(name);
    const arrived = (panel: BaseBox) => this.keepAndShow(name, panel, member, args);
    // Whatever becomes of the request, the next one starts anew.
    const ended = () => this._loaderIngs.delete(name);
    ModuleUtil.ins.loadJsByClass(name, Handler.create(null, arrived), true, ended);
  }

  getModuleByName(name: string): any {
    return this._modules.get(name) ?? null;
  }
  getModuleIsOpen(name: string): boolean {
    return this._modules.get(name)?.isOpen ?? false;
  }

  /** Hands the arguments to a screen that is open. */
  upModuleData(name: string, member: string, ...args: any[]) {
    if (this.getModuleIsOpen(name)) this.setParams(this.getModuleByName(name), member, args);
  }
  /** The same, or opens the screen with a member and an argument for that case. */
  upModuleDataOrOpen(name: string, member = '', args: readonly any[] = [], openMember = '', openArg?: any) {
    if (this.getModuleIsOpen(name)) this.setParams(this.getModuleByName(name), member, args);
    else this.openModuleByName(name, openMember, openArg);
  }

  closeModuleByName(name: string, type = 0) {
    const panel = this._modules.get(name);
    if (!panel) console.log('closeModuleByName: 找不到该模块', name);
    else if (panel.$isWanted) panel.close(type);
  }

  /** Destroys a closed panel, so that the next opening makes a new one. */
  destroyByName(panel: BaseBox | null) {
    if (!panel) {
      console.error('err: destroy未成功,对象为null');
      return;
    }
    const { clsName, isCanClose } = panel;
    const isClose = !panel.$isWanted;
    if (!clsName) console.error('err: 找不到clsName,无法进行destroy？box:', panel);
    else if (!isClose || !isCanClose) {
      console.error(`err: 无法进行destroy,boxName:${clsName},isClose为${isClose},isCanClose为${isCanClose}`);
    } else {
      this._modules.delete(clsName);
      panel.destroy(true);
    }
  }

  /** Calls the panel's method, or sets its field unless that is empty. */
  setParams(panel: any, member: string, args: readonly any[]) {
    if (!member || !panel[member]) return;
    if (typeof panel[member] === 'function') panel[member](...args);
    else panel[member] = args[0];
  }

  /** A request that waited for the connection may find that a later one was faster. */
  private keepAndShow(name: string, panel: BaseBox, member: string, args: readonly any[]) {
    const kept = this._modules.get(name) ?? panel;
    this._modules.set(name, kept);
    kept.clsName = name;
    this.show(kept, member, args);
  }

  private show(panel: BaseBox, member: string, args: readonly any[]) {
    this.setParams(panel, member, args);
    panel.open(member ? null : (args[0] ?? null));
  }
}

// The feature screens' script finds it here.
Object.assign(globalThis, { UIManager });
