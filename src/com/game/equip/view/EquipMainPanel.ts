import { BadgeEnum } from 'com/badge/BadgeEnum';
import { EquipType } from 'com/game/equip/EquipType';
import { EquipUtil } from 'com/game/equip/EquipUtil';
import { ringEffect } from 'com/game/equip/equipLook';
import { equipFunctions } from 'com/game/equip/model/EquipmentObj';
import { EffectByItemManager } from 'com/game/f1/effect/EffectByItemManager';
import { GoldenHammerModel } from 'com/game/goldenHammer/model/GoldenHammerModel';
import { GuardModel } from 'com/game/guard/model/GuardModel';
import { GuideModel } from 'com/game/guide/model/GuideModel';
import type { PlayerInfo } from 'com/game/info/PlayerInfo';
import { GameMenuType } from 'com/game/mainview/gamemenu/GameMenuType';
import { MiracleManualControl } from 'com/game/miracleManual/control/MiracleManualControl';
import { MiracleManualModel } from 'com/game/miracleManual/model/MiracleManualModel';
import { UserObj } from 'com/game/model/UserObj';
import { SoulLoopIntimacyModel } from 'com/game/soulLoopIntimacy/SoulLoopIntimacyModel';
import { EquipMainPanelUI } from 'com/ui/equip/EquipMainPanelUI';
import { Binder } from 'com/utils/Binder';
import { BinderVo } from 'com/utils/BinderVo';
import { ToolKit } from 'com/utils/ToolKit';
import { playSimpleVmc } from 'com/utils/zkutil/motion';
import type { Equipment } from 'com/zkProtocol/item';
import { ClassUtils, Handler, Tween, timer } from 'engine';
import type { EquipSlotView } from './EquipSlotView';
import { ExperienceBall } from './ExperienceBall';
import { SpecialColumn } from './SpecialColumn';

// The layout finds these by their names.
import './specialSlots';

/** The order in which the slots are set up, and in which screens find them. */
// biome-ignore format: a list
const slotOrder = [
  'leftWeapon', 'rightWeapon', 'leftRing', 'rightRing', 'clothes', 'hat', 'necklace', 'glove', 'pants', 'shoes',
  'guard', 'wing', 'horse', 'hideWeapon', 'fightArmor', 'wait3', 'rune', 'eliteMonster', 'belt', 'pendant',
] as const;

const levelKey = 'exppool';
const guides = { rebirth: 7, wing: 12, guard: 13, eliteMonster: 51, rune: 53 };
const rebirthBadge = { x: 95, y: 5 };
const starPlace = { x: -40, y: -34 };
const flight = { from: { x: 359, y: -126 }, time: 600 };
/** From the middle of a slot to the flying piece on it. */
const landing = { x: 29, y: 58 };
/** Of the flying icon, whose foot is its origin. */
const iconMiddle = -29;

/** What the player wears and what else makes him strong, around his level. It stays open as long as the game runs. */
export class EquipMainPanel extends EquipMainPanelUI {
  declare private equipType2SlotView: Map<number, EquipSlotView>;
  /** The slots of other features, wings and guards among them. */
  declare specialEquipSlotArr: EquipSlotView[];
  declare private ball: ExperienceBall;
  declare private column: SpecialColumn;

  protected override $initFields() {
    super.$initFields();
    this.equipType2SlotView = new Map();
    this.specialEquipSlotArr = [];
  }
  protected override initialize() {
    super.initialize();
    this.isNeedMask = false;
    this.maskHideRole = false;
    this.layerKind = 100;
    this.startScale = 1;
    this.isBlur = false;
  }

  override onFirstLoad() {
    this.y = 0;
    this.bindLevel();
    this.guard.starCtn = this.guard.addChild(this.starCtn).pos(starPlace.x, starPlace.y);
    for (const slot of slotOrder) this.initSlotView(Number(this[slot].name), this[slot]);
    this.column = new SpecialColumn(this, this.specialEquipSlotArr);
    GuideModel.ins.addCtor(guides.rebirth, this.miracleManualBtn, true);
    this.miracleManualBtn.on('click', MiracleManualControl.ins, MiracleManualControl.ins.OpenMiracleManualMainPanel);
    this.addBadge(BadgeEnum.MIRACLE_OUTBTN, this.miracleManualBtn, rebirthBadge.x, rebirthBadge.y);
    this.ball = new ExperienceBall(this);
    this.info = UserObj.ins.playerInfo;
  }
  override onOpen() {
    for (const view of this.equipType2SlotView.values()) view.addLis();
    this.refreshSlot();
    GameMenuType.ins.on('OPEN_FUN_BUTTON_CHANGED', this, this.onFunctionChange);
    GuardModel.ins.on('UPDATE_GUARDBAGUPDATE', this, this.refreshSlot);
    MiracleManualModel.ins.on('DoRefreshZhuangSheng', this.ball, this.ball.updateLevel);
    GoldenHammerModel.ins.on('ON_GOLDEN_HAMMER_INFO_CHANGE', this.ball, this.ball.onGoldenHammer);
    for (const name of ['wing', 'guard', 'eliteMonster', 'rune'] as const) {
      GuideModel.ins.addCtor(guides[name], this[name].lockImg, true);
    }
    this.ball.open();
    this.ball.updateExtraExp();
    this.column.open();
  }
  override onClose() {
    for (const view of this.equipType2SlotView.values()) view.clear();
    GameMenuType.ins.off('OPEN_FUN_BUTTON_CHANGED', this, this.onFunctionChange);
    GuardModel.ins.off('UPDATE_GUARDBAGUPDATE', this, this.refreshSlot);
    MiracleManualModel.ins.off('DoRefreshZhuangSheng', this.ball, this.ball.updateLevel);
    GoldenHammerModel.ins.off('ON_GOLDEN_HAMMER_INFO_CHANGE', this.ball, this.ball.onGoldenHammer);
    this.ball.close();
    this.column.close();
  }

  override destroy(destroyChildren = true) {
    Binder.remove(levelKey);
    super.destroy(destroyChildren);
  }

  initSlotView(slot: number, view: EquipSlotView) {
    this.equipType2SlotView.set(slot, view);
    view.init(slot);
    if (EquipUtil.isSpecialEquip(slot)) this.specialEquipSlotArr.push(view);
  }
  refreshSlot() {
    for (const view of this.equipType2SlotView.values()) view.refresh();
  }

  /** Whose level and experience show. */
  get info(): PlayerInfo | null {
    return this.ball.info;
  }
  set info(info: PlayerInfo | null) {
    this.ball.info = info;
  }
  changeExpHandler() {
    this.ball.changeExpHandler();
  }
  updateNumWithAnim() {
    this.ball.updateNumWithAnim();
  }

  /** Lets a new piece fly from the desk into its slot, which shows it when it lands. */
  showMove({ itemModelId }: Equipment) {
    const slot = EquipType.itemId2EquipType(itemModelId);
    const target = this.equipType2SlotView.get(slot);
    if (!target) return;
    const { showEquipmentBox: piece, showEquipmentIcon, showEquipmentSoulLoop } = this;
    Tween.clearAll(piece);
    piece.pos(flight.from.x, flight.from.y);
    piece.visible = true;
    const end = { x: target.x + landing.x, y: target.y + landing.y };
    Tween.to(piece, end, flight.time, null, Handler.create(this, this.endMove));
    showEquipmentIcon.skin = EquipUtil.getEquipIconUrl(itemModelId);
    const level = SoulLoopIntimacyModel.ins.getLvByType(slot);
    const soulLoop = level > 0 ? SoulLoopIntimacyModel.ins.getEffUrlByIndex(slot, level) : null;
    playSimpleVmc(showEquipmentSoulLoop, soulLoop, 0, 0, 1, true);
    playSimpleVmc(piece, ringEffect(ToolKit.getQualityByItemId(itemModelId)), 0, iconMiddle, 1, true);
  }
  private endMove() {
    playSimpleVmc(this.showEquipmentBox, null);
    this.showEquipmentBox.visible = false;
  }

  /** The liquid moves all the time, so the level lies above the parts of the screen that are drawn only once. */
  private bindLevel() {
    const binding = Object.assign(new BinderVo(), {
      target: this.levelBox,
      parent: this,
      offsetX: 122,
      offsetY: 626,
      needVisible: false,
      addtoParent: EffectByItemManager.getLayer(1, 'effLayer'),
    });
    Binder.regist(levelKey, binding);
  }
  private onFunctionChange(functionId: number, isNow: boolean) {
    if (functionId !== equipFunctions.enhance && functionId !== equipFunctions.extraLevel) return;
    if (isNow) this.refreshSlot();
    else timer.callLater(this, this.refreshSlot);
  }
}
ClassUtils.register('com.game.equip.view.EquipMainPanel', EquipMainPanel);
