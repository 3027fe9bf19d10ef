import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { Params } from 'app';
import type { BaseBox } from 'com/f1/ui/BaseBox';
import { ModuleUtil } from 'com/f1/ui/ModuleUtil';
import { UIManager } from 'com/f1/ui/UIManager';
import { FishequipmentLevelResourceCfgObj } from 'com/game/fishingChampionships/cfg/FishequipmentLevelResourceCfgObj';
import { FishingChampionshipsEquipmentType } from 'com/game/fishingChampionships/enum/FishingChampionshipsEquipmentType';
import { MapControl } from 'com/game/map/control/MapControl';
import { Handler, single } from 'engine';
import { FishingMapCfg } from '../cfg/FishingMapCfg';
import { FishingMapRes } from '../cfg/FishingMapRes';
import { PIXELS_PER_METRE } from '../module/FishingEnum';
import { eachFishOf, FishingMapModule } from '../module/FishingMapModule';
import { FishingProtocol } from '../module/FishingProtocol';
import type { FishVo } from '../vo/FishVo';

const SPRINTER_GAP = 105737;
const USUAL_HOOK = 50;

/** The fish of a round, by the metre at the top of their bucket. */
export type Population = Record<number, FishVo[]>;
type Sea = BaseBox & { initInfo(): void };

/** Fills the sea for a round of fishing and opens its screens. */
export class FishingMapControl {
  static get ins() {
    return single(FishingMapControl);
  }

  readonly cfg = new FishingMapCfg();
  readonly model = new FishingMapModule();
  readonly protocol = new FishingProtocol();
  readonly res = new FishingMapRes();

  /** Until the server next starts a round. */
  isTryFishing = false;
  /** How many fish that could sprint are passed over after one that does. */
  toFishhookNum = ConfigCfgObj.ins.getContenIntById(SPRINTER_GAP);
  /** How many of them are still to come. */
  toFishhookCount = 0;
  /** The summoned fish, or else the deepest rare one. */
  bigFishVo: FishVo | null = null;
  fishingMap: Sea | null = null;
  soundId = 0;

  constructor() {
    this.cfg.init();
  }

  /** The limit is in metres. */
  getFishList(depthLimit: number, fishType: number, season: number): Population {
    const kinds = this.cfg.getFishList(depthLimit, fishType, season);
    const population: Population = {};
    for (const [bucket, ids] of Object.entries(kinds)) population[Number(bucket)] = this.spread(Number(bucket), ids);
    this.addServerFish(population, depthLimit);
    if (Params.isDebugMode) console.log(kinds, this.model.getInfo());
    return population;
  }

  /** What a tool does at a level: for the line, the metres that it reaches. */
  getValueByType(type: number, level: number): number {
    return FishequipmentLevelResourceCfgObj.ins.getCfg(type, level)?.effect ?? 0;
  }
  /** Width and height of the hook. */
  getCollisionByType(level: number): [width: number, height: number] {
    const hook = FishequipmentLevelResourceCfgObj.ins.getCfg(FishingChampionshipsEquipmentType.FISHHOOK, level);
    const [width = USUAL_HOOK, height = USUAL_HOOK] = hook?.hitBox ?? [];
    return [width, height];
  }

  /** Each round has a sea of its own. */
  initFishingMapView() {
    const arrived = (sea: Sea) => {
      this.fishingMap = sea;
      sea.open();
    };
    ModuleUtil.ins.loadJsByClass('sub.fishing.FishingMapView', Handler.create(null, arrived));
  }
  openFishingMapView() {
    this.fishingMap?.initInfo();
  }
  openTryFishing(arg?: unknown) {
    this.isTryFishing = true;
    this.model.createTryFishingInfo();
    this.openReadyView(arg);
  }
  openReadyView(...more: unknown[]) {
    UIManager.ins.openModuleByName('sub.fishing.FishingReadyView', '', [[1], ...more]);
  }

  fishingHandler(activityId: number, kinds: number[]) {
    this.model.checkNewFish(kinds);
    this.protocol.tocFishEnd(activityId, kinds);
  }

  openMusic(soundId: number) {
    this.clearMusic();
    MapControl.ins.addMusicSound(soundId);
    this.soundId = soundId;
  }
  clearMusic() {
    if (this.soundId !== 0) MapControl.ins.subMusicSound(this.soundId);
  }

  /** The fish take the bands of their bucket in turn. */
  private spread(bucket: number, kinds: readonly number[]): FishVo[] {
    const { layer, range } = this.cfg;
    const band = Math.floor((range * PIXELS_PER_METRE) / layer);
    return kinds.map((id, i) => this.makeFish(id, bucket * PIXELS_PER_METRE + (i % layer) * band, band));
  }

  private addServerFish(population: Population, depthLimit: number) {
    const { cfg } = this;
    const add = (id: number, isSummoned: boolean) => {
      const metres = cfg.getPosById(id, depthLimit, isSummoned);
      const fish = this.makeFish(id, metres * PIXELS_PER_METRE, cfg.range * PIXELS_PER_METRE);
      fish.isChooseBigFish = isSummoned;
      (population[cfg.bucketOf(metres)] ??= []).push(fish);
      return fish;
    };
    const { chooseBigFish = 0, bigFishMap } = this.model.getInfo() ?? {};
    const summoned = chooseBigFish !== 0 && cfg.getCfgById(chooseBigFish) ? add(chooseBigFish, true) : null;
    const named = eachFishOf(bigFishMap).map((id) => add(id, false));
    const [deepest] = named.filter((fish) => fish.cfg.isPublic === 1).sort((a, b) => b.fishY - a.fishY);
    this.bigFishVo = summoned ?? deepest ?? null;
  }

  private makeFish(id: number, top: number, height: number): FishVo {
    const fish = this.model.createFish();
    fish.init(id);
    fish.initXY(top, top + height);
    return fish;
  }
}
