/*
 * Takes a typed command, stores it, closes the view and then runs the command. The inherited send
 * tries the client first, while the added button goes straight to the server; both pass through
 * leaveWith. Opening the view restores the stored line and registers the view with GMController,
 * and addTestBox draws on its graphics.
 */
import type { GameButton } from 'com/common/component/GameButton';
import { ChatControl } from 'com/game/chat/control/ChatControl';
import { GMController } from 'com/game/controller/gm/GMController';
import { GMClientHelper } from 'com/game/view/gm/GMClientHelper';
import type { ViewDescription } from 'engine';
import { button } from '../kit/parts';
import { LinePanel } from '../settings/LinePanel';

/** The id under which the last line is kept. */
const line = 'line';

/** The developers' command line: for the client, or for the server when the client does not know the command. */
export class GMView extends LinePanel {
  /**
   * Copies the parent's description and its list of children, so that LinePanel.uiView itself
   * stays unchanged.
   */
  static override uiView: ViewDescription = {
    ...LinePanel.uiView,
    child: [
      ...(LinePanel.uiView.child ?? []),
      button({ var: 'serverButton', x: 300, y: 560, sizeType: 'size_1', label: '服务器' }),
    ],
  };

  declare serverButton: GameButton;

  protected override initFields() {
    super.initFields();
    this.title = 'GM';
  }
  override onFirstLoad() {
    super.onFirstLoad();
    this.hint.text = 'showfps   moveto 300   addItem 10000 50';
    this.sendButton.x = 62;
    this.sendButton.label = '客户端';
    this.serverButton.on('click', this, () => this.leaveWith(this.field.text, (text) => ChatControl.ins.gm(text)));
  }
  override onOpen() {
    GMController.ins._gm = this;
    // Loaded before the next line reads the stored command.
    GMController.ins.loadStorage();
    this.field.text = GMController.ins.loadItemStorageInput({ id: line, defaultValue: '' });
  }
  override onClose() {
    this.graphics.clear();
  }

  addTestBox(x: number, y: number, width: number, height: number, color: number, alpha: number) {
    this.graphics.drawRect(x, y, width, height, color, null, 0, alpha);
  }

  protected send(text: string) {
    // The || passes the text on to the server only when doGM returns something falsy.
    this.leaveWith(text, () => GMClientHelper.doGM(text) || ChatControl.ins.gm(text));
  }
  /** Clears the view for what the command shows. */
  private leaveWith(text: string, run: (text: string) => void) {
    // The line is stored as typed and before it runs, so it is kept even if the command throws.
    // The command itself gets the trimmed text.
    GMController.ins.saveItemStorage(line, text);
    GMController.ins.saveStorage();
    // Closing has to come before running: onClose clears the graphics and would wipe what the
    // command draws.
    this.close();
    run(text.trim());
  }
}
