/*
 * Turns the answer to a draw into rewards for the pop-up and tells what the pool still holds. A
 * result is taken only if `eggFlag` was set beforehand; taking it clears the flag, so each shake
 * has to set it anew. Other answers merely have the event's button checked.
 */
import { FlyItemControl } from 'com/game/f1/effect/FlyItemControl';
import { drawnEntries } from 'com/game/lottery/model/drawnEntries';
import type { RewardDefines } from 'com/game/missionEnd/model/RewardDefines';
import { Lan } from 'com/lan/Lan';
import { ToolKit } from 'com/utils/ToolKit';
import { ZkUtil } from 'com/utils/ZkUtil';
import type { SM_LotteryDraw } from 'com/zkProtocol/lotterydraw';
import { EventDispatcher, timer } from 'engine';
import { CommonActivityCfgObj, EggQuality } from './CommonActivityCfgObj';
import { drawnEggs, EggActivity } from './eggs';
import type { ShakeEggControl } from './ShakeEggControl';
import { ShakeEggRedMgr } from './ShakeEggRedMgr';

const FLY_GAP_MS = 100;
const ENDED_TEXT = 10015;
const TIME_LEFT_NOTICE = 2003106;
const DAYS_OR_CLOCK = 5;

/** What the last shake has brought. */
export class ShakeEggModel extends EventDispatcher<'UPDATE_IS_LOTTERY' | 'UPDATE_SHOW_EFF'> {
  /** The `item` of each is the pool entry that it came from. */
  rewards: RewardDefines[] = [];
  /** The screens set it before a shake, so that the next result is taken. */
  eggFlag = false;
  /** Items that wait to fly into the bag, and notices that wait to be shown. */
  tempPkg: number[] = [];
  addAllMsg: string[] = [];
  id = 0;

  private _isLottery = false;

  constructor(private readonly control: ShakeEggControl) {
    super();
  }

  get isLottery(): boolean {
    return this._isLottery;
  }
  /**
   * Raises the event on every assignment, even if the value stays the same.
   */
  set isLottery(isShaking: boolean) {
    this._isLottery = isShaking;
    this.event('UPDATE_IS_LOTTERY');
  }

  updateData(answer: SM_LotteryDraw) {
    if (this.eggFlag) this.take(rewardsOf(answer));
    ShakeEggRedMgr.ins.updateIsShow();
  }
  onTryFlyItem() {
    // Each tick sends one item. With three waiting, the fourth tick finds the list empty and ends
    // the loop.
    if (this.tempPkg.length > 0) timer.loop(FLY_GAP_MS, this, this.flyNext);
  }

  getRewardInfo(): ReadonlyMap<number, number> {
    return drawnEggs();
  }
  /**
   * True once every entry of silver or better is used up. An entry with 2 eggs of which 1 is drawn
   * makes it false, and one that is absent from the map counts as undrawn.
   */
  noGoldAndSilver(): boolean {
    const drawn = drawnEggs();
    return !CommonActivityCfgObj.ins
      .getAllEggInfo(EggActivity.DRAW)
      .some(({ id, quality, totalNum }) => quality >= EggQuality.SILVER && totalNum > (drawn.get(id) ?? 0));
  }
  getTimeStr(seconds: number): string {
    if (seconds <= 0) return Lan.getLan(ENDED_TEXT);
    return ZkUtil.getMsgI18(TIME_LEFT_NOTICE, [ToolKit.timerFormat(seconds, DAYS_OR_CLOCK)]);
  }

  private take(rewards: RewardDefines[]) {
    this.isLottery = true;
    this.eggFlag = false;
    // An empty result uses up the flag but leaves the previous rewards and the pop-up alone.
    if (rewards.length === 0) return;
    // Stored before the call below, which passes no data along.
    this.rewards = rewards;
    this.control.updateRewardPop();
  }

  private flyNext() {
    const itemId = this.tempPkg.shift();
    if (itemId === undefined) timer.clear(this, this.flyNext);
    else FlyItemControl.ins.FlyItem(itemId);
  }
}

function rewardsOf(answer: SM_LotteryDraw): RewardDefines[] {
  // One drawn entry can give several rewards, and each of them is marked with the id of that
  // entry.
  return drawnEntries(answer).flatMap((entry) => {
    const rewards = ZkUtil.getRewardArrayByRewardId(entry.reward);
    for (const reward of rewards) reward.item = entry.id;
    return rewards;
  });
}
