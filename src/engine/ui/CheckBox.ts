import type { Event } from '../core/Event';
import { SoundManager } from '../media/SoundManager';
import type { Text } from '../text/Text';
import { Button, CLICK_SOUND } from './Button';
import type { Area } from './drawPicture';
import { View } from './View';

/** Between the box and its label. */
const GAP = 4;

/** A toggle button with its label to the right of the skin. */
export class CheckBox extends Button {
  protected override $initFields() {
    super.$initFields();
    this.toggle = true;
  }

  protected override initialize() {
    super.initialize();
    // Close to the box, also where more is counted for a letter than it takes.
    this.labelAlign = 'left';
  }

  override onMouse(event: Event) {
    super.onMouse(event);
    if (event.type === 'click') SoundManager.dispatcher.event('start', [CLICK_SOUND]);
  }

  override get measureWidth(): number {
    const box = super.measureWidth;
    return this.$picture && this.label ? box + GAP + this.textField.textWidth : box;
  }

  override get measureHeight(): number {
    return Math.max(super.measureHeight, this.label ? this.textField.textHeight : 0);
  }

  /** The box keeps its own size. */
  protected override get $pictureArea(): Area {
    const width = super.measureWidth;
    const height = super.measureHeight;
    return { x: 0, y: (this.height - height) / 2, width, height };
  }

  protected override $placeLabel(label: Text) {
    const [top, , bottom, left] = this.$labelInsets;
    label.pos((this.$picture ? super.measureWidth + GAP : 0) + left, top);
    label.width = 0;
    label.height = Math.max(0, this.height - top - bottom);
  }
}

View.registerComponent('CheckBox', CheckBox);
