/*
 * Shows a hint, a field and a button, and hands the typed line to the subclass on a press of the
 * button or on enter. The panel neither closes itself nor turns an empty line away, so send has to
 * settle both. A subclass that overrides onFirstLoad must call the one here, or neither way of
 * sending is wired.
 */
import type { GameButton } from 'com/common/component/GameButton';
import { BaseBox } from 'com/f1/ui/BaseBox';
import type { Label, TextInput, ViewDescription } from 'engine';
import { button, frame, text, well } from '../kit/parts';

/** Asks for a line of text and sends it. */
export abstract class LinePanel extends BaseBox {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024 },
    child: [
      frame('CommonAlert3'),
      text({ var: 'hint', x: 48, y: 376, width: 482, align: 'center' }),
      well({ x: 88, y: 426, width: 402, height: 66 }),
      {
        type: 'TextInput',
        props: {
          var: 'field', x: 100, y: 436, width: 378, height: 46, align: 'center', valign: 'middle',
          font: 'FZCuYuan-M03S', fontSize: 26, color: '#5b4636', mouseEnabled: true,
        },
      },
      button({ var: 'sendButton', x: 181, y: 560, sizeType: 'size_1', label: '确定' }),
    ],
  };

  declare hint: Label;
  declare field: TextInput;
  declare sendButton: GameButton;

  protected override initFields() {
    super.initFields();
    this.layerKind = 580;
  }

  override onFirstLoad() {
    this.sendButton.on('click', this, this.sendLine);
    this.field.on('enter', this, this.sendLine);
  }
  /**
   * Wipes what was typed at an earlier opening.
   */
  override onOpen() {
    this.field.text = '';
  }

  protected abstract send(line: string): void;

  /**
   * '  WELCOME ' arrives as 'WELCOME', and a field of spaces as an empty line.
   */
  private sendLine() {
    this.send(this.field.text.trim());
  }
}
