import { ComicResourceCfgObj } from 'ResourceSystem/data/ComicResourceCfgObj';
import { UIManager } from 'com/f1/ui/UIManager';
import { UserObj } from 'com/game/model/UserObj';
import { Ease, Handler, LocalStorage, type Point, single, Tween, timer } from 'engine';

const SWING = [22.5, -22.5, 0];
const SWING_STEP_TIME = 200;
const SWING_INTERVAL = 1000;

/** What the tip panel shows, and the place on the stage that it points at. */
interface PopTips {
  globalPoint: Point;
  name: string;
  content: string;
}

/** Opens the small screens that many features share. */
export class CommonControl {
  static get ins() {
    return single(CommonControl);
  }

  /** All reward icons swing by this one angle. */
  private swing: { rotation: number } | null = null;

  OpenCommonBuyTwoPanel(a: unknown, b: unknown, c: unknown, d: unknown, e: unknown = '') {
    UIManager.ins.openModuleByName('sub.common.view.CommonBuyTwoPanel', 'setData', a, b, c, d, e);
  }
  OpenComBossAttributePlane(a: unknown, b: unknown) {
    UIManager.ins.openModuleByName('sub.endlesstower.view.ComBossAttributePanel', 'setData', a, b);
  }

  openCommonPopTipsPanel(globalPoint: Point, name: string, content: string) {
    this.openCommonPopTipsPanelByParams({ globalPoint, name, content });
  }
  openCommonPopTipsPanelByParams(params: PopTips) {
    UIManager.ins.openModuleByName('sub.common.view.CommonPopTipsPanel', '', params);
  }

  /** Degrees; a swing begins every second. */
  getRewardRotation(): number {
    if (!this.swing) {
      this.swing = { rotation: 0 };
      this.swingOnce();
      timer.loop(SWING_INTERVAL, this, this.swingOnce);
    }
    return this.swing.rotation;
  }

  getComicLocalSaveKey(functionId: number): string {
    return `comicLocalSaveKey_${UserObj.ins.playerInfo?.personId ?? 0}_${functionId}`;
  }
  /** Whether the player has yet to see the function's comic; it opens then, unless told not to. */
  checkIsNeedShowComic(functionId: number, isOpened = true): boolean {
    if (!ComicResourceCfgObj.ins.hasComic(functionId)) return false;
    const isUnseen = !LocalStorage.getItemBoolean(this.getComicLocalSaveKey(functionId));
    if (isUnseen && isOpened) UIManager.ins.openModuleByName('sub.comic.view.ComicMainPanel', '', functionId);
    return isUnseen;
  }
  /** The player has seen the comic of a function. */
  saveComic(functionId: number) {
    LocalStorage.setItemBoolean(this.getComicLocalSaveKey(functionId), true);
  }

  private swingOnce(step = 0) {
    if (step === SWING.length) return;
    const next = Handler.create(this, this.swingOnce, [step + 1]);
    Tween.to(this.swing, { rotation: SWING[step] }, SWING_STEP_TIME, Ease.sineOut, next);
  }
}
