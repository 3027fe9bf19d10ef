/*
 * Draws one side of the compare view: the found piece with its buttons, or the worn piece without
 * them. The owner hands both pieces to `updateEquipment`, which stores them, works out which side
 * this is and redraws part after part from those fields. One instance serves piece after piece, so
 * a redraw has to undo what the last one left. Taps on equip and sell go out as events of
 * `MainTopControl`, and the requests are not made here. `removeEvent` ends the listening to the
 * settings.
 */
import { SkillCfgObj } from 'ResourceSystem/data/SkillCfgObj';
import { SoulloopSkillCfgObj } from 'ResourceSystem/data/SoulloopSkillCfgObj';
import { long } from 'com/common/connect/utils/long';
import { AttributeType } from 'com/game/attribute/AttributeType';
import { AttrShowCfgObj } from 'com/game/attribute/model/AttrShowCfgObj';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { EquipControl } from 'com/game/equip/control/EquipControl';
import { EquipType } from 'com/game/equip/EquipType';
import { EquipUtil } from 'com/game/equip/EquipUtil';
import { namePlate } from 'com/game/equip/equipLook';
import { EquipmentResourceCfgObj } from 'com/game/equip/model/EquipmentResourceCfgObj';
import { GuideControl1 } from 'com/game/guide/control/GuideControl1';
import { GuideModel } from 'com/game/guide/model/GuideModel';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { ConvertResourceCfgObj } from 'com/game/miracleManual/model/ConvertResourceCfgObj';
import { UserObj } from 'com/game/model/UserObj';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { SettingControl } from 'com/game/setting/control/SettingControl';
import { SkillModel } from 'com/game/skill/model/SkillModel';
import { SoulLoopIntimacyModel } from 'com/game/soulLoopIntimacy/SoulLoopIntimacyModel';
import { TipControl } from 'com/game/tip/TipControl';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import { Lan } from 'com/lan/Lan';
import { TreasureBoxEquipTipViewUI } from 'com/ui/compareViews';
import { inBrackets } from 'com/utils/brackets';
import { ColorUtil } from 'com/utils/ColorUtil';
import { HtmlTextUtil } from 'com/utils/HtmlTextUtil';
import { ZkUtil } from 'com/utils/ZkUtil';
import type { Equipment } from 'com/zkProtocol/item';
import { ClassUtils, Ease, guard, Point, type Sprite, Tween } from 'engine';

/** The side of the found piece, and that of the worn one. */
const forms = {
  found: { height: 326, background: 'skins_comparebg1', line: 'skins_cline2', attr: 23, item: 48 },
  worn: { height: 286, background: 'skins_comparebg2', line: 'skins_cline1', attr: 68, item: 80 },
};
const equipPlaces = { besideSell: 259, alone: 154 };
const words = { equip: 'skins/skins_word_zb.png', replace: 'skins/skins_word_th.png' };
const nameLook = { stroke: 2, fontSize: 22 };
/** Colours of the score: numbers of `ColorUtil`. */
const [loss, gain] = [1, 2];

const guideControls = { equip: 101, sell: 102, score: 103 };
const [levelText, skillLevelText, unlockText] = [13589, 13649, 13823];
const plainLevel = { color: '#ffffff', strokeColor: '#5c5c5c' };
const lockedColor = '#677c93';
const skillTipPlace = new Point(90, 30);
/** From the level to the arrow behind it. */
const arrowGap = 5;
/** A new piece jumps into view. */
const jump = { scale: 1.5, time: 260 };

/** One of the two pieces of the compare view. */
export class TreasureBoxEquipTipView extends TreasureBoxEquipTipViewUI {
  /**
   * Null until the first `updateEquipment`; the drawing methods count on it being set.
   */
  declare equipment: Equipment | null;
  /** The worn piece; on its own side the piece itself. */
  declare playerEquipment: Equipment | null;
  /**
   * A piece is worn in the slot. This holds on the worn side too, where the piece comes as its own
   * counterpart.
   */
  declare isCompare: boolean;
  /** This is the side of the found piece. */
  declare isNew: boolean;

  /**
   * `declare` emits no fields, so the first values are set here. Plain fields could be reset after
   * the base constructor has run.
   */
  protected override $initFields() {
    super.$initFields();
    this.equipment = null;
    this.playerEquipment = null;
    this.isCompare = false;
    this.isNew = false;
  }

  protected override initialize() {
    super.initialize();
    // Equip and sell are not bound here, because `$updateButtons` does that for the found side at
    // each redraw.
    this.btnDissolve.on('click', this, this.onDelegateToggle);
    this.boxSoulloopSkill.on('click', this, this.OnSoulloopSkill);
  }

  updateEquipment(piece: Equipment, worn: Equipment | null) {
    // Has to be asked before the field is overwritten. It keeps a mere redraw of the same piece
    // from jumping again.
    const isOther = !piece.objectId.equal(this.equipment?.objectId);
    this.equipment = piece;
    this.playerEquipment = worn;
    // Compares the objects, not their ids: for the worn side the owner passes the same object
    // twice.
    this.isNew = piece !== worn;
    this.isCompare = worn !== null;
    SettingControl.ins.on('UPDATE_DEZAR_INFO', this, this.updateInfo);
    this.$updateForm();
    // Comes before the score, whose guide looks at whether the sell button is visible.
    this.$updateButtons();
    // A row that is missing in the tables costs its own part only: the player can choose all the same.
    for (const part of [
      this.updateScore,
      this.updateInfo,
      this.$updateItem,
      this.$updateAttributes,
      this.$updateSkill,
    ]) {
      // Taken out of the list, a method has lost its object, so `call` gives it back.
      guard(() => part.call(this));
    }
    if (this.isNew && isOther) for (const part of [this.equipIcon, this.txtBattleScore1]) jumpIn(part);
  }
  /**
   * The event comes from a shared object, so without this a side that is no longer shown would go
   * on being redrawn.
   */
  removeEvent() {
    SettingControl.ins.off('UPDATE_DEZAR_INFO', this, this.updateInfo);
  }

  onEquip() {
    MainTopControl.ins.event('ON_CLICK_EQUIP');
  }
  onSell() {
    MainTopControl.ins.event('ON_CLICK_SELL');
  }
  onDelegateToggle() {
    // The setter writes to the device at once, and the tick is then drawn from what was stored.
    TreasureBoxControl.ins.isAutoDissolve = !TreasureBoxControl.ins.isAutoDissolve;
    this.$updateTick();
  }

  /** Explains the skill that the slot's ring has. */
  OnSoulloopSkill() {
    const level = this.equipment?.skillData?.skillLevel;
    if (level === undefined) return;
    // Without a row the level needed is 0, so the skill counts as unlocked.
    const { unlockLevel = 0 } = SoulloopSkillCfgObj.ins.GetCfg(this.$slot) ?? {};
    const isUnlocked = UserObj.ins.playerInfo.level >= unlockLevel;
    const description = SkillModel.ins.GetSkilDesc(this.skillId, level);
    TipControl.ins.ShowCommonTip(
      this.boxSoulloopSkill.toGlobal(skillTipPlace),
      SkillCfgObj.ins.GetSkillName(this.skillId),
      Lan.getLan(skillLevelText, [level]),
      isUnlocked ? HtmlTextUtil.font(description, '#ffffff', 20) : HtmlTextUtil.font(description, lockedColor, 10),
      isUnlocked ? '' : unlockHint(unlockLevel),
    );
  }

  private get $slot(): number {
    return EquipType.itemId2EquipType(this.equipment?.itemModelId ?? 0);
  }
  private get quality(): number {
    return BagCfgObj.ins.getItemById(this.equipment?.itemModelId ?? 0)?.quality ?? 0;
  }
  /**
   * The skill follows from the slot and the player's `dezarId`, not from the piece; the piece
   * brings only its level.
   */
  private get skillId(): number {
    return SoulloopSkillCfgObj.ins.GetSkill(this.$slot, PlayerModel.ins.dezarId);
  }

  private $updateForm() {
    const { isNew, isCompare } = this;
    const form = isNew ? forms.found : forms.worn;
    // What reaches further would take the taps on the score of the new piece below.
    this.height = this.imgBg.height = form.height;
    this.imgBg.skin = `skins/${form.background}.png`;
    this.line.skin = `skins/${form.line}.png`;
    this.attr.y = form.attr;
    this.itemBox.y = form.item;
    this.boxOp.visible = isNew;
    this.boxNew.visible = isNew;
    this.boxCurr.visible = !isNew;
    // The switch is about selling the piece that is taken off, so it has no meaning while the slot
    // is empty.
    this.btnDissolve.visible = isNew && isCompare;
    this.$updateTick();
  }
  private $updateTick() {
    this.dissolveBoxTick.index = TreasureBoxControl.ins.isAutoDissolve ? 1 : 0;
  }

  private $updateButtons() {
    const { btnSell, btnEquip, imgEquipLabel, isCompare } = this;
    // Taken off before they are put on again, so that redraws do not pile up listeners and the
    // worn side has none.
    btnSell.off('click', this, this.onSell);
    btnEquip.off('click', this, this.onEquip);
    if (!this.isNew) return;
    btnSell.on('click', this, this.onSell);
    btnEquip.on('click', this, this.onEquip);
    // With an empty slot a wearable piece can only be put on, and the equip button moves to the
    // place for a lone button.
    btnSell.visible = isCompare || this.$isUnwearable;
    btnEquip.x = btnSell.visible ? equipPlaces.besideSell : equipPlaces.alone;
    imgEquipLabel.skin = isCompare ? words.replace : words.equip;
  }
  /** A piece for an empty slot that cannot be put on would block the box for ever. */
  private get $isUnwearable(): boolean {
    // Either the item belongs to no slot, or the server has already refused this very piece.
    return !this.$slot || this.equipment!.objectId.equal(TreasureBoxControl.ins.refusedObjId);
  }

  private updateScore() {
    const { txtBattleScore1, txtBattleScore, equipment } = this;
    // Rounds to the nearest whole number, halves upwards: 12.5 gives 13, -1.5 gives -1 and -0.4
    // gives 0. A change that rounds to 0 counts as none, for the text as well as for the guide.
    // The worn side has no change to show.
    const change = this.isNew ? Math.floor(EquipControl.ins.getChangeBattleScore(equipment!) + 0.5) : 0;
    txtBattleScore1.visible = change !== 0;
    // The sign is put in front by hand and the amount formatted without it: -12 becomes "-" and
    // the text for 12.
    txtBattleScore.text = (change < 0 ? '-' : '+') + ZkUtil.formatNum(Math.abs(change));
    ColorUtil.setTextColorByType(txtBattleScore, change < 0 ? loss : gain, 1);
    this.updateGuide(change);
  }
  /** The tutorial points at what is right for the piece. */
  private updateGuide(change: number) {
    const { equip, sell, score } = guideControls;
    // Clears what the last piece registered. The worn side clears these ids too and adds none, so
    // the owner has to update it before the found side, or the guide would lose its targets.
    for (const id of [equip, sell, score]) GuideModel.ins.removeCtorById(id);
    if (!this.isNew) return;
    // A change of 0 registers both equip and sell, provided the sell button is visible.
    if (change >= 0) GuideModel.ins.addCtor(equip, this.btnEquip);
    if (change <= 0 && this.btnSell.visible) GuideModel.ins.addCtor(sell, this.btnSell);
    if (change !== 0) GuideModel.ins.addCtor(score, this.txtBattleScore1);
    if (change < 0) GuideControl1.ins._sellEquipGuide();
  }

  updateInfo() {
    const { txtEquipName, equipment, quality } = this;
    const names = EquipmentResourceCfgObj.ins.getDataByItemId(equipment!.itemModelId)?.name;
    // `dezarId` counts from 1 and the names from 0, so id 1 reads the first name. If there is
    // none, the prefix stands alone.
    txtEquipName.text = EquipUtil.getPreName(quality) + (names?.[PlayerModel.ins.dezarId - 1] ?? '');
    this.namePlate.skin = namePlate(quality);
    // Text colours stop at 9: quality 12 is coloured like 9, while the prefix and the plate still
    // get 12.
    const shown = Math.min(quality, 9);
    const color = ColorUtil.GetFontColorByQuality(shown);
    Object.assign(txtEquipName, { ...nameLook, color, strokeColor: ColorUtil.GetStrokeColorByQuality(shown) });
  }
  private $updateItem() {
    const { equipIcon, $slot } = this;
    this.txtTypeName.text = EquipUtil.getTypeName($slot);
    equipIcon.setDataByEquipment(this.equipment!);
    // The level is read by slot, so the found and the worn piece show the same one.
    equipIcon.setSoulLoop(SoulLoopIntimacyModel.ins.getLvByType($slot));
  }

  private $updateAttributes() {
    this.updateBaseAttrs(this.equipment!, this.playerEquipment, this.isNew && this.isCompare);
    this.updateExAttrs(this.equipment!);
  }
  /**
   * There is room for four attributes. Places left over are hidden, and a fifth attribute is not
   * shown.
   */
  updateBaseAttrs(piece: Equipment, worn: Equipment | null, isCompared: boolean) {
    const entries = sortedAttributes(piece.baseAttributeData?.attributes, 'sort');
    const others = worn?.baseAttributeData?.attributes;
    [this.attr0, this.attr1, this.attr2, this.attr3].forEach((view, index) => {
      const entry = entries[index];
      view.visible = entry !== undefined;
      if (!entry) return;
      const { id, value, row } = entry;
      const other = others?.get(id);
      // With nothing worn, each attribute gets the arrow up, as does one that the worn piece
      // lacks. Otherwise the found side compares: 120 against 100 points up, 100 against 120 down,
      // equal values show nothing. The worn side is not compared and gets 0.
      const mark = !worn || (isCompared && !other) ? 1 : isCompared ? long.compare(value, other) : 0;
      view.txtAttr.text = row?.str ?? `ERROR ${id}`;
      view.txtAttrValue.text = value.toString();
      view.imgUp.visible = mark > 0;
      view.imgDown.visible = mark < 0;
      view.newIcon.visible = false;
    });
  }
  updateExAttrs(piece: Equipment) {
    const attributes = piece.excellentData?.attributes;
    this.boxEx.visible = Boolean(attributes?.size);
    // Unlike the base attributes, those without a row are dropped, since the row decides how a
    // value is displayed. The `row!` below relies on this filter.
    const entries = sortedAttributes(attributes, 'runeSort').filter(({ row }) => row);
    const others = this.playerEquipment?.excellentData?.attributes;
    [this.exAttr0, this.exAttr1, this.exAttr2].forEach((view, index) => {
      const entry = entries[index];
      view.visible = entry !== undefined;
      if (!entry) return;
      const { id, value, row } = entry;
      const other = others?.get(id);
      const display = (amount: long) => AttributeType.translateToDisplayValue(row!.attr, amount);
      // An arrow between two equal texts would puzzle the player.
      const mark = this.isNew && other && display(value) !== display(other) ? long.compare(value, other) : 0;
      view.txtAttr.text = row!.str;
      view.txtAttrValue.text = display(value);
      view.imgUp.visible = mark > 0;
      view.imgDown.visible = mark < 0;
      // An attribute that the worn piece lacks is marked as new instead of getting an arrow, also
      // when nothing is worn.
      view.imgNew.visible = this.isNew && !other;
    });
  }

  private $updateSkill() {
    const { txtSkillLevel, imgArrowUp, imgSkill, skillId } = this;
    const icon = SkillCfgObj.ins.GetSkillCfgById(skillId)?.qSmallIco;
    imgSkill.skin = icon ? `art/res/skill/icon1/${icon}.png` : '';
    const level = this.equipment!.skillData?.skillLevel;
    const wornLevel = this.playerEquipment?.skillData?.skillLevel;
    // Both pieces need a skill level: 3 against 2 shows the arrow, 3 against none does not.
    const isHigher = this.isNew && level !== undefined && wornLevel !== undefined && level > wornLevel;
    txtSkillLevel.text = level === undefined ? '' : Lan.getLan(levelText, [level]);
    // The text object is used again for the next piece, so the plain look has to be put back when
    // the level is not higher.
    if (isHigher) ColorUtil.SetConditionColor(txtSkillLevel, true);
    else Object.assign(txtSkillLevel, plainLevel);
    imgArrowUp.visible = isHigher;
    // Measured after the text is set, because the arrow follows its width: a text at 40 that is 60
    // wide puts it at 105.
    imgArrowUp.x = txtSkillLevel.x + txtSkillLevel.textField.textWidth + arrowGap;
  }
}

function jumpIn(target: Sprite) {
  // Set outright, so each jump starts at full size even if the last one is still running.
  // `backOut` then shrinks the target a little below its normal size before it settles.
  target.scale(jump.scale, jump.scale);
  Tween.to(target, { scaleX: 1, scaleY: 1 }, jump.time, Ease.backOut, null, 0, true);
}

type SortColumn = 'sort' | 'runeSort';

/** Attributes without a row come last. */
function sortedAttributes(attributes: ReadonlyMap<number, long> | null | undefined, column: SortColumn) {
  const entries = Array.from(attributes ?? [], ([id, value]) => ({
    id,
    value,
    row: AttrShowCfgObj.ins.getCfgById(id),
  }));
  // The largest finite number, not Infinity: two attributes without a row then differ by 0 and
  // keep their order, whereas Infinity minus Infinity would be NaN.
  const orderOf = ({ row }: (typeof entries)[number]) => row?.[column] ?? Number.MAX_VALUE;
  return entries.sort((a, b) => orderOf(a) - orderOf(b));
}

/**
 * Names the level needed and its short title, the title in the colour of an unmet condition.
 */
function unlockHint(level: number): string {
  const stage = HtmlTextUtil.color(
    ConvertResourceCfgObj.ins.GetShortTitleByLevel(level),
    ColorUtil.GetConditionColor(false),
  );
  return inBrackets(Lan.getLan(unlockText, [level, stage]));
}

// The layout finds the class by this text, so it has to change together with the name used there.
// The compare view imports the module just to have this line run.
ClassUtils.register('com.game.treasureBox.view.TreasureBoxEquipTipView', TreasureBoxEquipTipView);
