/*
 * Draws one buff mark as a small icon. The mark's class picks the picture: a kind mark shows no
 * number, while a unique mark can show its layer count and is followed for changes. Marks come in
 * through `dataSource`, which lets go of the previous mark first, so an item can be given one mark
 * after another.
 */
import { textFont } from 'com/utils/fonts';
import { Image, Label, View } from 'engine';
import { BattleVisionEvent } from '../constant/BattleVisionEvent';
import {
  RoundFightBuffVisionMarkKindVO,
  RoundFightBuffVisionMarkUniqueVO,
  type RoundFightBuffVisionMarkVO,
} from '../vo/buffMarks';

const SIZE = 22;

/** The icon of one buff mark over a unit. */
export class BuffIconItem extends View {
  vo: RoundFightBuffVisionMarkVO | null = null;
  readonly imgIcon = this.addChild(new Image()).setSize(SIZE, SIZE);
  readonly txtLayer = this.addChild(layerLabel());

  constructor() {
    super();
    this.setSize(SIZE, SIZE);
  }

  override get dataSource(): RoundFightBuffVisionMarkVO | null {
    return this.vo;
  }
  override set dataSource(mark: RoundFightBuffVisionMarkVO | null) {
    // Null is passed over: the item keeps its last mark and goes on following it.
    if (!mark) return;
    // Has to come before the assignment, since it finds the old mark through `vo`. Otherwise that
    // mark's layers would go on changing this text.
    this.$stopFollowing();
    this.vo = mark;
    if (mark instanceof RoundFightBuffVisionMarkKindVO) {
      this.imgIcon.skin = `art/res/battle/buffTypeMark_${mark.buffKind}.png`;
      this.txtLayer.visible = false;
    } else if (mark instanceof RoundFightBuffVisionMarkUniqueVO) {
      this.imgIcon.skin = `art/res/battle/buffUniqueMark_${mark.buffUniqueType}.png`;
      this.txtLayer.visible = mark.showLayer;
      // The event reports only later changes, so the present count is written here.
      this.UpdateLayer(mark.buffLayer);
      mark.on(BattleVisionEvent.UNIQUE_BUFF_LAYER_CHANGED, this, this.UpdateLayer);
    }
  }

  UpdateLayer(layer: number) {
    this.txtLayer.text = String(layer);
  }

  override destroy(destroyChildren = true) {
    // The mark may outlive the icon and must not write to a destroyed label.
    this.$stopFollowing();
    super.destroy(destroyChildren);
  }

  private $stopFollowing() {
    this.vo?.off(BattleVisionEvent.UNIQUE_BUFF_LAYER_CHANGED, this, this.UpdateLayer);
  }
}

function layerLabel(): Label {
  const label = new Label().setSize(20, 10);
  // Right 2 and bottom 3 put the 20 by 10 label at x 0 to 20 and y 9 to 19 of the 22-pixel icon,
  // its lower right corner.
  label.right = 2;
  label.bottom = 3;
  label.align = 'right';
  label.color = '#FFFFFF';
  label.font = textFont;
  label.fontSize = 14;
  label.stroke = 4;
  label.strokeColor = '#5C5C5C';
  return label;
}
