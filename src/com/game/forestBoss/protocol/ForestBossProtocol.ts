/*
 * Gives the requests of the field and its boss rooms a method each, which packs the arguments into
 * a message and passes it to `request`. Nothing is returned or checked here: callers vouch for the
 * values, and answers arrive as separate server messages.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import * as wire from 'com/zkProtocol/neutral';
import { single } from 'engine';

export class ForestBossProtocol extends BaseProtocol {
  static get ins() {
    return single(ForestBossProtocol);
  }

  /** Enters the field, or switches to another line. */
  reqNeutralMapEnter(line: number) {
    this.request(wire.CM_NeutralMapEnter, { line });
  }
  reqNeutralMapEnterFinish(line: number) {
    this.request(wire.CM_NeutralMapEnterFinish, { line });
  }
  reqNeutralMapLeave() {
    this.request(wire.CM_NeutralMapLeave);
  }
  /**
   * A walk is told by two x values alone; no y is sent.
   */
  reqNeutralMapMove(currentX: number, targetX: number) {
    this.request(wire.CM_NeutralMapMove, { currentX, targetX });
  }

  /** Asks for the bosses of the line that the player is on. */
  getNeutralBossInfos(lineId: number) {
    this.request(wire.CM_NeutralBossPanel, { lineId });
  }
  /** Asks for the bosses of any line, to look at. */
  neutralBossLinePanel(lineId: number) {
    this.request(wire.CM_NeutralBossLinePanel, { lineId });
  }
  neutralMapLineInfo() {
    this.request(wire.CM_NeutralMapPanel);
  }
  /** Names all the rooms that the player follows. */
  neutralBossAttention(bossIds: number[]) {
    this.request(wire.CM_NeutralBossFocus, { bossIds });
  }
  neutralBossDropRecord() {
    this.request(wire.CM_NeutralBossDropRecord);
  }
  neutralBossKillRecord(bossId: number) {
    this.request(wire.CM_NeutralBossKillRecord, { bossId });
  }

  /**
   * Both arguments are numbers, so the compiler does not notice a swap: the boss comes first, then
   * the line, though the message lists them the other way round.
   */
  tosNeutralBossEnter(bossId: number, lineId: number) {
    this.request(wire.CM_NeutralBossEnter, { lineId, bossId });
  }
  /**
   * The second step of an entry. One that is broken off before the room's screen arrives must not
   * send it.
   */
  toNeutralBossEnterFinish(bossId: number, lineId: number) {
    this.request(wire.CM_NeutralBossEnterFinish, { lineId, bossId });
  }
  neutralBossExit() {
    this.request(wire.CM_NeutralBossLeave);
  }
  neutralBossMapInspire(bossId: number) {
    this.request(wire.CM_NeutralBossInspire, { bossId });
  }
  neutralMapRelive(bossId: number, isFree: boolean) {
    this.request(wire.CM_NeutralBossPlayerRelive, { bossId, isFree });
  }
  neutralBossChallengeOwner(pkAccount: string) {
    this.request(wire.CM_NeutralBossLoot, { pkAccount });
  }
}
