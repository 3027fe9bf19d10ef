/*
 * Shows one martial soul as a standing figure on a pedestal, with two looping effects and a flash
 * that comes and goes. Entering starts listening for disguise changes and refreshes the cell; a
 * later change redraws only the figure and leaves the lightning running. The flash is driven by
 * two timer callbacks that schedule each other until recovery clears both, so every entry needs a
 * matching recovery.
 */
import { SpineCfgObj } from 'ResourceSystem/data/SpineCfgObj';
import { DisguiseControl } from 'com/game/disguise/DisguiseControl';
import type { VMCView } from 'com/game/f1/vmc/VMCView';
import { ResourceNames } from 'com/game/staticdata/ResourceNames';
import { ZkUtil } from 'com/utils/ZkUtil';
import { Box, Handler, Image, timer } from 'engine';
import { roleAnimations } from '../mainRole/MainRoleSpineType';
import { MainNpcCell } from './MainNpcCell';
import { npcTypes } from './npcTypes';
import { figureInSkin, soulFigure } from './soulFigure';

const { sleep } = roleAnimations;
/**
 * Shown and pause add up to one cycle: the flash comes back every 1700.
 */
const FLASH = { shown: 1200, pause: 500 };
/** Where the frames of each martial soul stand, from the middle of the pedestal's foot. */
const FRAMES: Readonly<Record<number, [x: number, y: number]>> = { 1: [65, -90], 2: [50, -80], 3: [10, -80] };
const OTHER_FRAMES = [0, -80];

/** The statue of a martial soul, with lightning around it. */
export class MainMiracleManualPlayerNpcCell extends MainNpcCell {
  declare private shield: Box;
  declare private glow: Box;
  declare private flash: Box;
  declare private bolt: VMCView | null;

  /**
   * The bolt is set here and its field only declared, because a field initializer would run after
   * the base constructor and wipe what that had built.
   */
  protected override $initFields() {
    super.$initFields();
    this.bolt = null;
  }

  protected override createChildren() {
    const pedestal = this.addChild(new Image('res/unpack/liantai.png'));
    Object.assign(pedestal, { anchorX: 0.5, anchorY: 1, x: 60, y: 250 });
    super.createChildren();
    this.shield = this.makePlace(0.5, 65, 100);
    this.glow = this.makePlace(0.8, 70, -70);
    this.flash = this.makePlace(0.5, 50, 40);
  }
  private makePlace(scale: number, x: number, y: number): Box {
    const place = this.addChild(new Box());
    place.pos(x, y).scale(scale, scale);
    return place;
  }

  override getNpcType(): number {
    return npcTypes.rebirthStatue;
  }
  override onEnter() {
    DisguiseControl.ins.on('UPDATE_INFO', this, this.showRole);
    super.onEnter();
  }
  override refresh() {
    this.takeScale();
    this.showRole();
    this.startLightning();
    this.$showName('');
  }
  override onRecover() {
    DisguiseControl.ins.off('UPDATE_INFO', this, this.showRole);
    super.onRecover();
    this.stopLightning();
  }

  private showRole() {
    const dezarId = Number(this.npcCfg.extraParams);
    const figure = soulFigure(dezarId);
    const role = this.makeRoleView();
    role.Clear();
    const hasFrames = Boolean(SpineCfgObj.ins.GetFramePathById(figure));
    // Soul 1 with frames lands at x 65 and y 250 - 90 = 160; a figure without frames stands at x 0
    // on the cell's bottom edge, y 250.
    const [x, y] = hasFrames ? (FRAMES[dezarId] ?? OTHER_FRAMES) : [0, 0];
    role.pos(x, this.height + y);
    const shown = hasFrames ? figure : figureInSkin(DisguiseControl.ins.model.currSkin, dezarId);
    role.LoadRes(
      shown,
      0,
      false,
      Handler.create(null, () => role.PlayAnimeByIndex(sleep, true)),
    );
  }

  private startLightning() {
    // Clearing first lets a refresh of a cell already on show restart the cycle with nothing left
    // over from the last one.
    this.stopLightning();
    const play = (place: Box, effect: string, repeat = true) =>
      ZkUtil.playSimpleVmc(place, ResourceNames.getEffectUrl(effect), 0, 0, 1, repeat, null, null, repeat);
    play(this.shield, 'eff_cover1');
    play(this.glow, 'eff_lightning02');
    // Played once instead of looping, since `strike` replays it each time the flash reappears.
    this.bolt = play(this.flash, 'eff_lightning031', false);
    this.strike();
  }
  private stopLightning() {
    timer.clear(this, this.strike);
    timer.clear(this, this.rest);
    for (const place of [this.shield, this.glow, this.flash]) ZkUtil.playSimpleVmc(place, null);
    this.bolt = null;
  }
  private strike() {
    this.flash.visible = true;
    this.bolt?.replay();
    timer.once(FLASH.shown, this, this.rest);
  }
  private rest() {
    this.flash.visible = false;
    timer.once(FLASH.pause, this, this.strike);
  }
}
