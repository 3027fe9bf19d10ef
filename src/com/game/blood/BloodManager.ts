/*
 * Listens for health changes of the players listed when it is built, waits a frame, and then
 * compares the last player's health with the limit to show or hide a pulsing picture. The picture
 * is made at the first warning and kept for later ones; whether it has a parent tells whether it
 * is showing.
 */
import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { UIClearManager } from 'com/f1/ui/UIClearManager';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { UserObj } from 'com/game/model/UserObj';
import { ZkUtil } from 'com/utils/ZkUtil';
import { Image, single, Tween, timer } from 'engine';

const PICTURE = 'res/unpack/maintopx_red_hp.png';
const LIMIT = 10294;
const MAXIMUM_HEALTH = '30';
const PULSE_TIME = 500;
const ENDLESS = -1;

/** Warns of low health with a red frame around the screen, from its first use on. */
export class BloodManager {
  static get ins() {
    return single(BloodManager);
  }

  /** Percent of the maximum health. */
  private readonly limit = ConfigCfgObj.ins.getContenIntById(LIMIT);
  private warning: Image | null = null;

  constructor() {
    UIClearManager.ins.useImg(PICTURE, this);
    for (const player of UserObj.ins.getPlayerList()) player.on('update_hp', this, this.checkLater);
  }

  /** A fight changes the health many times in a frame. */
  private checkLater() {
    timer.frameOnce(1, this, this.check);
  }
  private check() {
    const player = UserObj.ins.getLastPlayer();
    const maximum = player?.getFinalAttriute(MAXIMUM_HEALTH) ?? 0;
    // The limit itself counts as low: 60 of 200 is 30 percent. A maximum of 0 divides to Infinity
    // or NaN, which both fail the comparison, so no frame appears then.
    if (player && (100 * player.HP) / maximum <= this.limit) this.warn();
    else this.end();
  }

  private warn() {
    this.warning ??= makeWarning();
    const { warning } = this;
    // A frame that already shows is left alone, or each health change would start another tween on
    // it. The size is therefore taken anew only when it appears.
    if (warning.parent) return;
    warning.setSize(FrameworkGlobal.viewWidth, FrameworkGlobal.viewHeight);
    LayerManager.ins.tipsLayer.addChild(warning);
    ZkUtil.playTween(warning, { alpha: 1 }, { alpha: 0 }, PULSE_TIME, ENDLESS);
  }
  private end() {
    if (!this.warning?.parent) return;
    // The pulse has no end of its own, so it is stopped before the picture leaves the layer.
    Tween.clearAll(this.warning);
    this.warning.removeSelf();
  }
}

function makeWarning(): Image {
  const warning = new Image(PICTURE);
  warning.sizeGrid = '59,59,59,59';
  // The picture covers the whole view and would otherwise take the clicks meant for what lies
  // below.
  warning.mouseEnabled = false;
  return warning;
}
