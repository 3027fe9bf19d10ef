/*
 * Draws the tips for one piece of equipment and its slot. Opening stores the parameters, decides
 * on the buttons, listens for changes of that slot and draws; each later change draws again. A
 * drawing first returns all texts and images to idle lists, then lays out the head, the attributes
 * in two columns and the lines from tipsContent, and at last sets the heights from what these
 * steps measured. The piece may be the player's own, another player's or a preview, which decides
 * where the levels are read from.
 */
import { ServerNoticeCfgObj } from 'ResourceSystem/data/ServerNoticeCfgObj';
import { SoulLoopAwakenLevelResourceCfgObj } from 'ResourceSystem/data/SoulLoopAwakenLevelResourceCfgObj';
import { Params } from 'app';
import { UIManager } from 'com/f1/ui/UIManager';
import { EquipControl } from 'com/game/equip/control/EquipControl';
import { EquipEvent } from 'com/game/equip/EquipEvent';
import { EquipUtil } from 'com/game/equip/EquipUtil';
import { namePlate } from 'com/game/equip/equipLook';
import { EquipModel } from 'com/game/equip/model/EquipModel';
import { type EquipmentObj, equipFunctions } from 'com/game/equip/model/EquipmentObj';
import { baseAttributes, excellentAttributes, partNameOf, type TipsLine, tipsLines } from 'com/game/equip/tipsContent';
import { otherPlayerInfoModel } from 'com/game/otherPlayerInfo/model/otherPlayerInfoModel';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { SoulLoopIntimacyModel } from 'com/game/soulLoopIntimacy/SoulLoopIntimacyModel';
import { SoulLoopIntimacyRed } from 'com/game/soulLoopIntimacy/SoulLoopIntimacyRed';
import { Lan } from 'com/lan/Lan';
import { EquipItemTipsPanelUI } from 'com/ui/equip/EquipItemTipsPanelUI';
import { ColorUtil, DARK_QUALITY } from 'com/utils/ColorUtil';
import { TipsHelper } from 'com/utils/TipsHelper';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { Equipment } from 'com/zkProtocol/item';
import { ClassUtils, type HTMLDivElement, type Image, type Node, Panel } from 'engine';

/** A level of the soul ring that is shown in place of the true one. */
export interface EquipTipsOptions {
  /**
   * Left out, it keeps the level that setData may have set before. Any level but -1 also hides
   * both buttons.
   */
  showSoulLoopLv?: number;
}

/**
 * Without a width the text gets the full textWidth; an edge colour brings a stroke of 2 with it.
 */
interface TextLook {
  color: string;
  size: number;
  width?: number;
  /** Colour of its edge, if it has one. */
  edge?: string;
}

/**
 * Read by position in onOpen, so the order matters to every caller.
 */
type OpenParam = [
  piece: EquipmentObj,
  isOwn: boolean,
  isSetting?: boolean,
  dezarId?: number,
  options?: EquipTipsOptions | null,
];

const soulLoopButton = 1000217;
const [awakened, noExcellent] = [141280279, 141280149];
/**
 * With a button visible the container moves left by 28 to make room.
 */
const places = { alone: 288, besideButtons: 260 };
const cellSize = 80;
/**
 * Content above this height scrolls in place of making the panel taller.
 */
const mostContentHeight = 605;
/** Left edges. */
const [lineX, textX, valueX, excellentX, excellentValueX] = [16, 22, 100, 200, 270];
/**
 * Four rows at 20, 50, 80 and 110 end at 140; the base height leaves 10 below them.
 */
const [firstRow, rowHeight, baseHeight] = [20, 30, 150];
const textWidth = 340;
/** Of an excellent attribute: its name, and how far below it the description begins. */
const [nameSize, nameHeight] = [18, 22];
/** Overseas, names and values of excellent attributes wrap. */
const foreignWidths = { name: 70, value: 100 };
const headerRoom = 33;
const [white, green, gold, soft] = ['#ffffff', '#5EF553', '#FFCE39', '#e3e0cf'];

/** Tells all about a piece of equipment and its slot. The player gets from his own to what raises the slot. */
export class EquipItemTipsPanel extends EquipItemTipsPanelUI {
  /**
   * Null until the first opening, and Update then does nothing.
   */
  declare equipmentObj: EquipmentObj | null;
  declare isLookSelf: boolean;
  declare isSetting: boolean;
  declare equipType: number;
  declare dezarType: number;
  /** A level of the soul ring to show; -1 for the true one. */
  declare showSoulLoopLv: number;
  declare private scrollPanel: Panel;
  /** What shows, and what waits for its next use. */
  declare private $shownTexts: HTMLDivElement[];
  declare private $idleTexts: HTMLDivElement[];
  declare private $shownImages: Image[];
  declare private $idleImages: Image[];

  /**
   * The fields are only declared above, so this is where they get their starting values.
   */
  protected override $initFields() {
    super.$initFields();
    this.equipmentObj = null;
    this.isLookSelf = true;
    this.isSetting = false;
    this.equipType = -1;
    this.dezarType = 0;
    this.showSoulLoopLv = -1;
    this.$shownTexts = [];
    this.$idleTexts = [];
    this.$shownImages = [];
    this.$idleImages = [];
  }
  protected override initialize() {
    super.initialize();
    this.layerKind = 700;
    this.isBlur = true;
    this.maskHideRole = false;
  }

  /**
   * The click handlers are attached here and not in onOpen; onClose leaves them on.
   */
  override onFirstLoad() {
    this.scrollPanel = this.container.addChild(new Panel());
    this.scrollPanel.scrollDir = 'vertical';
    this.scrollPanel.width = this.container.width;
    this.btnAwake.on('click', this, this.btnAwakeOnClick);
    this.btnSouLoop.on('click', this, this.btnSouLoopOnClick);
    this.btnSouLoop.label = ServerNoticeCfgObj.ins.getCfgById(soulLoopButton).value;
  }
  /** With the piece, whether it is the player's own, whether it is a preview, and for which martial soul. */
  override onOpen() {
    const [piece, isOwn, isSetting = false, dezarId, options] = this.openParam as OpenParam;
    Object.assign(this, { equipmentObj: piece, isLookSelf: isOwn, isSetting, equipType: piece.equipType });
    // The martial soul of whoever wears the piece; 0 if the other player's info is not there.
    const wearer = isOwn ? PlayerModel.ins.dezarId : (otherPlayerInfoModel.ins.PlayerInfo?.dezarType ?? 0);
    // The given soul counts only in a preview, and 0 or none falls back to the wearer's.
    this.dezarType = (isSetting && dezarId) || wearer;
    this.showSoulLoopLv = options?.showSoulLoopLv ?? this.showSoulLoopLv;
    this.$showButtons(piece);
    // The event depends on equipType, so that must be set before. onClose takes the listener off
    // by the same type.
    EquipControl.ins.on(EquipEvent.getEvent_ON_EQUIP_CHANGE(this.equipType), this, this.Update);
    this.Update();
  }
  override onClose() {
    this.recycleUI();
    EquipControl.ins.off(EquipEvent.getEvent_ON_EQUIP_CHANGE(this.equipType), this, this.Update);
    // Otherwise a level shown once would stay for the next opening.
    this.showSoulLoopLv = -1;
  }
  /** Counts from the next update on. */
  setData(options: { souLoopLv?: number } | null) {
    // 0 and a missing level are ignored and leave the earlier one in place.
    if (options?.souLoopLv) this.showSoulLoopLv = options.souLoopLv;
  }

  btnAwakeOnClick() {
    UIManager.ins.openModuleByName('sub.equip.view.EquipAwakePanel', '', this.equipType);
  }
  btnSouLoopOnClick() {
    UIManager.ins.openModuleByName('sub.soulLoopIntimacy.SoulLoopIntimacyView', '', [this.equipType]);
    this.close();
  }
  GetSoulSkillPartName(slot: number): string {
    return partNameOf(slot);
  }

  Update() {
    const piece = this.equipmentObj;
    if (!piece?.equipment) return;
    // Comes before any drawing: otherwise the texts of the last update would stay beneath the new
    // ones.
    this.recycleUI();
    // The head is laid out first because the scrolling content begins where it ends.
    const headHeight = this.$showHead(piece);
    this.$setHeights(headHeight, this.$showContent(piece.equipment));
    this.awakeRedPoint.visible = piece.isCanAwake;
    this.souLoopRed.visible = SoulLoopIntimacyRed.ins.hasRedByIndex(this.equipType);
  }
  /**
   * Takes all shown nodes off the panel and keeps them in the idle lists, from which TipsHelper
   * can serve the next drawing. The shown lists start anew, so no node is in both.
   */
  recycleUI() {
    for (const node of [...this.$shownTexts, ...this.$shownImages]) node.removeSelf();
    this.$idleTexts.push(...this.$shownTexts);
    this.$idleImages.push(...this.$shownImages);
    this.$shownTexts = [];
    this.$shownImages = [];
  }

  /**
   * A preview takes the highest level in the table, an own piece its own level, and another
   * player's piece the level from that player's info.
   */
  private get awakeLevel(): number {
    if (this.isSetting) return SoulLoopAwakenLevelResourceCfgObj.ins.getMaxCfg(this.equipType)?.awakenLevel ?? 0;
    return this.isLookSelf
      ? (this.equipmentObj?.awakeLevel ?? 0)
      : otherPlayerInfoModel.ins.getEquipAwakeLevel(this.equipType);
  }
  /**
   * The level set for showing goes first, then the one the piece brings along. A piece without
   * one, or with 0, gets 0 in a preview and otherwise the true level of the slot.
   */
  private get $soulLoopLevel(): number {
    if (this.showSoulLoopLv !== -1) return this.showSoulLoopLv;
    const given = this.equipmentObj?.showSouLoopLevel;
    if (given || this.isSetting) return given ?? 0;
    return this.isLookSelf
      ? SoulLoopIntimacyModel.ins.getLvByType(this.equipType)
      : otherPlayerInfoModel.ins.getSoulLoopLv(this.equipType);
  }

  private $showButtons(piece: EquipmentObj) {
    const { btnAwake, btnSouLoop, equipType } = this;
    const isOffered = this.isLookSelf && !this.isSetting && piece.isShowBtn && this.showSoulLoopLv === -1;
    const worn = EquipModel.ins.getEquipmentObj(equipType)?.equipment;
    // Compares ids, since the piece shown need not be the same object as the one worn. An empty
    // slot counts as not worn.
    const isWorn = worn?.objectId?.equal(piece.equipment?.objectId) ?? false;
    btnAwake.visible = isOffered && isWorn && UIOperUtil.checkOpen(equipFunctions.awaken);
    const hasSoulLoop = SoulLoopIntimacyModel.ins.getLvByType(equipType) > 0;
    // Unlike the awakening, this does not ask whether the piece is worn, only for a level above 0
    // or a red dot.
    btnSouLoop.visible = isOffered && (hasSoulLoop || SoulLoopIntimacyRed.ins.hasRedByIndex(equipType));
    this.container.x = btnAwake.visible || btnSouLoop.visible ? places.besideButtons : places.alone;
  }

  /** Gives the height of the head. */
  private $showHead(piece: EquipmentObj): number {
    const { container, equipItem, dezarType, $soulLoopLevel: soulLoopLevel, awakeLevel } = this;
    const height = Params.isHwPlat ? 79 : 69;
    equipItem.setDeZarType(dezarType);
    equipItem.setData(piece, 'normal', false);
    equipItem.setSoulLoop(soulLoopLevel);
    equipItem.setSize(cellSize).pos(23, 15);
    const name = piece.getName(dezarType) + (soulLoopLevel > 0 ? `+${soulLoopLevel}` : '');
    const color = ColorUtil.GetFontColorByQuality(piece.quality);
    const edge = ColorUtil.GetStrokeColorByQuality(piece.quality);
    // Added before the name, so that it lies behind it.
    if (piece.quality === DARK_QUALITY)
      this.$addImage(container, 104, 15, namePlate(piece.quality), { width: 261, height: 28 });
    this.$addText(container, 110, 20, name, { color, edge, size: 18, width: 255 });
    // Starts without width, as the name on it has yet to be measured. A name 80 wide makes it 126:
    // 21 to the left of the text and 25 to the right.
    const plate = this.$addImage(container, 99, height - 15, 'skins/skins_equipBg1.png', { width: 0, height: 26 }, 0.8);
    const slotLook = { color: white, size: 20 };
    const slotName = this.$addText(container, 120, height - 10, EquipUtil.getEquipTypeName(this.equipType), slotLook);
    plate.width = slotName.contextWidth + 46;
    if (awakeLevel > 0) {
      // Any higher, it would lie on the name of the slot.
      this.$addText(container, 120, height + 20, Lan.getLan(awakened, [awakeLevel]), { color: gold, size: 16 });
    }
    // The divider is 5 high, so it ends exactly at the returned height.
    this.$addDivider(container, height + 45);
    return height + 50;
  }

  /** Gives the height of the content. */
  private $showContent(equipment: Equipment): number {
    const {
      isSetting,
      isLookSelf: isOwn,
      equipType: slot,
      dezarType: dezarId,
      awakeLevel,
      $soulLoopLevel: soulLoopLevel,
    } = this;
    // The lines begin below the taller column; a preview has no columns and begins at the top.
    const columns = isSetting ? [0] : [this.$showBase(equipment), this.$showExcellent(equipment)];
    const subject = { equipment, slot, dezarId, isOwn, isSetting, awakeLevel, soulLoopLevel };
    // Each line is drawn at the sum of the heights before it. From 150, a room of 20 puts the
    // divider at 170, and after a further 18 the header stands at 188.
    return tipsLines(subject).reduce<number>((y, line) => y + this.$showLine(line, y), Math.max(...columns)) + 10;
  }
  private $showBase(equipment: Equipment): number {
    const look = { color: white, size: 20 };
    baseAttributes(equipment).forEach((attribute, i) => {
      // The row stays empty, as the index still counts: a fourth attribute stands at 110 even if
      // the second and third are missing.
      if (!attribute) return;
      const y = firstRow + rowHeight * i;
      this.$addText(this.scrollPanel, textX, y, attribute.name, look);
      this.$addText(this.scrollPanel, valueX, y, attribute.value, look);
    });
    return baseHeight;
  }
  private $showExcellent(equipment: Equipment): number {
    const attributes = excellentAttributes(equipment);
    // Null and an empty list show the same text, but green only for a piece that could have such
    // attributes. The 0 leaves the height to the base column.
    if (!attributes?.length) {
      const look = { color: attributes ? green : white, size: 18, width: 170 };
      this.$addText(this.scrollPanel, excellentX, firstRow, Lan.getLan(noExcellent), look);
      return 0;
    }
    let y = firstRow;
    const widths = Params.isHwPlat ? foreignWidths : null;
    for (const { name, value, description } of attributes) {
      // Kept for its measured height. A name 44 high moves y down by 26, so the description begins
      // 48 below the top of the name.
      const named = this.$addText(this.scrollPanel, excellentX, y, name, {
        color: green,
        size: nameSize,
        width: widths?.name,
      });
      this.$addText(this.scrollPanel, excellentValueX, y, value, {
        color: green,
        size: nameSize,
        width: widths?.value,
      });
      // A name that wraps would lie on the description.
      if (named.contextHeight > rowHeight) y += named.contextHeight - nameSize;
      const look = { color: soft, size: 16, width: 170 };
      const { contextHeight } = this.$addText(this.scrollPanel, excellentX, y + nameHeight, description, look);
      // Overseas the description counts with its real height, elsewhere with a fixed 30: two
      // attributes then go from 20 to 140, and 150 is returned.
      y += rowHeight + (Params.isHwPlat ? contextHeight : 30);
    }
    return y + 10;
  }
  /** Gives the height that the line takes. */
  private $showLine(line: TipsLine, y: number): number {
    // Numbers and "-" must be sorted out first, because the in operator throws on anything but an
    // object.
    if (typeof line === 'number') return line;
    if (line === '-') this.$addDivider(this.scrollPanel, y);
    else if ('text' in line) {
      const look = { color: line.color, size: 16 };
      return this.$addText(this.scrollPanel, textX, y, line.text, look).contextHeight + 10;
    } else {
      const look = { color: line.color, size: 20 };
      const { contextHeight } = this.$addText(this.scrollPanel, textX, y, line.header, look);
      // The room is a minimum: a header that wraps takes its own height plus 8.
      return Math.max(line.room ?? headerRoom, contextHeight + 8);
    }
    // A divider takes no height itself; the number that follows it in the list makes the room.
    return 0;
  }

  /** A long content scrolls; the buttons stand on the lower edge. */
  private $setHeights(headHeight: number, contentHeight: number) {
    const { container, scrollPanel, btnAwake, btnSouLoop } = this;
    // Content of 700 shows 605 and scrolls; content of 300 shows whole and the scroll bar is
    // stopped.
    const shown = Math.min(contentHeight, mostContentHeight);
    scrollPanel.y = headHeight;
    scrollPanel.height = shown;
    scrollPanel.realContentHeigth = contentHeight;
    scrollPanel.refresh();
    // Each update returns to the top, also one caused by a change while the panel is open.
    scrollPanel.scrollTo(0, 0);
    scrollPanel.vScrollBar!.isStopScrol = contentHeight <= shown;
    container.height = headHeight + shown + 15;
    btnAwake.y = container.y + container.height / 2;
    // Measured from the other button, so that one must be placed first, even if it is hidden.
    btnSouLoop.y = btnAwake.y - btnAwake.height - 10;
  }

  /**
   * Hands both lists to TipsHelper, so that recycleUI can later find the text. Callers use the
   * result for its measured size.
   */
  private $addText(parent: Node, x: number, y: number, markup: string, look: TextLook): HTMLDivElement {
    const { color, size, width = textWidth, edge = '' } = look;
    const { $idleTexts: idle, $shownTexts: shown } = this;
    const stroke = edge ? 2 : 0;
    return TipsHelper.createText(parent, x, y, color, edge, markup, 'left', idle, shown, size, width, stroke);
  }
  private $addDivider(parent: Node, y: number) {
    this.$addImage(parent, lineX, y, 'skins/skins_xian.png', { width: 344, height: 5 });
  }
  private $addImage(
    parent: Node,
    x: number,
    y: number,
    skin: string,
    { width, height }: { width: number; height: number },
    alpha = 1,
  ): Image {
    // Images have their own pair of lists, apart from the texts, so that a reused node is of the
    // right kind.
    const { $idleImages: idleImages, $shownImages: shownImages } = this;
    return TipsHelper.createLine(parent, x, y, idleImages, shownImages, skin, width, height, '0,18,0,18', alpha);
  }
}
ClassUtils.register('com.game.equip.view.EquipItemTipsPanel', EquipItemTipsPanel);
