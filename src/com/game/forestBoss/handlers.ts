/*
 * Connects the field's server messages to the model and the control. News that is kept goes into
 * the model first and is announced by event afterwards, so listeners read fresh data. News about a
 * room goes to the room object, mostly through enteredRoom, which drops it while the player is
 * outside or still entering. The boss's detail and health pass by that gate and need just the room
 * object, which exists earlier.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { UserObj } from 'com/game/model/UserObj';
import type * as neutral from 'com/zkProtocol/neutral';
import type * as visible from 'com/zkProtocol/visible';
import { ForestBossControl } from './control/ForestBossControl';
import type { DungeonForestBoss } from './model/DungeonForestBoss';
import { ForestBossModel } from './model/ForestBossModel';

/** The room, once the player is wholly in it. What is said about a room at other times is dropped. */
function enteredRoom(): DungeonForestBoss | null {
  // The room object alone is not enough: it exists as soon as the scene has shown, while
  // isInDungeon waits for the fight screen too.
  const { isInDungeon, curDungeon } = ForestBossControl.ins;
  return isInDungeon ? curDungeon : null;
}

// The field.

export class SM_NeutralMapEnterHandler extends BaseHandler<neutral.SM_NeutralMapEnter> {
  override action() {
    ForestBossControl.ins.onMapEnter(this.message);
  }
}

/** The map has closed by then. */
export class SM_NeutralMapLeaveHandler extends BaseHandler<neutral.SM_NeutralMapLeave> {
  override action() {}
}

export class SM_NeutralBossKickHandler extends BaseHandler<neutral.SM_NeutralBossKick> {
  override action() {
    ForestBossControl.ins.onKick();
  }
}

export class SM_NeutralBossInfoHandler extends BaseHandler<neutral.SM_NeutralBossInfo> {
  override action() {
    // ForestBossControl.enterMoveMap reads this state and turns the player away when it is 1.
    ForestBossModel.ins.funState = this.message.state;
    ForestBossModel.ins.setNeutralBossMapInfoVO(this.message.neutralBossMapInfoVO);
    ForestBossControl.ins.event('ForestBossEvents_GET_BOSS_INFO');
  }
}

export class SM_NeutralBossPanelHandler extends BaseHandler<neutral.SM_NeutralBossPanel> {
  override action() {
    ForestBossModel.ins.setBossInfo(this.message);
    ForestBossControl.ins.event('ForestBossEvents_GET_BOSS_INFO');
    ForestBossControl.ins.event('UPDATE_BOSS_STATE');
  }
}

export class SM_NeutralBossUpdateHandler extends BaseHandler<neutral.SM_NeutralBossUpdate> {
  override action() {
    // One event for each boss that the model knows comes out of this call, and the general one
    // follows when the whole list is in.
    ForestBossControl.ins.doNeutralBossUpdate(this.message);
    ForestBossControl.ins.event('UPDATE_BOSS_STATE');
  }
}

export class SM_NeutralBossReliveNotifyHandler extends BaseHandler<neutral.SM_NeutralBossReliveNotify> {
  override action() {
    // Reading this property back need not give the id just assigned: it is 0, for example, when
    // the day's kills are used up.
    ForestBossModel.ins.aliveBoosId = this.message.bossId;
    MainTopControl.ins.mainTopBox?.showForestRebirthTip();
  }
}

export class SM_NeutralBossKillRecordHandler extends BaseHandler<neutral.SM_NeutralBossKillRecord> {
  override action() {
    ForestBossModel.ins.killVo = this.message;
    ForestBossControl.ins.event('UP_BOSSKILLRECORED_INFO');
  }
}

export class SM_NeutralBossDropRecordHandler extends BaseHandler<neutral.SM_NeutralBossDropRecord> {
  override action() {
    ForestBossModel.ins.dropVOList = this.message.dropVOList;
    ForestBossControl.ins.event('UP_BOSSDROPRECROD_INFO');
  }
}

export class SM_NeutralBossLinePanelHandler extends BaseHandler<neutral.SM_NeutralBossLinePanel> {
  override action() {
    ForestBossModel.ins.lineBossVos = this.message.neutralBossInfoVOS;
    ForestBossControl.ins.event('UP_LINE_BOSS_INFO');
  }
}

export class SM_NeutralMapLineInfoHandler extends BaseHandler<neutral.SM_NeutralMapLineInfo> {
  override action() {
    ForestBossModel.ins.mapLineInfo = this.message;
    ForestBossControl.ins.event('UP_MAPLINE_INFO');
  }
}

// Other players on the map.

export class SM_SeePlayerHandler extends BaseHandler<visible.SM_SeePlayer> {
  override action() {
    ForestBossModel.ins.updatePlayer(this.message.list);
  }
}

export class SM_ForgetPlayerHandler extends BaseHandler<visible.SM_ForgetPlayer> {
  override action() {
    ForestBossModel.ins.removePlayer(this.message.list);
  }
}

export class SM_MoveHandler extends BaseHandler<visible.SM_Move> {
  override action() {
    // Each move goes out as its own event, and the model is not told of it here.
    for (const move of this.message.list) ForestBossControl.ins.event('UPDATE_OTHER_MOVE', [move]);
  }
}

export class SM_MovePullBackHandler extends BaseHandler<visible.SM_MovePullBack> {
  override action() {
    ForestBossControl.ins.event('PULL_BACK', [this.message]);
  }
}

/** Somebody has entered a room, or is in none: then a room that still waits for its detail will get none. */
export class SM_NeutralBossEnterNotifyHandler extends BaseHandler<neutral.SM_NeutralBossEnterNotify> {
  override action() {
    const { playerId, bossId } = this.message;
    const control = ForestBossControl.ins;
    // Raised first, so listeners hear the news before the room may be left below.
    control.event('UPDATE_OTHER_FIGHT', this.message);
    const isAboutOther = !playerId.isEmpty() && !UserObj.ins.checkIsMyPlayer(playerId);
    // Null means that there is a room object still without its detail. With no room object the
    // left side is undefined, so the comparison fails and nothing is left.
    const awaitsDetail = control.curDungeon?._info === null;
    // An empty player id with boss 0 leaves the waiting room; the same message with another
    // player's id does not. The first argument, 0, means that the map is told of no room to come
    // back from.
    if (bossId === 0 && !isAboutOther && awaitsDetail) control.exitMap(0, true);
  }
}

// The room.

export class SM_NeutralBossEnterHandler extends BaseHandler<neutral.SM_NeutralBossEnter> {
  override action() {
    ForestBossControl.ins.doEnterMap(this.message.bossId);
  }
}

export class SM_NeutralBossDetailInfoHandler extends BaseHandler<neutral.SM_NeutralBossDetailInfo> {
  override action() {
    // Passed on as soon as the scene has shown. Going through enteredRoom would lose a detail that
    // comes while the fight screen is still opening.
    ForestBossControl.ins.curDungeon?.onBeginInfo(this.message);
  }
}

export class SM_NeutralBossChangeHpHandler extends BaseHandler<neutral.SM_NeutralBossChangeHp> {
  override action() {
    const control = ForestBossControl.ins;
    // Without a room object there is no event either; with one, the room is told before the
    // listeners.
    if (!control.curDungeon) return;
    control.curDungeon.NeutralBossChangeHp(this.message);
    control.event('BOSS_CHANGE_HP', this.message);
  }
}

export class SM_NeutralBossPlayerJoinHandler extends BaseHandler<neutral.SM_NeutralBossPlayerJoin> {
  override action() {
    enteredRoom()?.NeutralBossPlayerJoin(this.message);
  }
}

export class SM_NeutralBossPlayerLeaveHandler extends BaseHandler<neutral.SM_NeutralBossPlayerLeave> {
  override action() {
    enteredRoom()?.NeutralBossPlayerLeave(this.message);
  }
}

export class SM_NeutralBossPlayerDieHandler extends BaseHandler<neutral.SM_NeutralBossPlayerDie> {
  override action() {
    enteredRoom()?.NeutralBossPlayerDie(this.message);
  }
}

export class SM_NeutralBossPlayerReliveHandler extends BaseHandler<neutral.SM_NeutralBossPlayerRelive> {
  override action() {
    enteredRoom()?.NeutralBossPlayerRelive(this.message);
  }
}

export class SM_NeutralBossOwnerAlterHandler extends BaseHandler<neutral.SM_NeutralBossOwnerAlter> {
  override action() {
    enteredRoom()?.onOwnerChange(this.message);
  }
}

export class SM_NeutralBossPkResultHandler extends BaseHandler<neutral.SM_NeutralBossPkResult> {
  override action() {
    enteredRoom()?.onPlayersHpPerSec(this.message);
  }
}

export class SM_NeutralBossPkBattleEndHandler extends BaseHandler<neutral.SM_NeutralBossPkBattleEnd> {
  override action() {
    enteredRoom()?.onPkEnd(this.message);
  }
}

export class SM_NeutralBossPlayerChangeStateHandler extends BaseHandler<neutral.SM_NeutralBossPlayerChangeState> {
  override action() {
    enteredRoom()?.NeutralBossPlayerChangeState(this.message);
    // Asks for a refresh that comes 100 ms later and does nothing if the fight screen is closed by
    // then.
    ForestBossControl.ins.updateState();
  }
}

export class SM_NeutralBossInspireHandler extends BaseHandler<neutral.SM_NeutralBossInspire> {
  override action() {
    const { playerVO } = this.message;
    // Another player's value must not overwrite this player's own, and the message may come
    // without a player. The event below follows in each of these cases.
    if (playerVO && UserObj.ins.checkIsMyPlayer(playerVO.playerId))
      ForestBossModel.ins.inspireVal = playerVO.inspireValue;
    ForestBossControl.ins.event('UP_INSPIRE_INFO');
  }
}

export class SM_NeutralBossLootResultHandler extends BaseHandler<neutral.SM_NeutralBossLootResult> {
  override action() {
    enteredRoom()?.onBossDead(this.message);
    // The result opens even if the player is not in the room, whereas the room object hears of it
    // just while he is.
    ForestBossControl.ins.openEndPanel(this.message);
  }
}
