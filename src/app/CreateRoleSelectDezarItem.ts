import { type Image, stage, timer, View } from 'engine';
import { CreateRoleSelectDezarView } from './CreateRoleSelectDezarView';
import type { CarouselCell } from './DezarScrollList';
import { LangControl } from './LangControl';
import { image, view } from './layouts/nodes';

/** A finger that slips farther did not tap. */
const TAP_REACH = 10;

const layout = view(
  { width: 170, height: 169 },
  image({ var: 'selectBg' }),
  image({ var: 'ui_bg', x: 38, y: 38 }),
  image({ var: 'icon', x: 86, y: 85, anchorX: 0.5, anchorY: 0.5 }),
);

/** A martial soul on the carousel. A tap brings it to the middle. */
export class CreateRoleSelectDezarItem extends View implements CarouselCell {
  declare _splineIdx: number;
  declare id: number;
  declare private pressX: number;

  declare selectBg: Image;
  declare ui_bg: Image;
  declare icon: Image;

  protected override $initFields() {
    super.$initFields();
    this._splineIdx = -1;
    this.id = 0;
    this.pressX = 0;
  }

  protected override createChildren() {
    this.createView(layout);
  }

  /** The soul's id. */
  override get dataSource(): number {
    return this.id;
  }
  override set dataSource(id: number) {
    this.id = id;
    this.icon.skin = LangControl.getImgPath(`img/settingDezarIcon${id}.png`);
    this.ui_bg.skin = 'createRoleNew/settingDezar4.png';
    this.selectBg.skin = 'createRoleNew/settingDezar3.png';
    this.isSelect(false);
    this.on('mousedown', this, this.onPress);
  }

  /** The chosen one has a frame in place of its ground. */
  isSelect(selected: boolean) {
    this.selectBg.visible = selected;
    this.ui_bg.visible = !selected;
  }

  private onPress() {
    this.pressX = stage.mouseX;
    this.once('mouseup', this, this.onRelease);
    stage.once('mouseup', this, this.forgetPress);
  }

  /** The finger was lifted, here or elsewhere. */
  private forgetPress() {
    this.off('mouseup', this, this.onRelease);
  }

  private onRelease() {
    if (Math.abs(stage.mouseX - this.pressX) >= TAP_REACH) return;
    const choice = CreateRoleSelectDezarView.ins();
    timer.callLater(choice, choice.focusToItem, [this]);
  }
}
