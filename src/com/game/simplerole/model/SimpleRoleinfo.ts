/*
 * Flat record of another player, with defaults until it is filled from the sender of a chat
 * message. Filling overwrites the instance in place, so use a new one for each player that must be
 * kept.
 */
import type { long } from 'com/common/connect/utils/long';
import type { Sender } from 'com/zkProtocol/chat';

/** What links to another player know of him. */
export class SimpleRoleinfo {
  playerId: long | null = null;
  name: string | null = null;
  job = 0;
  fightNum = 0;
  allianceName: string | null = null;
  level = 0;
  changejob = 0;
  rebirthLv = 0;
  account: string | null = null;
  honourId = 0;
  /** 1 is a game master. */
  gmLevel = 0;
  plat: string | null = null;
  orgPlat: string | null = null;
  serNum = 0;
  headUrl: string | null = null;

  /**
   * Leaves `account` as it was.
   */
  createByChatSender(sender: Sender) {
    this.playerId = sender.id;
    this.name = sender.nickName;
    this.job = sender.job;
    // A plain number is exact only up to 2^53.
    this.fightNum = sender.fightScore.toNumber();
    // An empty name becomes null, the same as the default.
    this.allianceName = sender.asuramName || null;
    this.level = sender.level;
    this.changejob = sender.changeJob;
    this.rebirthLv = sender.rebirth;
    this.honourId = sender.honourId;
    this.gmLevel = sender.gmLevel;
    this.plat = sender.plat;
    this.orgPlat = sender.orgPlat;
    this.serNum = sender.serverId;
    this.headUrl = sender.headUrl;
  }
}
