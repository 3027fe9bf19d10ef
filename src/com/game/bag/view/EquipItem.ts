/*
 * Draws a piece of equipment on top of what `BaseItem` shows: its level, or how far its slot is
 * raised, and lights that flow over the icon. `setData` takes a slot, stores its values and passes
 * the piece on to `setDataByEquipment`, which does the drawing and can also be called alone. The
 * level label, the raise number and the lights are built when first needed, then hidden and shown
 * again rather than rebuilt.
 */
import { ImgNumber } from 'com/f1/ui/ImgNumber';
import { BaseItemData } from 'com/game/bag/model/BaseItemData';
import { EquipUtil } from 'com/game/equip/EquipUtil';
import type { EquipmentObj } from 'com/game/equip/model/EquipmentObj';
import { FlowLight } from 'com/game/equip/view/FlowLight';
import { GameParams } from 'com/game/GameParams';
import { Lan } from 'com/lan/Lan';
import { ToolKit } from 'com/utils/ToolKit';
import type { Equipment } from 'com/zkProtocol/item';
import { ClassUtils, Label } from 'engine';
import { BaseItem } from './BaseItem';

const levelText = 13589;
const flowLayers = 3;

/** The cell of a piece of equipment. */
export class EquipItem extends BaseItem {
  /** The slot; none for a piece that nobody wears. */
  declare equipmentObj: EquipmentObj | null;
  declare equipment: Equipment | null;
  /** "normal" shows the piece's level, "enhance" and "extraAddLevel" how far its slot is raised. */
  declare displayType: string;
  declare quality: number;
  declare enhanceLevel: number;
  declare extraAddLevel: number;
  declare needFlow: boolean;
  declare dezarType: number;
  declare frameWidth: number;
  declare private $levelLabel: Label | null;
  declare private $raiseNumber: ImgNumber | null;
  declare private $flowLights: FlowLight[];

  protected override $initFields() {
    super.$initFields();
    this.equipmentObj = null;
    this.equipment = null;
    this.displayType = 'normal';
    this.quality = 0;
    this.enhanceLevel = 0;
    this.extraAddLevel = 0;
    this.needFlow = true;
    this.dezarType = -1;
    this.frameWidth = 3;
    this.$levelLabel = null;
    this.$raiseNumber = null;
    this.$flowLights = [];
  }

  setData(worn: EquipmentObj | null, displayType = 'normal', needFlow = true) {
    this.equipmentObj = worn;
    // Both raises must be stored before `setDataByEquipment` runs, as it reads them for the "+"
    // number. Without a slot they fall to 0, and the piece drawn before stays.
    this.enhanceLevel = worn?.enhanceLevel ?? 0;
    this.extraAddLevel = worn?.extraAddLevel ?? 0;
    this.needFlow = needFlow;
    if (worn?.equipment) this.setDataByEquipment(worn.equipment, displayType);
  }
  /** What an earlier call told of the slot stays. */
  setDataByEquipment(piece: Equipment, displayType = 'normal') {
    this.equipment = piece;
    this.displayType = displayType;
    this.quality = ToolKit.getQualityByItemId(piece.itemModelId);
    this.setItemData(BaseItemData.CreateDataById(piece.itemModelId));
    this.canClick = false;
    this.$showLevel(displayType === 'normal' ? Lan.getLan(levelText, [piece.level]) : '');
    const raises: Record<string, number> = { enhance: this.enhanceLevel, extraAddLevel: this.extraAddLevel };
    // An "enhance" cell with enhanceLevel 7 shows "+7", and with 0 still "+0"; "normal" gives an
    // empty text, which hides the number.
    this.$showRaise(displayType in raises ? `+${raises[displayType]}` : '');
    this.$updateFlow();
  }
  /** Shows the icon of that martial soul instead of the player's. */
  setDeZarType(dezarId: number) {
    this.dezarType = dezarId;
  }
  /** Scales the cell to a side of that many pixels. */
  override setSize(side: number): this {
    // Each axis is scaled by itself, so a cell of 120 by 100 asked for 60 gets 0.5 and 0.6 and
    // ends up square.
    return this.scale(side / this.width, side / this.height);
  }

  override getIconUrl(): string {
    return EquipUtil.getEquipIconUrl(this.curData?.modelId ?? 0, this.dezarType);
  }

  private $showLevel(text: string) {
    // An empty text builds no label, but must still reach one that exists in order to hide it.
    if (!text && !this.$levelLabel) return;
    this.$levelLabel ??= this.$makeLevelLabel();
    Object.assign(this.$levelLabel, { text, visible: text !== '' });
  }
  private $makeLevelLabel(): Label {
    const label = this.addChild(new Label());
    Object.assign(label, { font: 'FZCuYuan-M03S', fontSize: 16, bold: true, align: 'right', anchorX: 0.5, anchorY: 1 });
    Object.assign(label, { ...GameParams.COLOR_GREEN_LIGHT, stroke: 2 });
    return label.pos(this.width / 2, this.height - this.frameWidth - 6);
  }

  private $showRaise(text: string) {
    if (!text && !this.$raiseNumber) return;
    this.$raiseNumber ??= this.$makeRaiseNumber();
    this.$raiseNumber.visible = text !== '';
    if (this.$hasPart('strenlv')) this.strenlv.text = '';
    this.$raiseNumber.setNumber(text, 'comm/num_small', -5);
  }
  private $makeRaiseNumber(): ImgNumber {
    const number = this.addChild(new ImgNumber());
    // Anchored at its right end, so longer numbers grow to the left, away from the frame.
    number.anchorX = 1;
    return number.pos(this.width - this.frameWidth, this.frameWidth);
  }

  /** Each step of enhancement lets one more light flow over the icon. */
  private $updateFlow() {
    const { equipmentObj, img } = this;
    if (!this.needFlow) return;
    const step = equipmentObj && EquipUtil.getEnhanceLightEffectData(equipmentObj);
    // A piece without a slot has no step, so lights left from an earlier slot are hidden with
    // their box.
    this.$setShown('enhanceLight1', step !== null);
    if (!step) return;
    // Channels go from 0–255 to 0–1, so 51 becomes 0.2; only the lowest layer gets this colour.
    const color = ToolKit.getRGBColorByQuality(equipmentObj.quality).map((part) => part / 255);
    this.enhanceLight1.pos(img.x + img.width / 2, img.y + img.height / 2);
    for (let layer = 0; layer < flowLayers; layer++) {
      // A resIndex of 1 turns on layers 0 and 1, and turns off layer 2 if it was ever built.
      const isOn = step.resIndex >= layer;
      if (isOn) this.$flowLights[layer] ??= this.enhanceLight1.addChild(new FlowLight());
      const light = this.$flowLights[layer];
      if (light) light.visible = isOn;
      if (isOn) light.play(layer, img, layer === 0 ? color : undefined);
    }
  }
}
ClassUtils.register('com.game.bag.view.EquipItem', EquipItem);
