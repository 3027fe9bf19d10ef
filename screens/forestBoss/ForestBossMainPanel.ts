/*
 * Shows one line of the field as a strip twice as wide as the screen, with the hero, the other
 * players and the bosses on it. Opening builds a BossSpot for each room and a BossRole for the
 * hero, then subscribes to the control; closing gives them all back. A tap on the ground or a boss
 * ends in walkTo, which reports the move to the server and starts the walk on screen. Other
 * players come from the model's otherPlayerObj and move when messages say so. While the map is
 * shown, step runs on each frame to advance the roles and scroll the strip.
 */
import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import type { GameButton } from 'com/common/component/GameButton';
import { BaseBox } from 'com/f1/ui/BaseBox';
import { DisguiseControl } from 'com/game/disguise/DisguiseControl';
import { BossPlayerVO } from 'com/game/dungeon/vo/BossPlayerVO';
import { ForestBossControl } from 'com/game/forestBoss/control/ForestBossControl';
import type { LineMapScreen } from 'com/game/forestBoss/control/screens';
import { ForestBossCfgObj } from 'com/game/forestBoss/model/ForestBossCfgObj';
import { ForestBossModel } from 'com/game/forestBoss/model/ForestBossModel';
import { BossRole } from 'com/game/forestBoss/view/BossRole';
import { UserObj } from 'com/game/model/UserObj';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { PlayerHeadVO } from 'com/zkProtocol/disguise';
import type { SM_NeutralBossEnterNotify } from 'com/zkProtocol/neutral';
import type { MoveVO, SM_MovePullBack, VisiblePlayerVO } from 'com/zkProtocol/visible';
import { type Box, type Image, type Label, timer, type ViewDescription } from 'engine';
import { say } from '../kit';
import { BossSpot } from './BossSpot';
import { caption, killsText, lineName, lowButton, SIZE } from './parts';

/** Just below the room. */
const MAP_KIND = 260;
/**
 * 1152 pixels, so the strip can scroll by one screen width, 576.
 */
const STRIP = 2 * SIZE.width;
/** On tall phones its sky goes on above it, mirrored. */
const PICTURE = { x: -112, y: -128, width: 1376, height: 963, skin: 'res/unpack/main_bg_1_4.jpg' };
/** The bosses stand behind the path. Players walk along the middle of a row of tiles. */
const [BOSS_Y, PATH_Y] = [640, 725];
/** The hero stops so far before a boss. */
const RESPECT = 130;

type Looks = Pick<BossPlayerVO, 'playerId' | 'nickname' | 'allianceName' | 'serverId'>;

/** A line of the field: a strip of land with its bosses, on which the hero and other players walk. */
export class ForestBossMainPanel extends BaseBox implements LineMapScreen {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'BaseBox', props: { ...SIZE, centerX: 0, centerY: 0 }, child: [
      { type: 'Image', props: { centerX: 0, y: -488, width: 3000, height: 2000, skin: 'skins/mainview_down.png', mouseEnabled: true } },
      { type: 'Box', props: { var: 'mapMoveBox' }, child: [
        { type: 'Image', props: { ...PICTURE, scaleY: -1 } },
        { type: 'Image', props: { ...PICTURE, var: 'ground' } },
      ] },
      caption({ var: 'lineLabel', y: 96, fontSize: 32 }),
      caption({ var: 'killsLabel', y: 140 }),
      caption({ var: 'hintLabel', y: 872, fontSize: 20 }),
      lowButton('linesButton', 0), lowButton('killsButton', 1), lowButton('dropsButton', 2), lowButton('leaveButton', 3, 'c_style2'),
    ],
  };

  declare mapMoveBox: Box;
  declare ground: Image;
  declare lineLabel: Label;
  declare killsLabel: Label;
  declare hintLabel: Label;
  declare linesButton: GameButton;
  declare killsButton: GameButton;
  declare dropsButton: GameButton;
  declare leaveButton: GameButton;
  /**
   * Null while the map is closed. Code that timers or events can reach has to allow for that.
   */
  hero: BossRole | null = null;
  /** By the text of their id. */
  readonly others = new Map<string, BossRole>();
  private spots: BossSpot[] = [];
  private readonly control = ForestBossControl.ins;
  private readonly model = ForestBossModel.ins;

  constructor() {
    super();
    this.layerKind = MAP_KIND;
    this.isNeedMask = this.isCanClose = this.isNeedBackPressedClose = false;
    this.needHideTop = true;
    this.startScale = 1;
  }

  override onFirstLoad() {
    const { control } = this;
    const wire = (button: GameButton, label: string, tap: () => unknown) => {
      button.label = label;
      button.on('click', null, tap);
    };
    wire(this.linesButton, say('分线', 'Lines'), () => control.openForestBossPrvLineBossPanel());
    wire(this.killsButton, say('击败记录', 'Kills'), () => control.openForestBossRecordPanel());
    wire(this.dropsButton, say('掉落记录', 'Drops'), () => control.openForestBossDropLogPanel());
    wire(this.leaveButton, say('离开', 'Leave'), () => this.leave());
    this.hintLabel.text = say('点地面行走，点首领挑战', 'Tap the ground to walk, a boss to fight');
    // The tap is read in the coordinates of the moving box, so the scrolling is already accounted
    // for and walkTo gets a place on the strip.
    this.ground.on('click', null, () => this.walkTo(this.mapMoveBox.mouseX));
  }

  override onOpen() {
    const { model, mapMoveBox } = this;
    this.lineLabel.text = lineName(model.curLineId);
    // The spots are added before any walker, so players are drawn in front of the bosses.
    this.spots = ForestBossCfgObj.ins.getForestBossMapsByLineType(model.lineType).map((room) => {
      const spot = mapMoveBox.addChild(new BossSpot(room, BOSS_Y));
      return spot.on('click', this, this.approach, [room.id]);
    });
    const { personId, nickName, allianceName } = UserObj.ins.playerInfo;
    const looks = {
      playerId: personId,
      nickname: nickName ?? '',
      allianceName: allianceName ?? '',
      serverId: UserObj.ins.serverId,
    };
    this.hero = this.addWalker(looks, DisguiseControl.ins.model.currSkin, PlayerModel.ins.dezarId, this.birthPlace());
    this.listen('on');
    this.showOthers();
    // Comes after the hero is made, because it runs a step at once, and without a hero that step
    // would not place the strip.
    this.setShown(true);
  }

  override onClose() {
    this.listen('off');
    timer.clearAll(this);
    for (const role of [this.hero, ...this.others.values()]) role?.recover();
    for (const spot of this.spots) spot.recover();
    // showOthers skips an id that is already in the map. An entry left here would keep that player
    // from being drawn at the next opening.
    this.others.clear();
    this.spots = [];
    this.hero = null;
  }

  /**
   * One list serves both directions, so whatever onOpen subscribes onClose also removes. A new
   * event belongs here and needs no second entry.
   */
  private listen(how: 'on' | 'off') {
    const { control } = this;
    control[how]('UPDATE_BOSS_STATE', this, this.showState);
    control[how]('ForestBossEvents_GET_BOSS_INFO', this, this.showState);
    control[how]('UPDATE_OTHER_PLAYER', this, this.showOthers);
    control[how]('UPDATE_OTHER_MOVE', this, this.onMove);
    control[how]('UPDATE_OTHER_FIGHT', this, this.onFight);
    control[how]('PULL_BACK', this, this.onPullBack);
    control[how]('MOVE_TO_BOSS', this, this.approach);
    control[how]('UPDATE_PANEL_VISIBLE', this, this.setShown);
    control[how]('UPDATE_RELIVE_BORN', this, this.onReborn);
  }

  /** Under a room it rests. */
  private setShown(isShown: boolean) {
    this.visible = isShown;
    // Clearing first makes repeated calls harmless: showing the map twice still leaves one frame
    // loop and one timer. It also means that any other timer registered on this panel ends here.
    timer.clearAll(this);
    if (!isShown) return;
    timer.frameLoop(1, this, this.step);
    timer.loop(1000, this, this.showState);
    // Both run once right away, as the state would otherwise stay old for up to a second.
    this.step();
    this.showState();
  }

  private step() {
    const { hero } = this;
    if (!hero) return;
    hero.loop();
    for (const other of this.others.values()) other.loop();
    // Keeps the hero in the middle of the screen until an end of the strip is reached. At x 700
    // the box moves to -412; at 100 it stays at 0, and at 1100 it stops at -576.
    this.mapMoveBox.x = -Math.max(0, Math.min(hero.x - SIZE.width / 2, STRIP - SIZE.width));
  }

  private showState() {
    this.killsLabel.text = killsText();
    for (const spot of this.spots) spot.show();
  }

  /**
   * Brings the drawn players in line with the model: those who left are recovered, new ones are
   * added. Players already drawn are not touched, so a walk in progress is not interrupted.
   */
  private showOthers() {
    const { otherPlayerObj } = this.model;
    for (const [id, role] of this.others) {
      if (otherPlayerObj.has(id)) continue;
      role.recover();
      // A Map allows its current entry to be deleted during the loop, which then goes on with the
      // rest.
      this.others.delete(id);
    }
    for (const [id, player] of otherPlayerObj) if (!this.others.has(id)) this.others.set(id, this.addOther(player));
  }

  /**
   * A player whose showVo is missing is still drawn, with an empty name and zeros for the looks.
   */
  private addOther({ id, allianceName, showVo, x }: VisiblePlayerVO): BossRole {
    const { name, serverId = 0, skinDisguise = 0, dezarType = 0 } = showVo ?? {};
    const looks = { playerId: id, nickname: name ?? '', allianceName: allianceName ?? '', serverId };
    return this.addWalker(looks, skinDisguise, dezarType, x);
  }

  private addWalker(looks: Looks, currSkin: number, dezarType: number, x: number): BossRole {
    const role = this.mapMoveBox.addChild(new BossRole()).pos(x, PATH_Y);
    const showVO = Object.assign(new PlayerHeadVO(), { currSkin, dezarType });
    role.info = Object.assign(new BossPlayerVO(), looks, { showVO });
    // Walkers stand in front of the ground and the bosses, and would otherwise catch taps meant
    // for those.
    role.mouseEnabled = false;
    role.setAct('stand');
    return role;
  }

  /**
   * Draws a random whole x between two configured numbers, the first included and the second not:
   * 200 and 500 give 200 to 499. Equal numbers give that number.
   */
  private birthPlace(): number {
    const [from, to] = [this.model.bornPosCfgId, this.model.bornPosEndCfgId].map((id) =>
      ConfigCfgObj.ins.getInteger(id),
    );
    return from + Math.floor(Math.random() * (to - from));
  }

  /**
   * Sends the hero to a place on the strip and calls `arrived` when he gets there. The target is
   * rounded and held within 0 to 1151, so a tap at 1300 walks to 1151, and the server is told the
   * same target that the screen uses.
   */
  private walkTo(x: number, arrived?: () => void) {
    const { hero } = this;
    if (!hero) return;
    const targetX = Math.round(Math.max(0, Math.min(x, STRIP - 1)));
    this.control.protocol.reqNeutralMapMove(hero.x, targetX);
    // Drops the callback of the walk that this one replaces. Without it, a tap on the ground on
    // the way to a boss would still lead into his room at the end.
    hero.clearListeners('complete');
    if (arrived) hero.once('complete', null, arrived);
    hero.pathByCoo(targetX, PATH_Y, 0, false);
  }

  /**
   * Serves both a tap on a spot and the MOVE_TO_BOSS event. The hero stops 130 pixels to the left,
   * at 470 for a boss at 600, and the room is asked for only on arrival. An unknown room id does
   * nothing.
   */
  private approach(roomId: number) {
    const room = ForestBossCfgObj.ins.getForestBossMapById(roomId);
    if (room) this.walkTo(room.pos[0] - RESPECT, () => this.control.gotoBossPos(roomId));
  }

  /**
   * The map is keyed by text, so the id is turned into a string first. A move of a player who is
   * not drawn is ignored.
   */
  private onMove({ playerId, targetX }: MoveVO) {
    this.others.get(String(playerId))?.pathByCoo(targetX, PATH_Y, 0, false);
  }

  /** Who is in a room is only faintly on the map. */
  private onFight({ playerId, bossId }: SM_NeutralBossEnterNotify) {
    // A bossId of 0 means that the player is in no room, and makes him fully visible again.
    const role = this.others.get(String(playerId));
    if (role) role.alpha = bossId > 0 ? 0.5 : 1;
  }

  private onPullBack({ id, x }: SM_MovePullBack) {
    putAt(UserObj.ins.checkIsMyPlayer(id) ? this.hero : this.others.get(String(id)), x);
  }

  private onReborn() {
    putAt(this.hero, this.birthPlace());
  }

  /** A switch of lines closes the map as well, so closing alone says nothing to the server. */
  private leave() {
    this.control.protocol.reqNeutralMapLeave();
    this.close();
  }
}

/**
 * Sets a role down without walking. The path is stopped first, since a walk still running would
 * carry the role away again. A missing role is skipped.
 */
function putAt(role: BossRole | null | undefined, x: number) {
  role?.stopPath();
  role?.pos(x, PATH_Y);
}
