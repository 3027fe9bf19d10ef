/*
 * Shows two steps of instructions, an account name that can be copied, and a row of rewards. The
 * window is described once in the static uiView, which the base panel fetches through getUIView,
 * while the reward list reaches it through a getter. Styles are set on the first opening and the
 * step texts on each one, so the fields of the view must exist before either hook runs.
 */
import type { HTMLDivElement, Label, ViewDescription } from 'engine';
import { miniBridge } from './hosts';
import { LangControl } from './LangControl';
import { communityWindow } from './layouts/communityPanels';
import { image, label, richText } from './layouts/nodes';
import type { PressButton } from './layouts/PressButton';
import { headFont, ink, yesButton } from './layouts/parts';
import { CommunityPanel, type Reward } from './panelParts/CommunityPanel';

/**
 * The length of this list also goes to communityWindow, so a row added here changes the count
 * given to the layout as well as the data.
 */
const rewards: Reward[] = [
  [1, 5, 100],
  [2, 5, 20],
  [3, 5, 30],
  [4, 3, 500],
];

/** Invites the player to follow the game's account on WeChat. */
export class ZkOfficialWechatPanel extends CommunityPanel {
  static uiView = communityWindow(
    { title: '公众号', picture: 'img/officeNoticeBg.png', gift: '关注礼包', rewards: rewards.length },
    richText({ var: 'txtStep1', x: 56, y: 304, width: 450, height: 30 }),
    image({ skin: 'img/loginWin1.png', sizeGrid: '14,14,14,14', x: 56, y: 338, width: 300, height: 52 }),
    label({
      var: 'txtGameName',
      x: 66,
      y: 338,
      width: 280,
      height: 52,
      align: 'center',
      valign: 'middle',
      font: headFont,
      fontSize: 24,
      color: ink.head,
      text: '一锤宝箱官方',
    }),
    yesButton({ name: 'btnCopy', labelName: 'txtCopy', x: 372, y: 338, text: '复制' }, 130),
    richText({ var: 'txtStep2', x: 56, y: 408, width: 450, height: 56 }),
    label({
      y: 636,
      width: 560,
      align: 'center',
      fontSize: 20,
      color: ink.text,
      text: '更多福利，请留意公众号推送的消息',
    }),
  );

  /**
   * With `declare` the class emits no field of its own, so what the base constructor has put under
   * these names is not reset to undefined.
   */
  declare txtGameName: Label;
  declare btnCopy: PressButton;
  declare txtStep1: HTMLDivElement;
  declare txtStep2: HTMLDivElement;

  protected override getUIView(): ViewDescription {
    return ZkOfficialWechatPanel.uiView;
  }

  protected override get rewards(): Reward[] {
    return rewards;
  }

  protected override onFirstOpen() {
    super.onFirstOpen();
    for (const step of [this.txtStep1, this.txtStep2]) {
      Object.assign(step.style, {
        fontSize: 20,
        color: '#ffffff',
        stroke: 2,
        strokeColor: '#545454',
        align: 'left',
        fontFamily: headFont,
      });
    }
    this.btnCopy.on('click', this, this.OnCopy);
  }

  /**
   * The texts are looked up again at each opening, whereas the style set in onFirstOpen stays on
   * the elements.
   */
  protected override onOpen() {
    super.onOpen();
    this.txtStep1.innerHTML = LangControl.getI18(40150);
    this.txtStep2.innerHTML = LangControl.getI18(40151);
  }

  /**
   * Takes the text from the label itself, so what is copied is what the player sees. Without a
   * bridge the click does nothing.
   */
  OnCopy() {
    miniBridge()?.setClipboardData(this.txtGameName.text);
  }
}
