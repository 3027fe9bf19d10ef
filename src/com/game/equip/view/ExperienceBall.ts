/*
 * Draws a player's experience as a ball of water, with the level and the numbers that belong to
 * it. Setting info moves the listeners to that player and redraws at once; open builds the water
 * and its lights, and close takes them away. The experience drawn last is kept, and the gain of a
 * sale is measured from it. While MainTopControl waits for the sale's animation, redraws are
 * skipped, so that this starting value survives until updateNumWithAnim has used it.
 */
import { WaterBall } from 'com/common/component/WaterBall';
import { AttributeType } from 'com/game/attribute/AttributeType';
import { toNumber } from 'com/game/attribute/amounts';
import { playLasting } from 'com/game/equip/equipLook';
import { experienceGain, experienceOfLevel, gainText } from 'com/game/equip/saleGain';
import type { PlayerInfo } from 'com/game/info/PlayerInfo';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { PlayerLvItem } from 'com/game/player/view/PlayerLvItem';
import { ResourceNames } from 'com/game/staticdata/ResourceNames';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import type { EquipMainPanelUI } from 'com/ui/equip/EquipMainPanelUI';
import { ZkUtil } from 'com/utils/ZkUtil';
import { Box, Tween } from 'engine';

const extraExperience = 428;
const extraText = 1004504;
const size = 114;
const waveHeight = 9;
/** The gain rises, rests and vanishes. */
const gainMotion = { from: 41, to: 31, rise: 300, rest: 500 };
const changes = ['update_lv', 'update_breaklevel', 'update_exp'];

/** Level and experience of a player, in a ball that fills up. */
export class ExperienceBall {
  /** The experience that it shows. */
  private lastExp = 0;
  private _info: PlayerInfo | null = null;
  private water: WaterBall | null = null;
  private playerLvItem: PlayerLvItem | null = null;
  private readonly lights = [new Box(), new Box()];

  constructor(private readonly view: EquipMainPanelUI) {}

  get info(): PlayerInfo | null {
    return this._info;
  }
  /**
   * Each off comes before its on, so giving the same player again leaves one listener an event.
   * With null the listeners go, but the last figures stay, since changeExpHandler returns early.
   */
  set info(info: PlayerInfo | null) {
    for (const type of changes) {
      this._info?.off(type, this, this.changeExpHandler);
      info?.on(type, this, this.changeExpHandler);
    }
    // The server may tell the new rate after the hammer that raised it.
    this._info?.off('update_attribute', this, this.updateExtraExp);
    info?.on('update_attribute', this, this.updateExtraExp);
    this._info = info;
    this.changeExpHandler();
  }

  /** Waves and lights go with each closing. */
  open() {
    // The water marks the ball as open; a second open would lay another one over it. The two light
    // boxes outlive a closing and are added after the new water, to lie above it.
    if (this.water) return;
    const { boxWaterBall } = this.view;
    const [glow, sparks] = this.lights;
    this.water = boxWaterBall.addChild(makeWater());
    boxWaterBall.addChild(glow);
    boxWaterBall.addChild(sparks);
    playLasting(glow, ResourceNames.getEffectUrl('main_exp'), 55, 60, 1.5);
    playLasting(sparks, ResourceNames.getEffectUrl('exp_light_01'), 58, 55);
    this.changeExpHandler();
  }
  close() {
    for (const light of this.lights) playLasting(light, null);
    this.water?.destroy();
    this.water = null;
  }

  /** While the experience of a sale is on its way, nothing moves. */
  changeExpHandler() {
    const { info, view, water } = this;
    // Returning before lastExp is set matters: with 40 drawn and 50 arrived, the gain can still be
    // counted from 40.
    if (!info || MainTopControl.ins.isWaitAnim) return;
    this.lastExp = toNumber(info.exp);
    const need = experienceOfLevel(info.level);
    view.progressTxt.text = `${this.lastExp}/${need}`;
    // 40 of 100 gives 0.4. A level that needs nothing gives 0 instead of a division by zero, and
    // the water is hidden.
    const share = need > 0 ? this.lastExp / need : 0;
    if (water) {
      water.visible = share > 0;
      if (share > 0) water.per = share;
    }
    this.updateLevel();
  }
  updateLevel() {
    if (!this.playerLvItem) {
      this.playerLvItem = this.view.levelContainer.addChild(new PlayerLvItem());
      this.playerLvItem.centerX = 0;
    }
    this.playerLvItem.updateLv();
  }

  /** Shows what the last sale brought. */
  updateNumWithAnim() {
    const { info } = this;
    if (!info) return;
    // Must run before changeExpHandler below, which moves lastExp to the present value. The list
    // of sold pieces is cleared only after showGain has read it.
    const gain = experienceGain(this.lastExp, toNumber(info.exp), info.level);
    if (gain > 0) this.showGain(gain);
    // At the highest level sales bring none.
    TreasureBoxControl.ins.lastSellEquipmentArr = null;
    this.changeExpHandler();
  }
  private showGain(gain: number) {
    const { txtChangeExp } = this.view;
    const text = gainText(gain, TreasureBoxControl.ins.lastSellEquipmentArr, this.extraRate);
    // The delayed fade of an earlier gain would otherwise hide the new text too soon.
    Tween.clearAll(txtChangeExp);
    Object.assign(txtChangeExp, { text, y: gainMotion.from, alpha: 1 });
    Tween.to(txtChangeExp, { y: gainMotion.to }, gainMotion.rise);
    // The fade waits 300 + 500 = 800 ms from the start and then takes 1 ms, so the text vanishes
    // at once.
    Tween.to(txtChangeExp, { alpha: 0 }, 1, null, null, gainMotion.rise + gainMotion.rest);
  }

  /** What the player's rate adds to all experience. */
  updateExtraExp() {
    const { extraRate } = this;
    const shown = AttributeType.translateToDisplayValueByAttrNumKey(extraExperience, extraRate);
    this.view.txtExtraExpTips.text = extraRate > 0 ? ZkUtil.getMsgI18(extraText, [shown]) : '';
  }
  onGoldenHammer() {
    this.updateExtraExp();
    if (this.extraRate !== 0) this.changeExpHandler();
  }
  private get extraRate(): number {
    return this.info?.getAttriute(extraExperience) ?? 0;
  }
}

function makeWater(): WaterBall {
  const water = new WaterBall();
  Object.assign(water, { ballSize: size, fixOffX: 2, interval: [0.08, 0.98], per: 0 });
  water.waterSkin = 'skins/waterBg1.png';
  water.setFrontSkin('skins/waterFront1.png', waveHeight);
  water.setBackSkin('skins/waterBack1.png', waveHeight);
  return water;
}
