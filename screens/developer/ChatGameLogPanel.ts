/*
 * Draws a translucent panel with one label, which addLine fills with the latest texts. A click is
 * passed to ChatControl, which does the closing.
 */
import { ChatControl } from 'com/game/chat/control/ChatControl';
import { Label, View } from 'engine';

const width = 516;
const height = 420;
const margin = 8;
const mostLines = 18;

/** The last lines of the running game's log, over everything. A tap puts it away. */
export class ChatGameLogPanel extends View {
  /**
   * With declare no class field is emitted that could overwrite what $initFields has set while the
   * base constructor runs.
   */
  declare private lines: string[];
  declare private label: Label;

  protected override $initFields() {
    super.$initFields();
    this.lines = [];
  }
  protected override createChildren() {
    super.createChildren();
    this.setSize(width, height);
    this.on('click', ChatControl.ins, ChatControl.ins.closeGameLog);
    this.graphics.drawRect(0, 0, width, height, '#000000', null, 0, 0.6);
    this.label = this.addChild(new Label());
    Object.assign(this.label, { x: margin, y: margin, width: width - 2 * margin, height: height - 2 * margin });
    Object.assign(this.label, { font: 'FZZhunYuan-M02S', fontSize: 16, color: '#9cff9c', wordWrap: true });
    Object.assign(this.label, { valign: 'bottom', overflow: 'hidden' });
  }

  addLine(text: string) {
    // At the 19th text the first one drops out. A wrapped text still counts as one, so the label's
    // bottom alignment keeps the newest in sight when the lines overflow.
    this.lines = [...this.lines, text].slice(-mostLines);
    this.label.text = this.lines.join('\n');
  }
}
