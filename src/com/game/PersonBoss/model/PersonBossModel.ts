import type { MAPRESOURCE } from 'ResourceSystem/csv';
import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { MapresourceCfgObj } from 'ResourceSystem/data/MapresourceCfgObj';
import { PrivilegeCfgObj } from 'ResourceSystem/data/PrivilegeCfgObj';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { Privilege } from 'com/game/giftBag/model/GiftBagCfgObj';
import { CardKind, GiftBagModel } from 'com/game/giftBag/model/GiftBagModel';
import type { SM_PersonalBossDetail, SM_PersonalBossReward } from 'com/zkProtocol/personalboss';
import { EventDispatcher, single } from 'engine';

export const BOSS_MAP_TYPE = 101;
/** The configured value with the sweeps of a day without a card. */
const USUAL_SWEEPS = 103101;

/** A name that the feature screens may look up; the events are written as texts. */
export class PersonBossEvents {}

/** The ladder of bosses that the player fights alone. */
export class PersonBossModel extends EventDispatcher<'BOSS_ENTER_INFO' | 'BOSS_RESULT_INFO'> {
  static get ins() {
    return single(PersonBossModel);
  }

  enterInfo: SM_PersonalBossDetail | null = null;
  resultInfo: SM_PersonalBossReward | null = null;
  /** The highest map passed; 0 for none. */
  passMaxMapId = 0;
  challengeMaxMapId = 0;
  sweepTimes = 0;

  // Kept for the screens.
  minId = 100000;
  isChallengeRed = false;

  updateEnterInfo(info: SM_PersonalBossDetail) {
    this.enterInfo = info;
    this.passMaxMapId = info.passMaxMapId;
    this.challengeMaxMapId = info.challengeMaxMapId;
    this.sweepTimes = info.sweepTimes;
    this.event('BOSS_ENTER_INFO');
    BadgeMgr.ins.updateBadgeState(BadgeEnum.PERSON_INFO);
  }

  updateResultInfo(info: SM_PersonalBossReward) {
    this.resultInfo = info;
    this.event('BOSS_RESULT_INFO', info);
  }

  /** The map to challenge next, if there is one. */
  getNextMap(): MAPRESOURCE | undefined {
    const maps = MapresourceCfgObj.ins;
    return bossMap(this.passMaxMapId > 0 ? this.passMaxMapId + 1 : (maps.getMinIdByType(BOSS_MAP_TYPE) ?? 0));
  }

  /** Sweeps left today. */
  getSweepTime(): number {
    const maps = MapresourceCfgObj.ins;
    const map = this.passMaxMapId > 0 ? maps.getMapById(this.passMaxMapId) : maps.getFirstMapByType(BOSS_MAP_TYPE);
    return map ? this.getSweepsLeft(map) : 0;
  }
  getSweepsLeft(map: MAPRESOURCE): number {
    const allowance = hasPrivilege() ? map.sweepConsume.length : ConfigCfgObj.ins.getInteger(USUAL_SWEEPS);
    return Math.max(0, allowance - this.sweepTimes - (this.enterInfo?.privilegeUseTime ?? 0));
  }
  /** Of the next sweep; none past the end of the map's list. */
  getSweepPrice(map: MAPRESOURCE | undefined): number | undefined {
    return map?.sweepConsume[this.sweepTimes];
  }
  /** Goes by the price alone, whether or not a sweep is left. */
  isSweepFree(): boolean {
    return this.getSweepPrice(bossMap(this.passMaxMapId)) === 0;
  }
}

function bossMap(mapId: number | string): MAPRESOURCE | undefined {
  const map = MapresourceCfgObj.ins.getMapById(mapId);
  return map?.mapType === BOSS_MAP_TYPE ? map : undefined;
}

function hasPrivilege(): boolean {
  const cards = GiftBagModel.ins;
  const allowsMore = (card: number) => PrivilegeCfgObj.ins.GetCfg(card)?.presonBossSweep === 1;
  return (
    (allowsMore(Privilege.MONTH_CARD) && cards.getMonthRemainDay(CardKind.MONTH) > 0) ||
    (allowsMore(Privilege.LIFELONG_CARD) && cards.getLifeLongActiveState())
  );
}
