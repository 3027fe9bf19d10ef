import { BaseBox } from 'com/f1/ui/BaseBox';
import { ModuleUtil } from 'com/f1/ui/ModuleUtil';
import { Game } from 'com/Game';
import { ChatControl } from 'com/game/chat/control/ChatControl';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { BottomMenuControl } from 'com/game/mainview/bottommenu/BottomMenuControl';
import { EventDispatcher, single } from 'engine';
import { ConfigValueHelper } from './ConfigValueHelper';
import { JumpPanelParam } from './JumpPanelParam';
import { ToolKit } from './ToolKit';
import type { UITypeInfo } from './UITypeInfo';

const STANDARD_ORDER = 102004;
const LAST = 1000;

/** Screens that open by themselves, one after the other, when nothing else goes on in front of the main screen. */
export class JumpPanelMgr extends EventDispatcher {
  static get ins() {
    return single(JumpPanelMgr);
  }

  /** At most one for each screen. */
  readonly queue: JumpPanelParam[] = [];
  /** Screen ids in the order of the config. */
  readonly sortArrStandard: readonly number[] = ConfigValueHelper.getArray(STANDARD_ORDER);
  /** What opens first; screens that are not named here follow in the order of their arrival. */
  sortArr: Pick<UITypeInfo, 'uiId'>[] = this.sortArrStandard.map((uiId) => ({ uiId }));
  /** Nothing opens before the feature screens say that they are ready. */
  isOpenJumpLoaded = false;

  setOpenJumpQueueLoaded(isLoaded: boolean) {
    this.isOpenJumpLoaded = isLoaded;
  }

  AddToQueue(ui: UITypeInfo, param: unknown = null) {
    if (!this.CheckCanAdd(ui)) return;
    this.queue.push(Object.assign(new JumpPanelParam(), { ui, param, time: ToolKit.getServerTime() }));
    this.Raise();
  }
  CheckCanAdd({ uiId }: UITypeInfo): boolean {
    return this.queue.every(({ ui }) => ui?.uiId !== uiId);
  }
  deleteOne({ uiId }: UITypeInfo) {
    const index = this.queue.findIndex(({ ui }) => ui?.uiId === uiId);
    if (index >= 0) this.queue.splice(index, 1);
  }

  /** Opens the next screen if the player is free for it. */
  Raise() {
    if (this.queue.length > 0 && !isBusy() && this.isOpenJumpLoaded && isMainScreenFree()) this.TryOpen();
  }
  TryOpen() {
    this.queue.sort((a, b) => this.getSortIndex(a) - this.getSortIndex(b));
    const next = this.queue.shift();
    next?.ui?.openFun?.call(next.ui.caller, next.param);
  }
  getSortIndex({ ui }: JumpPanelParam): number {
    const index = this.sortArr.findIndex(({ uiId }) => uiId === ui?.uiId);
    return index < 0 ? LAST : index;
  }
}

function isBusy(): boolean {
  return Boolean(Game.gameCaller?.isLoginLoading || ModuleUtil.isLoading || FrameworkGlobal.popmanager.getTopBox());
}

function isMainScreenFree(): boolean {
  if (ChatControl.ins.isOpenChat || BaseBox.hasLoading()) return false;
  const { mainTopBox } = MainTopControl.ins;
  return Boolean(mainTopBox?.isOpen && mainTopBox.visible) && !BottomMenuControl.ins.isOpen;
}
