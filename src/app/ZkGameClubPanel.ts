import { Browser, type ViewDescription } from 'engine';
import { callHost, miniBridge } from './hosts';
import { communityWindow } from './layouts/communityPanels';
import { label } from './layouts/nodes';
import type { PressButton } from './layouts/PressButton';
import { yesButton } from './layouts/parts';
import { CommunityPanel, type Reward } from './panelParts/CommunityPanel';
import { settings } from './settings';

/** A button that the host draws over the page. */
interface HostButton {
  show(): void;
  hide(): void;
  destroy(): void;
}

const rewards: Reward[] = [
  [1, 5, 120],
  [2, 5, 10],
  [4, 3, 200],
];
const benefits = ['1、每日礼包，天天领取', '2、分享心得，交流攻略', '3、热门话题，一起畅聊'];
/** In pixels of the host's window; its middle lies this far below the window's. */
const hostButton = { width: 188, height: 61, below: 205 };

/** Invites the player to the game's community on the WeChat host. */
export class ZkGameClubPanel extends CommunityPanel {
  static uiView = communityWindow(
    { title: '游戏圈', picture: 'img/gameClubBg.png', gift: '福利礼包天天拿', rewards: rewards.length },
    ...benefits.map((text, i) => label({ x: 130, y: 306 + i * 50, text, fontSize: 24, color: '#ffffff' })),
    yesButton({ name: 'btnGo', labelName: 'txtGo', x: 186, y: 629, text: '前往游戏圈' }, 188, 61),
  );

  declare btnGo: PressButton;
  declare btnDynamicGameClub: HostButton | null;

  protected override $initFields() {
    super.$initFields();
    this.btnDynamicGameClub = null;
  }

  protected override getUIView(): ViewDescription {
    return ZkGameClubPanel.uiView;
  }

  protected override get rewards(): Reward[] {
    return rewards;
  }

  protected override onOpen() {
    super.onOpen();
    this.TryCreateGameCircleBtn();
  }

  protected override onClose() {
    super.onClose();
    this.btnDynamicGameClub?.hide();
    this.btnDynamicGameClub?.destroy();
    this.btnDynamicGameClub = null;
  }

  /** Only the host can lead to the club, by a button of its own. */
  TryCreateGameCircleBtn() {
    this.btnGo.visible = !miniBridge();
    if (this.btnGo.visible) return;
    const { width, height, below } = hostButton;
    const style = {
      left: (Browser.clientWidth - width) / 2,
      top: (Browser.clientHeight - height) / 2 + below,
      width,
      height,
    };
    this.btnDynamicGameClub = callHost('createGameClubButton', {
      type: 'image',
      image: settings.gameClubPicture,
      style,
    });
    this.btnDynamicGameClub?.show();
  }
}
