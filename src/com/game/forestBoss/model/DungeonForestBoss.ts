/*
 * Turns the server's messages about one boss room into player records and into calls on the scene.
 * `onBeginInfo` lays the ground: it fills the list of shown players, finds the own player and the
 * owner in it, and has the figures drawn. Later messages look a player up by id, write to his hit
 * point record in the map shared with the scene, and ask the control to refresh. `m_pass` closes
 * the records: once it is set, `addPkHp` and `setState` change nothing.
 */
import type { FORESTBOSSRESOURCE } from 'ResourceSystem/csv/adventure';
import type { long } from 'com/common/connect/utils/long';
import { BottomBtnControl } from 'com/game/mainview/bottombtn/BottomBtnControl';
import { UserObj } from 'com/game/model/UserObj';
import { ToolKit } from 'com/utils/ToolKit';
import type * as wire from 'com/zkProtocol/neutral';
import type { NeutralBossPlayerVO } from 'com/zkProtocol/packet';
import { EventDispatcher } from 'engine';
import { ForestBossControl } from '../control/ForestBossControl';
import type { BossMapPanel } from '../view/BossMapPanel';
import { ForestBossCfgObj } from './ForestBossCfgObj';
import { ForestBossModel } from './ForestBossModel';
import { MapForestBossPkHpVo } from './records';

type Player = NeutralBossPlayerVO;

const isMe = (id: long | null) => UserObj.ins.checkIsMyPlayer(id);

/** A boss room while the player is in it: who is there, how they fare, and who owns the loot. It directs the scene. */
export class DungeonForestBoss extends EventDispatcher {
  curCfg: FORESTBOSSRESOURCE | null = null;
  /** The boss has fallen, or the room is left. */
  m_pass = false;
  /** By the text of the player's id. The scene reads the same map. */
  m_pkHps = new Map<string, MapForestBossPkHpVo>();
  /** In the order of their coming. */
  m_showPlayers: Player[] = [];
  /**
   * The same object as in `m_showPlayers`, not a second record. Once it is set, `onBeginInfo`
   * refuses another detail, and `onPkEnd` needs it.
   */
  m_mainPlayer: Player | null = null;
  m_owner: Player | null = null;
  /**
   * Kept apart from `m_owner` because `onBossDead` can replace the name alone, from the loot
   * message.
   */
  m_ownerName = '';
  m_ownerAllianceId: long | null = null;
  /** The room as it was at the entry. */
  _info: wire.SM_NeutralBossDetailInfo | null = null;
  private readonly control = ForestBossControl.ins;

  constructor(public mapPanel: BossMapPanel) {
    super();
  }

  get m_playerNum(): number {
    return this.m_showPlayers.length;
  }
  get playerNum(): number {
    return this.m_playerNum;
  }
  get mainPlayer(): Player | null {
    return this.m_mainPlayer;
  }
  get owner(): Player | null {
    // For the own player this is `m_mainPlayer`, so both getters hand out one object.
    return this.m_owner && isMe(this.m_owner.playerId) ? this.m_mainPlayer : this.m_owner;
  }
  get ownerName(): string {
    return this.m_ownerName;
  }
  get ownerAllianceId(): long | null {
    return this.m_ownerAllianceId;
  }

  OnEnter() {
    this.curCfg = this.control.curCfg;
  }
  OnExit() {
    // A new map instead of `clear()`, so the map that was handed to the scene keeps its records.
    this.m_pkHps = new Map();
    this.m_pass = true;
  }

  onBeginInfo(detail: wire.SM_NeutralBossDetailInfo) {
    this._info = detail;
    if (this.m_mainPlayer) {
      console.error('boss room: the detail has come twice');
      return;
    }
    const { mapPanel } = this;
    mapPanel.setPkHps(this.m_pkHps);
    for (const player of detail.joinPlayers) {
      // A join may have come before the detail. Without this removal the player would stand in the
      // list twice.
      this.removeShowPlayer(player.playerId);
      // Comes before `addShowPlayer`, whose event hands out the record: listeners then find the
      // state already in it.
      this.setState(player.playerId, player.state, null);
      this.addShowPlayer(player);
      if (isMe(player.playerId)) ForestBossModel.ins.inspireVal = player.inspireValue;
    }
    this.m_mainPlayer = this.m_showPlayers.find(({ playerId }) => isMe(playerId)) ?? null;
    // Needs the filled list. An owner who is not in it counts as no owner, with an empty name.
    this.setOwner(this.getShowPlayer(detail.bossOwnerId));
    mapPanel.setOwnerId(this.m_owner?.playerId ?? null);
    // There are places for only so many, and these two must be seen.
    for (const player of new Set([this.m_mainPlayer, this.m_owner, ...this.m_showPlayers])) {
      // The set keeps the order of insertion and drops repeats: with own A, owner B and the list
      // C, B, A, the figures are made as A, B, C. The check skips a missing own player or owner.
      if (player) mapPanel.createPlayers(player);
    }
    const room = ForestBossCfgObj.ins.getForestBossMapById(detail.bossId);
    if (room) mapPanel.createMonster(room.objectId, this.curCfg?.levelShow ?? '');
    BottomBtnControl.ins.showUI(false);
    this.control.updateState();
    this.control.updateBossInfo();
  }

  NeutralBossPlayerJoin({ joinPlayer }: wire.SM_NeutralBossPlayerJoin) {
    if (this.m_pass || !joinPlayer) return;
    // A repeated join adds no second record, but the scene is still asked to draw the player.
    if (!this.getShowPlayer(joinPlayer.playerId)) this.addShowPlayer(joinPlayer);
    this.mapPanel.createPlayers(joinPlayer);
    this.tellPlayersChanged();
  }

  NeutralBossPlayerLeave({ playerId }: wire.SM_NeutralBossPlayerLeave) {
    if (this.m_pass) return;
    if (isMe(playerId)) {
      this.control.exitMap(this.curCfg?.id);
      return;
    }
    // Only the list forgets him. His entry in `m_pkHps` stays, and `obtainPkVo` takes it up again
    // if he comes back.
    this.removeShowPlayer(playerId);
    this.mapPanel.removePlayer(playerId);
    this.tellPlayersChanged();
  }

  NeutralBossPlayerChangeState({ playerId, state, targetPlayerId }: wire.SM_NeutralBossPlayerChangeState) {
    this.setState(playerId, state, targetPlayerId);
  }

  onOwnerChange({ newOwner }: wire.SM_NeutralBossOwnerAlter) {
    if (this.m_pass) return;
    if (!this._info) {
      console.error('boss room: a change of owner has come before the detail');
      return;
    }
    // The scene gets the id even if no shown player has it, while `setOwner` then clears owner,
    // name and alliance.
    this.mapPanel.setOwnerId(newOwner);
    this.setOwner(this.getShowPlayer(newOwner));
    if (this.m_owner) this.settleHp(this.m_owner);
    this.tellPlayersChanged();
  }

  onPlayersHpPerSec({ playerId, pkEndTime, afterHpPercent, beforeHpPercent }: wire.SM_NeutralBossPkResult) {
    const player = this.getShowPlayer(playerId);
    // Stands before the end time is read, so a message about somebody not shown is dropped whole.
    if (this.m_pass || !player) return;
    // Kept on the player too, because `settleHp` later takes the value from there. A fall from
    // 10000 to 7500 leaves 7500 here and both numbers in the record.
    player.hpPercent = afterHpPercent;
    this.addPkHp(playerId, pkEndTime.toNumber(), afterHpPercent, beforeHpPercent);
  }

  onPkEnd({ attackerShowPlayerId, defenderShowPlayerId, winnerShowPlayerId }: wire.SM_NeutralBossPkBattleEnd) {
    if (this.m_pass) return;
    if (!this.m_mainPlayer) {
      console.error('boss room: the end of a challenge has come before the own record');
      return;
    }
    this.control.updateState();
    if (!isMe(winnerShowPlayerId)) return;
    // The beaten one is the other side: the defender if the own player attacked, otherwise the
    // attacker. If he is no longer listed, no success is shown.
    const beaten = this.getShowPlayer(isMe(attackerShowPlayerId) ? defenderShowPlayerId : attackerShowPlayerId);
    if (beaten) this.control.showPkSucceed(beaten);
  }

  NeutralBossChangeHp({ beforeHp, afterHp }: wire.SM_NeutralBossChangeHp) {
    // A loss counts as positive: from 5000 to 4200 gives 800.
    if (!this.m_pass) this.mapPanel.updateDamge(beforeHp.toNumber() - afterHp.toNumber());
  }

  /** Counts also when the boss has fallen. */
  NeutralBossPlayerDie(death: wire.SM_NeutralBossPlayerDie) {
    const { playerId } = death;
    // Takes away the figure only. The player stays in `m_showPlayers` with 0 hit points, where
    // `NeutralBossPlayerRelive` finds him.
    this.mapPanel.removePlayer(playerId);
    const dead = this.getShowPlayer(playerId);
    if (dead) {
      dead.hpPercent = 0;
      this.settleHp(dead);
    }
    // Somebody who had no place takes the free one.
    for (const player of this.m_showPlayers) this.mapPanel.createPlayers(player);
    if (isMe(playerId)) this.control.openRelivePanel(death);
    this.control.updateState();
  }

  NeutralBossPlayerRelive({ joinPlayer }: wire.SM_NeutralBossPlayerRelive) {
    if (this.m_pass || !joinPlayer) return;
    const shown = this.getShowPlayer(joinPlayer.playerId);
    if (shown) {
      shown.hpPercent = joinPlayer.hpPercent;
      this.settleHp(shown);
    } else this.addShowPlayer(joinPlayer);
    this.mapPanel.createPlayers(joinPlayer);
    if (isMe(joinPlayer.playerId)) this.control.closeRelivePanel();
    this.control.updateState();
  }

  onBossDead({ ownerPlayer }: wire.SM_NeutralBossLootResult) {
    if (this.m_pass) return;
    // Set before the rest, so a second loot message stops at the check above.
    this.m_pass = true;
    this.control.closeRelivePanel();
    this.mapPanel.stop();
    this.mapPanel.setMonsterDead();
    if (ownerPlayer) this.m_ownerName = ownerPlayer.nickname ?? '';
  }

  /** The hit points of a shown player go from `oldHp` to `curHp` until that time of the server. */
  addPkHp(playerId: long, endTime: number, curHp: number, oldHp: number) {
    // Players who are not in the list get no hit points, so `addShowPlayer` must push before it
    // settles.
    if (this.m_pass || !this.getShowPlayer(playerId)) return;
    const record = this.obtainPkVo(playerId);
    record.beginTime = ToolKit.getServerTimeMS();
    record.delayTime = Math.max(endTime, 0);
    record.curHp = curHp;
    record.oldHp = oldHp;
    this.control.event('PLAYER_CHANGE_HP', [record]);
  }
  getPkVo(playerId: long): MapForestBossPkHpVo | undefined {
    return this.m_pkHps.get(String(playerId));
  }

  getShowPlayer(id: long): Player | undefined {
    // Ids are objects, so they are compared with `equal`; `===` would tell apart two objects for
    // one id. For the same reason the map's keys are strings.
    return this.m_showPlayers.find(({ playerId }) => playerId.equal(id));
  }
  removeShowPlayer(id: long) {
    this.m_showPlayers = this.m_showPlayers.filter(({ playerId }) => !playerId.equal(id));
  }

  private addShowPlayer(player: Player) {
    this.m_showPlayers.push(player);
    this.settleHp(player);
  }

  /** His hit points are those of his record, at once. */
  private settleHp({ playerId, hpPercent }: Player) {
    this.addPkHp(playerId, 0, hpPercent, hpPercent);
  }

  /**
   * Unlike `addPkHp` it does not ask whether the player is shown, which lets `onBeginInfo` call it
   * before the player is listed.
   */
  private setState(playerId: long, state: number, targetId: long | null) {
    if (this.m_pass) return;
    const record = this.obtainPkVo(playerId);
    record.state = state;
    record.targetId = targetId;
  }

  /**
   * One record per player is reused and changed in place: `setState` leaves the hit points alone,
   * and `addPkHp` leaves state and target. A new record has NaN as hit points until `addPkHp`
   * fills them.
   */
  private obtainPkVo(playerId: long): MapForestBossPkHpVo {
    const record = this.getPkVo(playerId) ?? new MapForestBossPkHpVo();
    record.id = playerId;
    this.m_pkHps.set(String(playerId), record);
    return record;
  }

  private setOwner(owner: Player | undefined) {
    this.m_owner = owner ?? null;
    this.m_ownerName = owner?.nickname ?? '';
    this.m_ownerAllianceId = owner?.allianceId ?? null;
  }

  /**
   * For changes of who is there or who owns the loot. Deaths and revivals refresh the state alone.
   */
  private tellPlayersChanged() {
    this.control.updateState();
    this.control.updateList();
  }
}
