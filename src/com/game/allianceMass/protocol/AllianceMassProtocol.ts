/*
 * Sends the requests of the alliance hunt, each method passing one message class and its fields to
 * the inherited `request`. No method returns an answer or keeps state, so callers have to wait
 * until the server's messages have reached `AllianceMassModel`. The message classes are used as
 * values here, hence the plain import of `wire`.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import * as wire from 'com/zkProtocol/allianceassemble';
import { single } from 'engine';

export class AllianceMassProtocol extends BaseProtocol {
  static get ins() {
    return single(AllianceMassProtocol);
  }

  /** Asks for the teams of the hunt. */
  reqLoadAssemble() {
    this.request(wire.CM_LoadAssemble);
  }
  reqCreateAssemble(targetId: number) {
    this.request(wire.CM_CreateAssemble, { targetId });
  }
  reqJoinAssemble(assembleId: long) {
    this.request(wire.CM_JoinAssemble, { assembleId });
  }
  reqQuitAssemble() {
    // Names no team, so the server must know the sender's own.
    this.request(wire.CM_QuitAssemble);
  }
  reqDismissAssemble() {
    this.request(wire.CM_DismissAssemble);
  }
  /** Sends a member away. */
  reqRejectAssemble(playerId: long) {
    this.request(wire.CM_RejectAssemble, { playerId });
  }
  reqInviteAssemble() {
    this.request(wire.CM_InviteAssemble);
  }
  reqLoadAssembleAttr(assembleId: long) {
    this.request(wire.CM_LoadAssembleAttr, { assembleId });
  }

  /** Renews the time in which the player joins by himself. */
  reqUpdateAutoAssembleTime() {
    this.request(wire.CM_UpdateAutoAssembleTime);
  }
  reqStopAutoMatch() {
    this.request(wire.CM_StopAutoMatch);
  }
  /** Puts out the daily red dot. */
  reqRedRead() {
    this.request(wire.CM_RedRead);
  }

  reqAssembleRecord(begin: number, end: number) {
    // The `begin` of the answer, not of this call, decides where `AllianceMassModel` stores the
    // rows.
    this.request(wire.CM_AssembleRecord, { begin, end });
  }
  reqAssembleCountRecord(begin: number, end: number) {
    this.request(wire.CM_AssembleCountRecord, { begin, end });
  }
}
