import { Button } from 'engine';

const PRESSED = 2;
/** How far the picture draws back from each edge while it is pressed. */
const GIVE = 0.03;
/** Without its picture a button can be tapped, too. */
const BARE_SIZE = { width: 214, height: 76 };

/** A button of one picture, which gives way under the finger. */
export class PressButton extends Button {
  protected override $initFields() {
    super.$initFields();
    this._stateNum = 1;
  }

  override get measureWidth(): number {
    return super.measureWidth || BARE_SIZE.width;
  }

  override get measureHeight(): number {
    return super.measureHeight || BARE_SIZE.height;
  }

  protected override get $pictureArea() {
    const { width, height } = this;
    const give = this.state === PRESSED ? GIVE : 0;
    return { x: width * give, y: height * give, width: width * (1 - 2 * give), height: height * (1 - 2 * give) };
  }
}
