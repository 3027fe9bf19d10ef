import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { OpenRequests } from 'com/common/connect/OpenRequests';
import { UIManager } from 'com/f1/ui/UIManager';
import { BattleMapControl } from 'com/game/battleVision/control/BattleMapControl';
import { RoundType } from 'com/game/fishing/module/FishingEnum';
import { CM_FishStart } from 'com/zkProtocol/fish';
import { EventDispatcher, single } from 'engine';
import type { FishingChampionshipsEvent } from '../enum/codes';
import { FishingChampionshipsModel } from '../model/FishingChampionshipsModel';
import { FishingChampionshipsProtocol } from '../protocol/FishingChampionshipsProtocol';

const SUMMON_ITEM = 105709;
const MAIN_PANEL = 'sub.fishingChampionships.view.FishingChampionshipsMainPanel';

export class FishingChampionshipsControl extends EventDispatcher<
  Exclude<keyof typeof FishingChampionshipsEvent, 'prototype'>
> {
  static get ins() {
    return single(FishingChampionshipsControl);
  }

  readonly protocol = new FishingChampionshipsProtocol();
  /** For the screens. */
  isReceiveHandbookReward = false;

  /** The item that summons a fish of the player's choice. */
  get summonItemId(): number {
    return Number(ConfigCfgObj.ins.getContenById(SUMMON_ITEM));
  }

  openFishingChampionshipsMainPanel(opening: { tab: number } | null = null) {
    if (!UIManager.ins.getModuleIsOpen(MAIN_PANEL)) UIManager.ins.openModuleByName(MAIN_PANEL, '', opening);
    else if (opening) this.event('FISH_TAB_UP', opening.tab);
  }
  openFishingPreviewPanel() {
    UIManager.ins.openModuleByName('sub.fishingChampionships.view.FishingPreviewPanel');
  }
  /** Both values go to the screen's `setRankType`. */
  openFishingRankRewPanel(rankType: unknown, detail: unknown) {
    UIManager.ins.openModuleByName(
      'sub.fishingChampionships.view.FishingRankRewPanel',
      'setRankType',
      rankType,
      detail,
    );
  }

  /** Asks for a round, with the items to use in it and their counts. Two at once would be paid, and one played. */
  fight(fishTimes: number, isRare: boolean, items: Map<number, number>) {
    const { smPlayerFishInfo: info, summonFishId } = FishingChampionshipsModel.ins;
    if (!info || BattleMapControl.ins.IsMapPanelOpen() || OpenRequests.ins.has(CM_FishStart)) return;
    const summoned = items.get(this.summonItemId) ? summonFishId : 0;
    this.protocol.cmFishStart(info.activityId, isRare ? RoundType.RARE : RoundType.COMMON, items, fishTimes, summoned);
  }

  sendBuyWarorder(activityId: number, trackId: number) {
    this.protocol.sendBuyWarorder(activityId, trackId);
  }
  sendFishWarOrderGainReward(activityId: number, rewardType: number) {
    this.protocol.sendFishWarOrderGainReward(activityId, rewardType);
  }
  upWarInfo() {
    this.event('FISH_WAR_UP');
  }
}
