/*
 * Sends the requests of the champion arena and of its copy, which has message types of its own and
 * so a second set of methods. Nothing is returned here; the answers reach ArenaNewModel through
 * the message handlers.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import {
  CM_ArenaChallenge,
  CM_ArenaRecords,
  CM_BuyArenaTicket,
  CM_FreshArenaTarget,
  CM_OpenArenaKingRank,
  CM_OpenArenaRank,
} from 'com/zkProtocol/arenaNew';
import {
  CM_ArenaChallenge_Copy,
  CM_ArenaRecords_Copy,
  CM_BuyArenaTicket_Copy,
  CM_FreshArenaTarget_Copy,
  CM_OpenArenaRank_Copy,
} from 'com/zkProtocol/newarenacopy';
import { single } from 'engine';

export class ArenaNewProtocol extends BaseProtocol {
  static get ins() {
    return single(ArenaNewProtocol);
  }

  /**
   * The model uses this as well, to learn the own rank for setPopBtnHandler.
   */
  SendOpenArenaRank() {
    this.request(CM_OpenArenaRank);
  }
  SendFreshArenaTarget() {
    this.request(CM_FreshArenaTarget);
  }
  /**
   * An opponent is named by id and server together. The id stays a long, as a plain number cannot
   * hold every 64-bit value exactly.
   */
  SendArenaChallenge(playerId: long, server: number) {
    this.request(CM_ArenaChallenge, { playerId, server });
  }
  SendArenaBuyTicket(num: number) {
    this.request(CM_BuyArenaTicket, { num });
  }
  /**
   * The answer itself makes the model open the list, so the caller need not.
   */
  SendArenaKingList() {
    this.request(CM_OpenArenaKingRank);
  }
  SendArenaRecord() {
    this.request(CM_ArenaRecords);
  }

  SendCopyOpenArenaRank() {
    this.request(CM_OpenArenaRank_Copy);
  }
  SendCopyFreshArenaTarget() {
    this.request(CM_FreshArenaTarget_Copy);
  }
  SendCopyArenaChallenge(playerId: long, server: number) {
    this.request(CM_ArenaChallenge_Copy, { playerId, server });
  }
  SendCopyArenaBuyTicket(num: number) {
    this.request(CM_BuyArenaTicket_Copy, { num });
  }
  SendCopyArenaRecord() {
    this.request(CM_ArenaRecords_Copy);
  }
}
