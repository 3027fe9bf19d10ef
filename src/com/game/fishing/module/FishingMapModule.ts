import { UIManager } from 'com/f1/ui/UIManager';
import { RoleBaseView } from 'com/game/battleVision/view/RoleBaseView';
import { FishKindResourceCfg } from 'com/game/fishingChampionships/cfg/FishKindResourceCfg';
import {
  FishingChampionshipsFishType,
  FishingChampionshipsHandbookState,
} from 'com/game/fishingChampionships/enum/codes';
import { FishingChampionshipsModel } from 'com/game/fishingChampionships/model/FishingChampionshipsModel';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import type { FishRewardInfo, SM_FishEnd, SM_FishStart } from 'com/zkProtocol/fish';
import { EventDispatcher, Image } from 'engine';
import { FishingMapControl } from '../control/FishingMapControl';
import { FishVo } from '../vo/FishVo';
import { RoundType } from './FishingEnum';

/** Far more than a catch holds; an absurd count must not use up the memory. */
const MOST_OF_A_KIND = 10_000;

/** Lists of "kind:count" and "tool:level". */
const TRIAL_FISH = 105724;
const TRIAL_EQUIPMENT = 105725;
const POOL_SIZE = 30;

export type RoundStart = Pick<
  SM_FishStart,
  'activityId' | 'fishType' | 'season' | 'chooseBigFish' | 'bigFishMap' | 'useItemMap' | 'equipmentMap'
>;
/** What a round has brought; a trial brings no reward. */
export type RoundCatch = Pick<SM_FishEnd, 'catchFishMap' | 'addition' | 'fishTimes'> & {
  activityId?: number;
  fishRewardInfo?: FishRewardInfo | null;
};

/** A round of fishing from its start to the screens of its catch, and the pools that its fish come from. */
export class FishingMapModule extends EventDispatcher<'ADDITION_ITEM'> {
  /** For the screens. */
  meter = 0;
  /** Kinds that the handbook lacked when the catch was reported. */
  newFishMap: number[] = [];
  /** Caught kinds that wait to be presented: new ones, and characters. */
  newFishList: number[] = [];
  peopleList: number[] = [];

  private readonly fishPool: FishVo[] = [];
  private readonly imgPool: Image[] = [];
  private readonly spinePool: RoleBaseView[] = [];
  private lastFishId = 0;
  private info: RoundStart | null = null;
  private rewardInfo: RoundCatch | null = null;

  /** A new one at each reading. */
  get fishId(): number {
    return ++this.lastFishId;
  }

  initFishPool() {
    while (this.imgPool.length < POOL_SIZE) this.imgPool.push(new Image());
    while (this.spinePool.length < POOL_SIZE) this.spinePool.push(new RoleBaseView());
  }
  createFish(): FishVo {
    return this.fishPool.pop() ?? new FishVo();
  }
  recoverFish(fish: FishVo) {
    fish.clear();
    this.fishPool.push(fish);
  }
  createFishImg(): Image {
    return this.imgPool.pop() ?? new Image();
  }
  recoverFishImg(img: Image) {
    img.removeSelf();
    img.skin = '';
    this.imgPool.push(img);
  }
  createFishSpine(): RoleBaseView {
    return this.spinePool.pop() ?? new RoleBaseView();
  }
  recoverFishSpine(spine: RoleBaseView) {
    spine.removeSelf();
    spine.destroy();
    this.spinePool.push(spine);
  }

  setInfo(info: RoundStart) {
    this.info = info;
    this.rewardInfo = null;
    // What a lost link kept from being shown must not pass for the catch of this round.
    this.newFishList = [];
    this.peopleList = [];
    this.newFishMap = [];
  }
  getInfo(): RoundStart | null {
    return this.info;
  }
  hasBigFish(): boolean {
    return (this.info?.bigFishMap.size ?? 0) > 0;
  }
  /** Starts a round that the server knows nothing of. */
  createTryFishingInfo() {
    this.setInfo({
      activityId: 0,
      fishType: RoundType.COMMON,
      season: FishingChampionshipsModel.ins.curSeason,
      chooseBigFish: 0,
      bigFishMap: ConfigValueHelper.getPairs(TRIAL_FISH, ':'),
      useItemMap: new Map(),
      equipmentMap: ConfigValueHelper.getPairs(TRIAL_EQUIPMENT, ':'),
    });
  }

  /** Reports the fish that were landed. */
  tocFishEnd(landed: readonly FishVo[]) {
    const control = FishingMapControl.ins;
    const kinds = landed.map(({ cfgId }) => cfgId);
    if (control.isTryFishing) this.createRewardInfo(landed);
    else if (this.info) control.fishingHandler(this.info.activityId, kinds);
  }
  checkNewFish(kinds: readonly number[]) {
    const isNew = (id: number) =>
      FishingChampionshipsModel.ins.handbookState(id) === FishingChampionshipsHandbookState.lock;
    this.newFishMap.push(...kinds.filter(isNew));
  }
  createRewardInfo(landed: readonly FishVo[]) {
    const catchFishMap = new Map<number, number>();
    for (const { cfgId } of landed) catchFishMap.set(cfgId, (catchFishMap.get(cfgId) ?? 0) + 1);
    this.rewardInfo = { catchFishMap, addition: 0, fishTimes: 1 };
  }

  setRewardInfo(info: RoundCatch) {
    this.rewardInfo = info;
    for (const [id] of knownKinds(info.catchFishMap)) {
      if (FishKindResourceCfg.ins.getCfg(id)?.type === FishingChampionshipsFishType.ROLE) this.peopleList.push(id);
      if (this.newFishMap.includes(id)) this.newFishList.push(id);
    }
  }
  getRewardInfo(): RoundCatch | null {
    return this.rewardInfo;
  }
  /** The kind of each caught fish. */
  getRewardList(): number[] {
    return eachFishOf(this.rewardInfo?.catchFishMap);
  }

  /** Opens the next screen of the catch: new kinds, then characters, then the summary. Each calls it again as it closes. */
  showRewardByType() {
    const { newFishList, peopleList } = this;
    const ui = UIManager.ins;
    if (newFishList.length > 0) ui.openModuleByName('sub.fishing.FishingNewFishView', '', [newFishList.pop()]);
    else if (peopleList.length > 0) ui.openModuleByName('sub.fishing.FishingShowPeopleView', '', [peopleList.pop()]);
    else ui.openModuleByName('sub.fishing.FishingShowRewardView');
  }
}

/** Each kind as often as it is counted. */
export function eachFishOf(counts: ReadonlyMap<number, number> = new Map()): number[] {
  return knownKinds(counts).flatMap(([id, count]) => Array.from({ length: Math.min(count, MOST_OF_A_KIND) }, () => id));
}

/** By rising id. The server may name kinds that this client's table lacks. */
function knownKinds(counts: ReadonlyMap<number, number>): [id: number, count: number][] {
  return [...counts].filter(([id]) => FishKindResourceCfg.ins.getCfg(id)).sort(([a], [b]) => a - b);
}
