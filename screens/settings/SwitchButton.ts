/*
 * Draws an on-off switch from plain shapes and registers it, so that layouts can name it by type.
 * Setting isOn redraws the pill and puts the knob in place at once, without an event; a click goes
 * through turn, which adds the slide and the event.
 */
import { Box, type Graphics, Sprite, Tween, View } from 'engine';

const width = 78;
const height = 40;
const colors = { edge: '#6e3a1c', on: '#6cc94f', off: '#a9b3c4', knobEdge: '#b58a53', knob: '#fffaec' };

/** A switch with a knob that slides. Raises "change" when the player turns it. */
export class SwitchButton extends Box {
  declare private _isOn: boolean;
  declare private knob: Sprite;

  protected override $initFields() {
    super.$initFields();
    this._isOn = false;
  }
  protected override createChildren() {
    this.knob = this.addChild(new Sprite());
    this.knob.graphics.drawCircle(0, 0, height / 2 - 3, colors.knobEdge);
    this.knob.graphics.drawCircle(0, -1, height / 2 - 5, colors.knob);
    this.knob.y = height / 2;
  }
  protected override initialize() {
    this.setSize(width, height);
    this.on('click', this, this.turn);
    // Draws the switch for the first time, which needs the knob from createChildren to exist.
    this.isOn = false;
  }

  get isOn(): boolean {
    return this._isOn;
  }
  set isOn(isOn: boolean) {
    this._isOn = isOn;
    // A slide still under way would go on moving the knob, so it is stopped before the knob is
    // placed.
    Tween.clearAll(this.knob);
    this.knob.x = this.knobPlace;
    this.graphics.clear();
    drawPill(this.graphics, 0, colors.edge);
    drawPill(this.graphics, 3, isOn ? colors.on : colors.off);
  }

  private get knobPlace(): number {
    return this._isOn ? width - height / 2 : height / 2;
  }
  private turn() {
    // Read before the flip: when turning on, the knob is already set to 58 and then slides there
    // from 20.
    const from = this.knobPlace;
    this.isOn = !this._isOn;
    Tween.from(this.knob, { x: from }, 120);
    this.event('change');
  }
}

/**
 * Two circles joined by a rectangle. With an inset of 3 the circles have radius 17 at x 20 and 58,
 * and the rectangle is 38 by 34; drawn over the full pill, this leaves a rim.
 */
function drawPill(graphics: Graphics, inset: number, color: string) {
  const radius = height / 2;
  for (const x of [radius, width - radius]) graphics.drawCircle(x, radius, radius - inset, color);
  graphics.drawRect(radius, inset, width - height, height - 2 * inset, color);
}

View.registerComponent('SwitchButton', SwitchButton);
