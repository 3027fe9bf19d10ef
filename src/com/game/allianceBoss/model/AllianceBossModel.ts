/*
 * Holds what the server last said about the alliance's boss, together with the damage on show, and
 * tells listeners when either changes. The getters fall back to 0 until the first info arrives, so
 * screens can read them at any time.
 */
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import type { SM_AllianceBossBattleResult, SM_AllianceBossMainInfo } from 'com/zkProtocol/allianceboss';
import { EventDispatcher, single } from 'engine';

export class AllianceBossModel extends EventDispatcher<'UPDATE_INFO' | 'UPDATE_DAMAGE'> {
  static get ins() {
    return single(AllianceBossModel);
  }

  allianceBossBattleResult: SM_AllianceBossBattleResult | null = null;
  private info: SM_AllianceBossMainInfo | null = null;
  private damage = 0;

  set AllianceBossMainInfo(info: SM_AllianceBossMainInfo) {
    // Stored before the badge and the event, so that whoever reacts to them reads the new values.
    this.info = info;
    BadgeMgr.ins.updateBadgeState(BadgeEnum.AllianceBoss);
    this.event('UPDATE_INFO');
  }

  /** The damage that the screens show. */
  get bossDmg(): number {
    return this.damage;
  }
  set bossDmg(damage: number) {
    // Never below 0: a value of -5 is kept as 0, and the event carries that 0 as well.
    this.damage = Math.max(damage, 0);
    this.event('UPDATE_DAMAGE', this.damage);
  }

  get bossId(): number {
    return this.info?.bossId ?? 0;
  }
  /** Fights left. */
  get remainNumber(): number {
    return this.info?.remainNumber ?? 0;
  }
  /** In the server's milliseconds. */
  get settleTime(): number {
    return this.info?.settleTime.toNumber() ?? 0;
  }

  checkRed(): boolean {
    return this.remainNumber > 0;
  }
}
