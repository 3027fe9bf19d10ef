/*
 * Holds the last tower info from the server and derives from it which levels are passed, how many
 * sweeps are left and which red dots show. `setTowerInfoData` replaces the state, refreshes the
 * dots and then raises the event, so listeners find both up to date. Until the first info arrives,
 * the getters fall back to zero or false. Level rows and opening days come from `RaceTowerCfgObj`,
 * the price list and the purchase limit from the config values.
 */
import type { RACETOWERTYPERESOURCE } from 'ResourceSystem/csv';
import { findRow } from 'ResourceSystem/data/rows';
import { OpenRequests } from 'com/common/connect/OpenRequests';
import { UIManager } from 'com/f1/ui/UIManager';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { leaveDungeon, openFailurePanel } from 'com/game/fightResult/results';
import { GuardCfgObj } from 'com/game/guard/model/GuardCfgObj';
import { GuardModel } from 'com/game/guard/model/GuardModel';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { ToolKit } from 'com/utils/ToolKit';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { ZkUtil } from 'com/utils/ZkUtil';
import type { Guard } from 'com/zkProtocol/item';
import {
  CM_BuyRaceTowerSweepTime,
  type RaceTowerVo,
  type SM_RaceFightResult,
  type SM_RaceTowerInfo,
} from 'com/zkProtocol/racetower';
import { EventDispatcher, Handler, single } from 'engine';
import { guardTypesOfRace } from './guardTypes';
import { RaceTowerCfgObj } from './RaceTowerCfgObj';
import { RaceTowerProtocol } from './RaceTowerProtocol';

const TOWER_FUNCTION = 31278;
const FAILURE_KIND = 31;
const Value = { MOST_BOUGHT: 203102, PRICES: 203103, NAMES: 203104 };
const Notice = { BUY_QUESTION: 2003501, ALL_BOUGHT: 2003511 };
/**
 * Each factor outranks those below it as long as level stays under 10,000, star under 1,000 and
 * quality under 100. Beyond that a lower factor would spill over into the next.
 */
const Weight = { IN_LINE_UP: 1_000_000_000, QUALITY: 10_000_000, STAR: 10_000 };

/** A name that the feature screens may look up; the event is written as a text. */
export class RaceTowerEvent {}

/** One tower for each race of guards, each open on some weekdays. */
export class RaceTowerModel extends EventDispatcher<'UPDATE_DATAINFO'> {
  static get ins() {
    return single(RaceTowerModel);
  }

  /**
   * A guard in the line-up with quality 4, star 3 and level 50 weighs 1,000,000,000 + 40,000,000 +
   * 30,000 + 50 = 1,040,030,050. An item without a config row counts as quality 0.
   */
  static getGuardWeight({ battleOn, itemModelId, star, level }: Guard): number {
    const quality = BagCfgObj.ins.getItemById(itemModelId)?.quality ?? 0;
    return (battleOn ? Weight.IN_LINE_UP : 0) + Weight.QUALITY * quality + Weight.STAR * star + level;
  }

  raceTowerVoMap: Map<number, RaceTowerVo> | null = null;
  info: SM_RaceTowerInfo | null = null;
  /** The race that the screens show. */
  race = 1;
  /** Race r stands at r - 1. Once the player has looked at a race, it shows no dots. */
  isClickRace = [false, false, false, false];

  setTowerInfoData(info: SM_RaceTowerInfo) {
    this.info = info;
    this.raceTowerVoMap = info.raceTowerVoMap;
    // The dots are worked out from `info` and `raceTowerVoMap`, so both must be set before.
    this.updateRed();
    this.event('UPDATE_DATAINFO');
  }

  raceFightResult(msg: SM_RaceFightResult) {
    if (!msg.win) return openFailurePanel(FAILURE_KIND);
    const callback = Handler.create(null, leaveDungeon, null, false);
    UIManager.ins.openModuleByName('sub.raceTower.view.RaceTowerWinPanel', '', {
      itemInfos: msg.itemInfos,
      msg,
      callback,
    });
  }

  /**
   * A tower's level is the highest one passed: at level 5, the rows of levels 1 to 5 give true and
   * level 6 gives false. An unknown id or a race without a tower gives false.
   */
  isPass(id: number): boolean {
    const row = RaceTowerCfgObj.ins.getRaceTowerById(id);
    const tower = row && this.raceTowerVoMap?.get(row.race);
    return tower ? row.level <= tower.level : false;
  }
  isOpenByRace(race: number): boolean {
    const row = RaceTowerCfgObj.ins.getRaceTowerTypeById(race);
    // A race without a row counts as open every day.
    return !row || isOpenToday(row);
  }
  /** The first race whose tower is open today; 0 for none. */
  getOpenRace(): number {
    return findRow(RaceTowerCfgObj.ins.typeMap, isOpenToday)?.id ?? 0;
  }
  getRaceName(race: number): string {
    const names: string[] = ConfigValueHelper.getArray(Value.NAMES);
    // Entries have the form `id_name`, so `2_X` gives `X` for race 2. A race that is not listed
    // gets an empty text.
    return names.map((entry) => entry.split('_')).find(([id]) => Number(id) === race)?.[1] ?? '';
  }

  getTypeByRace(race: number): readonly number[] {
    return guardTypesOfRace[race] ?? [];
  }
  getHeroAryByCamp(race: number): Guard[] {
    const typeOf = ({ itemModelId }: Guard) => GuardCfgObj.ins.getGuardBaseObj(itemModelId)?.type ?? 0;
    // A guard without a config row gets type 0, which no race lists, so it is left out.
    return GuardModel.ins.guardPropsList.filter((guard) => this.getTypeByRace(race).includes(typeOf(guard)));
  }
  /** The best first. */
  sortGuard(a: Guard, b: Guard): number {
    // Subtracting a from b puts the heavier guard first. The higher model id decides only between
    // equal weights.
    return RaceTowerModel.getGuardWeight(b) - RaceTowerModel.getGuardWeight(a) || b.itemModelId - a.itemModelId;
  }

  /** Sweeps left, free and bought. */
  getHasNum(): number {
    return this.info ? this.info.freeSweepTime + this.info.paySweepTimes : 0;
  }
  /** When the next free sweep comes, in milliseconds. */
  getTime(): number {
    return this.info?.nextRecoverTime.toNumber() ?? 0;
  }
  getPaySweepTimesByToday(): number {
    return this.info?.paySweepTimesByToday ?? 0;
  }

  /** Asks whether to buy a sweep. The price is known once the last purchase is answered. */
  onAddHandler(race: number) {
    if (OpenRequests.ins.has(CM_BuyRaceTowerSweepTime)) return;
    const bought = this.getPaySweepTimesByToday();
    const left = ConfigValueHelper.getInteger(Value.MOST_BOUGHT) - bought;
    if (left <= 0) return NoticeControl.ins.noticeConfig(Notice.ALL_BOUGHT);
    const prices: number[] = ConfigValueHelper.getArray(Value.PRICES);
    // The number bought is also the index of the next price: with prices 10, 20, 30 and one
    // bought, the next costs 20. Past the end of the list the last price holds.
    const question = NoticeControl.ins.getNoticeConfig(Notice.BUY_QUESTION, [prices[bought] ?? prices.at(-1), left]);
    ZkUtil.showMsgBox(
      question,
      Handler.create(null, () => RaceTowerProtocol.ins.reqBuyRaceTowerSweepTime(race, 1)),
    );
  }

  updateRed() {
    // While the function is closed, the dots keep their last values.
    if (!UIOperUtil.checkOpen(TOWER_FUNCTION)) return;
    const hasFreeSweep = (this.info?.freeSweepTime ?? 0) > 0;
    for (const [race, { level }] of this.raceTowerVoMap ?? []) {
      const isCalling = this.isOpenByRace(race) && !this.isClickRace[race - 1];
      // The two dots exclude each other: level 0 calls for a first challenge, a higher level for a
      // sweep, and that only while a free one is left. Both are written on each run, so a dot that
      // no longer applies goes out.
      ReddotControl.ins.SetValue(ReddotConst.RaceTower_Challenge + race, isCalling && level <= 0);
      ReddotControl.ins.SetValue(ReddotConst.RaceTower_Saodang + race, isCalling && level > 0 && hasFreeSweep);
    }
  }
}

/**
 * A row without `openTime` is never open.
 */
function isOpenToday({ openTime }: RACETOWERTYPERESOURCE): boolean {
  return openTime?.includes(ToolKit.getServerDate().weekdayFromSunday) ?? false;
}
