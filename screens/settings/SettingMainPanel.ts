/*
 * Shows the player's head, name and server, two sound switches, three quality buttons and the ways
 * to other panels, such as the one for a new name. Listeners on its own children are added once,
 * at first load, while the state is read afresh at each opening. A turned switch or a chosen
 * quality is passed on at once, so closing has nothing to confirm. Small helpers at the end build
 * the parts of the layout.
 */
import type { GameButton } from 'com/common/component/GameButton';
import { BaseBox } from 'com/f1/ui/BaseBox';
import { ClientSettingId } from 'com/game/common/ClientSettingId';
import { UserObj } from 'com/game/model/UserObj';
import type { RoleHeadItem } from 'com/game/player/view/RoleHeadItem';
import { SettingControl } from 'com/game/setting/control/SettingControl';
import { SystemSettingModel } from 'com/game/systemSetting/model/SystemSettingModel';
import type { Label, ViewDescription, ViewProps } from 'engine';
import { say } from '../kit';
import { button, frame, text, well } from '../kit/parts';
import type { SwitchButton } from './SwitchButton';
import './SwitchButton';

const headings = { width: 76, height: 30, fontSize: 24, color: '#b4632a', layoutType: '4AutoWH' };
/**
 * Colour styles of the quality buttons. The layout starts with all three unmarked; showQuality
 * marks the current one at opening.
 */
const chosen = 'c_style10';
const notChosen = 'c_style11';

/** Sound, pictures and account. */
export class SettingMainPanel extends BaseBox {
  /**
   * The tree names SwitchButton by its type, which works only once that module has registered it.
   * Hence the bare import above: a type import is erased and would not run the module.
   */
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024 },
    child: [
      frame('CommonWindow4'),

      well({ x: 68, y: 240, width: 440, height: 112 }),
      { type: 'RoleHeadItem', props: { var: 'head', runtime: 'com.game.player.view.RoleHeadItem', x: 82, y: 257 } },
      text({
        var: 'nameLabel',
        x: 176,
        y: 262,
        width: 196,
        height: 32,
        fontSize: 26,
        color: '#b4632a',
        layoutType: '4AutoWH',
      }),
      text({ var: 'serverLabel', x: 176, y: 310, width: 320, fontSize: 18 }),
      button({
        var: 'nameButton',
        x: 376,
        y: 254,
        sizeType: 'size_11',
        color: 'c_style9',
        label: say('改名', 'Rename'),
      }),

      well({ x: 68, y: 366, width: 440, height: 156 }),
      text({ x: 84, y: 386, ...headings, text: say('音乐', 'Music') }),
      turn({ var: 'musicSwitch', x: 168, y: 380 }),
      text({ x: 298, y: 386, ...headings, text: say('音效', 'Sounds') }),
      turn({ var: 'soundSwitch', x: 382, y: 380 }),
      text({ x: 84, y: 458, ...headings, text: say('画质', 'Quality') }),
      quality(1, say('低', 'Low')),
      quality(2, say('中', 'Mid')),
      quality(3, say('高', 'High')),

      entry({ var: 'languageButton', x: 68, y: 548, label: say('语言', 'Language') }),
      entry({ var: 'codeButton', x: 293, y: 548, label: say('兑换码', 'Gift code') }),
      entry({ var: 'serverButton', x: 68, y: 634, label: say('切换区服', 'Change server') }),
      entry({ var: 'noticeButton', x: 293, y: 634, label: say('公告', 'News') }),

      link({ var: 'agreementLink', x: 68, text: say('用户协议', 'Terms') }),
      link({ var: 'privacyLink', x: 216, text: say('隐私政策', 'Privacy') }),
      link({ var: 'ageLink', x: 364, text: say('适龄提示', 'Ages') }),
    ],
  };

  /**
   * These fields are filled through the var names in the layout, so a var renamed there has to be
   * renamed here too.
   */
  declare head: RoleHeadItem;
  declare nameLabel: Label;
  declare serverLabel: Label;
  declare nameButton: GameButton;
  declare musicSwitch: SwitchButton;
  declare soundSwitch: SwitchButton;
  declare quality1: GameButton;
  declare quality2: GameButton;
  declare quality3: GameButton;
  declare languageButton: GameButton;
  declare codeButton: GameButton;
  declare serverButton: GameButton;
  declare noticeButton: GameButton;
  declare agreementLink: Label;
  declare privacyLink: Label;
  declare ageLink: Label;

  protected override $initFields() {
    super.$initFields();
    this.title = say('设置', 'Settings');
  }

  override onFirstLoad() {
    const settings = SettingControl.ins;
    // The switch raises "change" after it has turned, so save reads the new state.
    this.musicSwitch.on('change', this, () => save(ClientSettingId.MUSIC, this.musicSwitch));
    this.soundSwitch.on('change', this, () => save(ClientSettingId.SOUND, this.soundSwitch));
    // Levels count from 1 and the index from 0, so the first button chooses level 1.
    this.qualities.forEach((choice, i) => choice.on('click', this, () => this.chooseQuality(i + 1)));
    // The control is passed as the caller too; with the panel in its place, "this" inside these
    // methods would be the panel.
    this.nameButton.on('click', settings, settings.openChangeNamePanel);
    this.languageButton.on('click', settings, settings.openLangPanel);
    this.codeButton.on('click', settings, settings.openCDkeyPanel);
    this.serverButton.on('click', settings, settings.openSelectServerPanel);
    this.noticeButton.on('click', settings, settings.openNoticePanel);
    this.agreementLink.on('click', settings, settings.openUserAgreementPanel);
    this.privacyLink.on('click', settings, settings.openPrivacyPolicyPanel);
    this.ageLink.on('click', settings, settings.openAgeTipsPanel);
  }
  override onOpen() {
    // The name can change while the panel is open, as its own button leads to renaming, so the
    // name is shown again on that event.
    UserObj.ins.playerInfo.on('update_player_name', this, this.showPlayer);
    this.showPlayer();
    // A stored 0 means on, as in save below. Setting isOn only redraws the switch and raises no
    // "change", so showing the state does not save it again.
    this.musicSwitch.isOn = ClientSettingId.getValue(ClientSettingId.MUSIC) === 0;
    this.soundSwitch.isOn = ClientSettingId.getValue(ClientSettingId.SOUND) === 0;
    this.showQuality();
  }
  override onClose() {
    // Must name the same event, caller and method as in onOpen, or the listener would stay on
    // after closing.
    UserObj.ins.playerInfo.off('update_player_name', this, this.showPlayer);
  }

  /**
   * The order matters: a button's place plus 1 is its level, both for the clicks and for the
   * marking.
   */
  private get qualities(): GameButton[] {
    return [this.quality1, this.quality2, this.quality3];
  }

  private showPlayer() {
    const { playerInfo, serverName } = UserObj.ins;
    this.head.updateRole();
    this.nameLabel.text = playerInfo.playerName ?? '';
    this.serverLabel.text = `${serverName}  ID ${playerInfo.personId}`;
  }

  /** The best pictures are drawn sharper too, where the host lets them. */
  private chooseQuality(level: number) {
    // The model comes first, because showQuality reads the level back from it.
    SystemSettingModel.ins.setQualityLevel(level);
    // Called for the lower levels as well, so going from 3 to 2 passes false and takes the sharper
    // drawing back.
    SettingControl.ins.setIsHighQuality(level === 3);
    this.showQuality();
  }
  private showQuality() {
    this.qualities.forEach((choice, i) => {
      choice.color = i + 1 === SystemSettingModel.ins.qualityLevel ? chosen : notChosen;
    });
  }
}

function turn(props: ViewProps): ViewDescription {
  return { type: 'SwitchButton', props };
}
/**
 * The buttons stand at x 168, 276 and 384; at 102 wide they leave gaps of 6, and the last ends at
 * 486, inside the well that ends at 508. The var made here must match the fields quality1 to
 * quality3.
 */
function quality(level: number, label: string): ViewDescription {
  const place = { x: 60 + 108 * level, y: 448, width: 102, height: 46 };
  return button({ var: `quality${level}`, ...place, color: notChosen, label });
}
/**
 * The caller's props are spread last, so they win over the size and colour given here.
 */
function entry(props: ViewProps): ViewDescription {
  return button({ sizeType: 'size_1', color: 'c_style1', ...props });
}
/**
 * A plain text made to take clicks through mouseEnabled. Links 144 wide at x 68, 216 and 364 fill
 * the width of the wells above.
 */
function link(props: ViewProps): ViewDescription {
  return text({ y: 742, width: 144, align: 'center', fontSize: 18, underline: true, mouseEnabled: true, ...props });
}

/** The server counts 0 as on. */
function save(setting: number, { isOn }: SwitchButton) {
  // Music turned on is saved as [MUSIC, 0], turned off as [MUSIC, 1]. The comparisons with 0 in
  // onOpen are the other half of this rule and must change with it.
  ClientSettingId.saveSetting([setting, isOn ? 0 : 1]);
}
