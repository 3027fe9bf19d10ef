/*
 * Shows the state of the boss room the player is in, as ForestBossControl keeps it in curDungeon:
 * the boss's health, the loot owner, the players present and the buttons for acting there. Opening
 * subscribes to health changes and fills every label once. After that updateBossInfo, updateState
 * and updateList read the control afresh on each call, while a health message goes through
 * onBossHp straight to showHp. Closing undoes the subscription and the timers, and leaves the room
 * if the control still holds one.
 */
import type { GameButton } from 'com/common/component/GameButton';
import type { long } from 'com/common/connect/utils/long';
import { BaseBox } from 'com/f1/ui/BaseBox';
import { ChatControl } from 'com/game/chat/control/ChatControl';
import { ChatModel } from 'com/game/chat/model/ChatModel';
import { Channel } from 'com/game/chat/model/codes';
import { ForestBossControl } from 'com/game/forestBoss/control/ForestBossControl';
import type { FightScreen } from 'com/game/forestBoss/control/screens';
import { FULL_HP } from 'com/game/forestBoss/model/records';
import { BottomBtnControl } from 'com/game/mainview/bottombtn/BottomBtnControl';
import { image } from 'com/ui/frameParts';
import type { SM_NeutralBossChangeHp } from 'com/zkProtocol/neutral';
import type { NeutralBossPlayerVO } from 'com/zkProtocol/packet';
import { type Image, type Label, timer, type ViewDescription } from 'engine';
import { amount, say } from '../kit';
import { bossName, caption, lowButton, SIZE } from './parts';

/** Just above the room's scene. */
const FIGHT_KIND = 262;
/**
 * Shared by the background and the fill, so the two lie exactly over each other. The width is also
 * the full length that showHp scales down from.
 */
const BAR = { x: 88, y: 84, width: 400, height: 26, sizeGrid: '5,6,5,6' };
const LISTED_PLAYERS = 5;
const NEWS_MS = 2500;

/** What lies over a boss room: the boss's health, who is there and who owns the loot, and what the player can do. */
export class ForestBossFightPanel extends BaseBox implements FightScreen {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'BaseBox', props: { ...SIZE, centerX: 0, bottom: 0 }, child: [
      caption({ var: 'nameLabel', y: 44, fontSize: 28 }),
      image({ ...BAR, skin: 'skins/blood_f_bg.png' }),
      image({ ...BAR, var: 'bar', skin: 'skins/blood_f.png' }),
      caption({ var: 'hpLabel', y: 87, fontSize: 18 }),
      caption({ var: 'ownerLabel', y: 120, color: '#ffe27a' }),
      caption({ var: 'newsLabel', y: 730, fontSize: 26, color: '#9dff8a' }),
      caption({ var: 'listLabel', x: 24, y: 790, width: 528, align: 'left', fontSize: 18, leading: 6 }),
      lowButton('challengeButton', 0, 'c_style2'), lowButton('inspireButton', 1), lowButton('chatButton', 2), lowButton('leaveButton', 3),
    ],
  };

  declare nameLabel: Label;
  declare bar: Image;
  declare hpLabel: Label;
  declare ownerLabel: Label;
  declare newsLabel: Label;
  declare listLabel: Label;
  declare challengeButton: GameButton;
  declare inspireButton: GameButton;
  declare chatButton: GameButton;
  declare leaveButton: GameButton;
  private readonly control = ForestBossControl.ins;

  constructor() {
    super();
    this.layerKind = FIGHT_KIND;
    this.isNeedMask = this.isCanClose = this.isNeedBackPressedClose = false;
    this.startScale = 1;
  }

  /**
   * The button handlers are attached here and not in onOpen, because onClose takes none of them
   * off again.
   */
  override onFirstLoad() {
    const { control } = this;
    this.challengeButton.label = say('抢归属', 'Seize loot');
    this.inspireButton.label = say('鼓舞', 'Inspire');
    this.chatButton.label = say('聊天', 'Chat');
    this.leaveButton.label = say('离开', 'Leave');
    this.challengeButton.on('click', this, this.challenge);
    this.inspireButton.on('click', control, control.openForestBossInspirePanel);
    this.chatButton.on('click', null, openChat);
    this.leaveButton.on('click', null, () => control.exitMap());
  }

  override onOpen() {
    this.control.on('BOSS_CHANGE_HP', this, this.onBossHp);
    // Closing within 2.5 seconds of a victory drops the timer that would have blanked the message,
    // so old news has to be cleared on opening.
    this.showNews('');
    this.updateBossInfo();
    this.updateState();
  }

  override onClose() {
    const { control } = this;
    control.off('BOSS_CHANGE_HP', this, this.onBossHp);
    timer.clearAll(this);
    BottomBtnControl.ins.showUI(true);
    // A panel closed in some other way than by the Leave button must still take the player out.
    // Once curDungeon is empty there is nothing to leave, and no exit is asked for.
    if (control.curDungeon) control.exitMap();
  }

  updateBossInfo() {
    const { curCfg, curDungeon } = this.control;
    this.nameLabel.text = curCfg ? `${bossName(curCfg)} ${curCfg.levelShow}` : '';
    this.showHp(curDungeon?._info?.curHp, curDungeon?._info?.maxHp);
  }

  updateState() {
    const room = this.control.curDungeon;
    // Without a room or a main player the health counts as 0, so the player is treated as dead and
    // the challenge button stays disabled.
    const isAlive = (room?.mainPlayer?.hpPercent ?? 0) > 0;
    this.ownerLabel.text = room?.ownerName ? say(`归属：${room.ownerName}`, `Owner: ${room.ownerName}`) : '';
    // Seizing needs a living player and an owner who is someone else. Owner and main player are
    // compared by identity, so both fields must hold the same object when the loot is the player's
    // own.
    this.challengeButton.disabled = !isAlive || !room?.owner || room.owner === room.mainPlayer;
    // While the player is dead, the choice how to rise lies there.
    this.listLabel.visible = isAlive;
    this.updateList();
  }

  updateList() {
    const players = this.control.curDungeon?.m_showPlayers ?? [];
    // hpPercent counts in parts of FULL_HP: half of it gives 50%. Rounding up keeps a player with
    // a sliver of health at 1% instead of 0%.
    const line = ({ nickname, battleScore, hpPercent }: NeutralBossPlayerVO) =>
      `${nickname} · ${say('战力', 'Power')} ${amount(battleScore)} · ${Math.ceil((100 * hpPercent) / FULL_HP)}%`;
    this.listLabel.text = players.slice(0, LISTED_PLAYERS).map(line).join('\n');
  }

  showPkSucceed({ nickname }: NeutralBossPlayerVO) {
    this.showNews(say(`你击败了${nickname}`, `You have beaten ${nickname}`));
    timer.once(NEWS_MS, this, this.showNews, ['']);
  }

  private showNews(text: string) {
    this.newsLabel.text = text;
  }

  private onBossHp({ afterHp, maxHp }: SM_NeutralBossChangeHp) {
    this.showHp(afterHp, maxHp);
  }

  /**
   * Missing values draw a full bar without numbers, which is what shows before the room's info is
   * there. A zero `long` is still an object and passes the test, so a dead boss gives a share of 0
   * and hides the bar.
   */
  private showHp(hp?: long, most?: long) {
    const share = hp && most ? hp.toNumber() / most.toNumber() : 1;
    this.bar.visible = share > 0;
    // A quarter of the health gives 100 pixels. One percent would give 4, so the fill stops
    // shrinking at 13, half its height.
    this.bar.width = Math.max(BAR.height / 2, BAR.width * share);
    this.hpLabel.text = hp && most ? `${amount(hp)}/${amount(most)}` : '';
  }

  /**
   * The owner may have gone since the button was last updated, so he is looked up at the tap, and
   * without one nothing is sent.
   */
  private challenge() {
    const account = this.control.curDungeon?.owner?.account;
    if (account) this.control.protocol.neutralBossChallengeOwner(account);
  }
}

/**
 * The channel is chosen before the panel opens, so that the panel finds it already set.
 */
function openChat() {
  ChatModel.curChannelId = Channel.FIELD;
  ChatControl.ins.openCommonChatPanel();
}
