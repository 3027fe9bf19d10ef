/*
 * Lays the mark and the text out for the stage's present size each time it is shown, and turns the
 * mark until it is closed.
 */
import { textFont } from 'com/utils/fonts';
import { Handler, Label, loader, Sprite, stage, type Texture, timer } from 'engine';

const BOX_SIZE = 256;
const LABEL_OFFSET = 73;
const TURN_DEGREES = 15;
/**
 * 15 degrees every 3 frames make a full turn in 72 frames.
 */
const TURN_FRAMES = 3;
const mark = 'art/res/common/loading.png';

/** A turning mark with a text in the middle of the stage. Taps go through it. */
export class ReconnectTip extends Sprite {
  protected readonly label = new Label();
  private readonly box = new Sprite();

  constructor() {
    super();
    this.mouseEnabled = false;
    const { label, box } = this;
    Object.assign(label, { font: textFont, fontSize: 24, color: '#ffeea0', stroke: 2, strokeColor: '#000000' });
    box.setSize(BOX_SIZE, BOX_SIZE);
    // With the pivot in the middle, the box turns on the spot and its position means its centre.
    box.pivotX = box.pivotY = BOX_SIZE / 2;
    this.addChild(box);
    this.addChild(label);
  }

  showTip(text: string) {
    const { label, box } = this;
    const { width, height } = stage;
    this.setSize(width, height);
    label.text = text;
    // The label's width depends on the text, so the text is set first.
    label.pos((width - label.width) / 2, (height - label.height) / 2 + LABEL_OFFSET);
    box.pos(width / 2, height / 2);
    loader.load(mark, Handler.create(this, this.showMark), null, 'image');
    timer.frameLoop(TURN_FRAMES, this, this.turn);
    stage.addChild(this);
  }
  close() {
    timer.clear(this, this.turn);
    this.removeSelf();
  }

  private turn() {
    this.box.rotation = (this.box.rotation + TURN_DEGREES) % 360;
  }

  /** The connection may be down, and the picture with it. */
  private showMark(picture?: Texture) {
    if (!picture) return;
    const { graphics } = this.box;
    // Each showing loads and draws the mark again, so the old drawing goes first.
    graphics.clear();
    graphics.drawTexture(picture, (BOX_SIZE - picture.width) / 2, (BOX_SIZE - picture.height) / 2);
  }
}
