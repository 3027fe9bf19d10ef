/*
 * Shows what a character in the scene says, with a title and one or two buttons. The NpcDialog
 * given at opening fills the panel in onOpen, while the font and the click handlers are set in
 * onFirstLoad. The yes button closes the panel and runs the dialog's callback, if it has one; the
 * no button just closes it.
 */
import type { GameButton } from 'com/common/component/GameButton';
import { BaseBox } from 'com/f1/ui/BaseBox';
import type { NpcDialog } from 'com/game/mainTop/view/npc/MainNpcHandler';
import type { HTMLDivElement, ViewDescription } from 'engine';
import { button, frame, well } from '../kit/parts';

const BUTTONS = { left: 82, middle: 203, right: 324 };
/** Dialogs of this kind have a single button: the first one that has a name. */
const ONE_BUTTON = 2;

/** Somebody in the scene speaks to the player. */
export class NpcDialogPanel extends BaseBox {
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024 },
    child: [
      frame('CommonAlert3'),
      well({ x: 42, y: 366, width: 494, height: 190 }),
      { type: 'HTMLDivElement', props: { var: 'words', x: 66, y: 390, width: 446, height: 150 } },
      button({ var: 'yesButton', y: 580 }),
      button({ var: 'noButton', x: BUTTONS.right, y: 580, color: 'c_style1' }),
    ],
  };

  declare words: HTMLDivElement;
  declare yesButton: GameButton;
  declare noButton: GameButton;

  protected override initFields() {
    super.initFields();
    this.layerKind = 580;
  }

  override onFirstLoad() {
    Object.assign(this.words.style, { fontFamily: 'FZZhunYuan-M02S', fontSize: 24, color: '#5b4636', leading: 10 });
    this.words.style.wordWrap = true;
    this.yesButton.on('click', this, this.confirm);
    this.noButton.on('click', this, () => this.close());
  }
  override onOpen() {
    const { name, content, btnType, confirmBtnName, cancelBtnName } = this.openParam as NpcDialog;
    const { yesButton, noButton } = this;
    this.title = name || '对话';
    this.words.innerHTML = content;
    yesButton.visible = Boolean(confirmBtnName);
    yesButton.label = confirmBtnName || '';
    // The second button stays whenever the first has no name, so the dialog never loses both. A
    // button left alone moves from its side to the middle, 203.
    noButton.visible = btnType !== ONE_BUTTON || !confirmBtnName;
    noButton.label = cancelBtnName || '下次吧';
    yesButton.x = noButton.visible ? BUTTONS.left : BUTTONS.middle;
    noButton.x = yesButton.visible ? BUTTONS.right : BUTTONS.middle;
  }

  private confirm() {
    // Closing comes first: if the callback opened this panel again, a later close would shut the
    // new dialog.
    this.close();
    (this.openParam as NpcDialog).confirmCallback?.run();
  }
}
