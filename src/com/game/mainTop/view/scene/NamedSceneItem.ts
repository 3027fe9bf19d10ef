import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { RoleTitle } from 'com/game/mainTop/view/mainRole/RoleTitle';
import { displayFont } from 'com/utils/fonts';
import { Box, Image, Label, type Sprite } from 'engine';
import { MainSceneBaseItem } from './MainSceneBaseItem';

const PLATE_HEIGHT = 40;
/** Room of the plate beside the name. */
const PLATE_MARGIN = 40;

/** Colour and edge of a text. */
export interface Ink {
  color: string;
  strokeColor: string;
}

/** What stands on the strip with a name and a title over it; these lie on layers that all items share. */
export abstract class NamedSceneItem extends MainSceneBaseItem {
  declare protected $roleBox: Box;
  declare protected $txtName: Label;
  declare protected $imgNameBg: Image;
  declare protected $title: RoleTitle;

  protected override createChildren() {
    this.$roleBox = this.addChild(new Box());
    this.$imgNameBg = this.addChild(centred(new Image('skins/name_bg.png')));
    this.$imgNameBg.height = PLATE_HEIGHT;
    this.$txtName = this.addChild(makeText());
    this.$title = new RoleTitle(this);
  }

  /** The parts on each shared layer, the front one first. */
  protected abstract get $layerParts(): Record<'mapLayerLabel' | 'mapLayerImg' | 'mapLayerEff', Sprite[]>;

  override updateLayerSort() {
    const { mainTopBox } = MainTopControl.ins;
    const { mapLayerLabel, mapLayerImg, mapLayerEff } = this.$layerParts;
    for (const part of mapLayerLabel) mainTopBox!.mapLayerLabel.addChildAt(part, 0);
    for (const part of mapLayerImg) mainTopBox!.mapLayerImg.addChildAt(part, 0);
    for (const part of mapLayerEff) mainTopBox!.mapLayerEff.addChildAt(part, 0);
  }
  override onRemoveFromLayer() {
    for (const part of Object.values(this.$layerParts).flat()) this.addChild(part).pos(0, 0);
  }

  protected $showName(name: string) {
    this.$txtName.text = name;
    this.$imgNameBg.visible = name !== '';
    this.$imgNameBg.width = this.$txtName.width + PLATE_MARGIN;
  }
  protected $scaleParts(scale: number) {
    for (const part of Object.values(this.$layerParts).flat()) part.scale(scale, scale);
  }
}

export function centred<T extends Image | Label>(part: T): T {
  return Object.assign(part, { anchorX: 0.5, anchorY: 0.5 });
}

export function makeText(): Label {
  return Object.assign(centred(new Label()), { font: displayFont, stroke: 4 });
}
