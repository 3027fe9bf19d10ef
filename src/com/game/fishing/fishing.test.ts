/*
 * Runs the fishing feature inside a started game, from single fish through the filling of the sea
 * to the screens of a catch and the championship's own figures. Server messages are fed in through
 * the game, so their handlers and models run as they do in play. Chance, frame time and the
 * opening of screens are replaced where a test needs exact numbers.
 */
import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { UIManager } from 'com/f1/ui/UIManager';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { FishhandBookResourceCfg } from 'com/game/fishingChampionships/cfg/FishhandBookResourceCfg';
import { FishingChampionshipsModel } from 'com/game/fishingChampionships/model/FishingChampionshipsModel';
import {
  SM_FishEnd,
  SM_FishPowerUpdate,
  SM_FishSeasonUpdate,
  SM_FishStart,
  SM_PlayerFishInfo,
} from 'com/zkProtocol/fish';
import { Box, timer } from 'engine';
import { play } from 'tests/play';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { kindId } from 'world/features/fishing/content';
import { FishingMapControl } from './control/FishingMapControl';
import { CollisionVo } from './vo/CollisionVo';

/**
 * An id without a row in the fish table, as a server with newer tables might send.
 */
const UNKNOWN = 999;
const [SPRAT, PIKE, RUBY, KING, SLIME, CHEST] = ['sprat', 'pike', 'ruby', 'king', 'slime', 'chest'].map(kindId);

let game: Awaited<ReturnType<typeof play>>;
let control: FishingMapControl;

beforeEach(async () => {
  game = await play('level 10');
  // The control reads config tables in its constructor, so it is asked for after the game is up.
  control = FishingMapControl.ins;
});
// Without this a fixed Math.random or frame time would leak into the tests that follow.
afterEach(() => vi.restoreAllMocks());

const chance = (value: number) => vi.spyOn(Math, 'random').mockReturnValue(value);

/** A fish in the middle of a sea whose frames take 20 ms. */
function swimming(kind: number, dir = 1) {
  const sea = new Box();
  sea.setSize(576, 1000);
  for (const name of ['img', 'sp', 'effBehind', 'effFront', 'bite']) sea.addChild(new Box()).name = `ui_${name}Layer`;
  const fish = control.model.createFish();
  fish.init(kind);
  // Top and bottom are the same, which leaves no room for a random depth.
  fish.initXY(500, 500);
  fish.initLayer(sea);
  fish.setDir(dir);
  fish.fishX = 300;
  fish.addMap();
  fish.fishY = 0;
  vi.spyOn(timer, 'delta', 'get').mockReturnValue(20);
  return fish;
}

describe('a fish', () => {
  test('rests and bursts in turn', () => {
    const fish = swimming(SPRAT);
    // 1000 ms are 50 frames of 20 ms. The first rest and burst fill 51 + 49 = 100 frames, and the
    // 153rd frame is the first of the second burst.
    fish.addSpeedInterval = 1000;
    const frames = Array.from({ length: 153 }, () => (fish.getAddSpeed() ? 'B' : '-')).join('');
    expect(frames).toBe(`${'-'.repeat(51)}${'B'.repeat(49)}${'-'.repeat(52)}B`);
  });

  test('turns at the side, and is drawn only near the view', () => {
    const fish = swimming(SPRAT, -1);
    fish.fishX = 36;
    fish.updateMove(0);
    // One frame moves it 1.4 px, from 36 to 34.6, and the turn happens within that same frame.
    expect([fish.fishX, fish.dir, fish.img?.scaleX]).toEqual([34.6, 1, 1]);
    const shownAt = (y: number) => {
      fish.setFishY(y);
      return fish.img?.visible;
    };
    expect([-10, -9, 1399, 1400].map(shownAt)).toEqual([false, true, true, false]);
  });

  test('is still in the sea after the device has slept', () => {
    const fish = swimming(SPRAT);
    vi.spyOn(timer, 'delta', 'get').mockReturnValue(60_000);
    fish.updateMove(0);
    // At 1.4 px per 20 ms a full minute would carry it 4200 px, far outside the sea of 576. The
    // step is held to 7 px, which is 100 ms of swimming.
    expect(fish.fishX).toBe(307);
  });

  test('sprints at a hook near its depth; the next two cannot, nor what is made of it later', () => {
    chance(0.1);
    const pikes = [1, 2, 3, 4].map(() => swimming(PIKE));
    // After a sprinter two candidates are passed over, so the first and the fourth pike may
    // sprint.
    expect(pikes.map((pike) => pike.isToFishhook)).toEqual([true, false, false, true]);
    const [pike] = pikes;
    // 80 px away is just too far: the pike swims on by its usual 2 px to 302. At 79 px it sprints
    // 7 px back towards the hook at 250.
    pike.updateToFishhookState(pike.collision.y + 80);
    pike.updateMove(250);
    expect(pike.fishX).toBe(302);
    pike.updateToFishhookState(pike.collision.y + 79);
    pike.updateMove(250);
    expect(pike.fishX).toBe(295);

    pike.isProtect = true;
    control.model.recoverFish(pike);
    expect(pike).toMatchObject({ isProtect: false, inMap: false, isToFishhook: false });
    const chest = swimming(CHEST);
    chest.updateMove(250);
    // The pool hands out the fish returned last, so the chest is the same object as the pike. Had
    // clear() left the sprint on, the chest would have moved from 300.
    expect(chest).toBe(pike);
    expect(chest.fishX).toBe(300);
  });

  test.each([
    [1, [-80, -70, -60, -50, -50, -50, -50, -50, -52, -54]],
    [-1, [100, 110, 120, 130, 130, 130, 130, 130, 128, 126]],
  ])('facing %i trails behind the hook and swings back', (dir, angles) => {
    const fish = swimming(SPRAT, dir);
    fish.setBite();
    const angleAt = (x: number) => {
      fish.updateMove(300 + x);
      return fish.img?.rotation;
    };
    // The hook moves one pixel in each of the first five frames, then stands still. The angle
    // changes by 10 a frame but stops after the fourth, holds through three still frames, then
    // swings back by 2 a frame.
    expect([1, 2, 3, 4, 5, 5, 5, 5, 5, 5].map(angleAt)).toEqual(angles);
  });

  test('is not caught by a box that only touches it', () => {
    const at = (x: number) => Object.assign(new CollisionVo(), { x, collisionW: 50, collisionH: 50 });
    // The two checks treat the edge differently. Boxes 50 wide at a distance of 50 only touch,
    // which is no hit for cuboidColCuboid but still one for cuboidColDrop.
    expect([49, 50].map((x) => at(0).cuboidColCuboid(at(x)))).toEqual([true, false]);
    expect([50, 51].map((x) => at(x).cuboidColDrop(at(0)))).toEqual([true, false]);
  });
});

describe('the sea', () => {
  test('is filled to the bucket below the limit, band by band, within the caps and the season', () => {
    const population = control.getFishList(45, 1, 4);
    // Buckets with a top of up to 45 + 10 = 55 metres are filled, hence the six from 0 to 50.
    expect(Object.values(population).map((bucket) => bucket.length)).toEqual([4, 4, 6, 6, 6, 10]);
    // Bucket 20 starts at 2000 px, and three layers make bands of floor(1000 / 3) = 333 px.
    expect(population[20].map((fish) => Math.floor((fish.fishY - 2000) / 333))).toEqual([0, 1, 2, 0, 1, 2]);
    // A draw this high falls on the last kind that has a weight, here the bottle. Two reach its
    // cap, and the remaining draws are spent in vain. The cap counts for the whole sea, so bucket
    // 10 stays empty.
    chance(0.99999);
    const kinds = control.cfg.getFishList(45, 1, 4);
    expect(kinds[0]).toEqual([kindId('bottle'), kindId('bottle')]);
    expect(kinds[10]).toEqual([]);
    expect(control.cfg.getFishByWeight([0, 0])).toBe(-1);
  });

  test('draws by the rare weights in a round of any other type', () => {
    const draw = vi.spyOn(control.cfg, 'getFishByWeight');
    const weightOfSprat = (fishType: number) => {
      draw.mockClear();
      control.cfg.getFishList(0, fishType, 4);
      // The first call is for the topmost bucket, and its first weight belongs to the sprat. The
      // spy still runs the real draw.
      return draw.mock.calls[0][0][0];
    };
    expect([1, 2, 3].map(weightOfSprat)).toEqual([30, 5, 5]);
  });

  test('has one band to a bucket when their number is not configured', () => {
    // The number of layers is the first value that init() reads this way, so the single 0 lands
    // there. Used as it is, 0 would give an infinite band and NaN as the place of a fish.
    vi.spyOn(ConfigCfgObj.ins, 'getContenIntById').mockReturnValueOnce(0);
    control.cfg.init();
    const buckets = control.getFishList(45, 1, 4)[20].map((fish) => Math.floor(fish.fishY / 1000));
    expect(buckets).toEqual([2, 2, 2, 2, 2, 2]);
  });

  test('tracks the summoned fish, else the deepest rare one, never one of an earlier round', async () => {
    const fishOf = async (chooseBigFish: number, named: [number, number][]) => {
      await game.receive(SM_FishStart, { chooseBigFish, bigFishMap: new Map(named) });
      return Object.values(control.getFishList(60, 1, 1)).flat();
    };
    await fishOf(RUBY, [[KING, 2]]);
    expect(control.bigFishVo).toMatchObject({ cfgId: RUBY, isChooseBigFish: true });
    // -1 names no kind, so nothing is summoned. Kings are public and therefore left out of the
    // weighted draw, so all three come from the server's map.
    const kings = (await fishOf(-1, [[KING, 3]])).filter(({ cfgId }) => cfgId === KING);
    expect(kings).toHaveLength(3);
    expect(control.bigFishVo?.fishY).toBe(Math.max(...kings.map(({ fishY }) => fishY)));
    // An unknown kind is dropped, and the fish tracked in the round before must not survive.
    await fishOf(0, [[UNKNOWN, 1]]);
    expect(control.bigFishVo).toBeNull();
  });

  test('presents new kinds from the last, then characters, then the summary', async () => {
    // Has to come before the end message, because setRewardInfo compares the catch with the kinds
    // noted here.
    control.model.checkNewFish([SLIME, SPRAT, UNKNOWN]);
    await game.receive(SM_FishEnd, {
      catchFishMap: new Map([
        [SLIME, 1],
        [UNKNOWN, 1],
        [SPRAT, 2],
      ]),
    });
    expect(control.model.getRewardList()).toEqual([SPRAT, SPRAT, SLIME]);
    const open = vi.spyOn(UIManager.ins, 'openModuleByName').mockImplementation(() => {});
    // The screens are mocked, so the loop makes the calls that each would make on closing. The
    // lists are sorted by rising id and popped from the end, which puts the slime before the
    // sprat.
    for (let i = 0; i < 4; i++) control.model.showRewardByType();
    expect(open.mock.calls.map(([name, , arg]) => [name.replace('sub.fishing.Fishing', ''), arg])).toEqual([
      ['NewFishView', [SLIME]],
      ['NewFishView', [SPRAT]],
      ['ShowPeopleView', [SLIME]],
      ['ShowRewardView', undefined],
    ]);
  });
});

test('a catch that could not be shown does not pass for the next one', async () => {
  control.model.checkNewFish([SLIME]);
  await game.receive(SM_FishEnd, { catchFishMap: new Map([[SLIME, 1]]) });
  // The new start empties the lists of waiting kinds, so after an empty catch only the summary
  // opens.
  await game.receive(SM_FishStart);
  await game.receive(SM_FishEnd);
  const open = vi.spyOn(UIManager.ins, 'openModuleByName').mockImplementation(() => {});
  control.model.showRewardByType();
  expect(open.mock.calls).toEqual([['sub.fishing.FishingShowRewardView']]);
});

test('the championship reads handbook and tools from the fish info, and only its own power', async () => {
  const model = FishingChampionshipsModel.ins;
  await game.receive(SM_PlayerFishInfo, {
    activityId: 10090,
    equipmentMap: new Map([
      [3, 0],
      [1, 3],
      [2, 0],
    ]),
    handBookMap: new Map([
      [1, [SPRAT, UNKNOWN]],
      [2, [SLIME]],
    ]),
    handBookLightRewardList: [SPRAT],
  });
  // The sprat's reward is taken, the slime's still waits, and the pike is not in the handbook. The
  // unknown kind in tab 1 must not make that tab offer a reward.
  expect([SPRAT, SLIME, PIKE].map((id) => model.handbookState(id))).toEqual([2, 1, 0]);
  expect([1, 2].map((type) => model.getHandbookTabCanReceive(type))).toEqual([false, true]);
  // Tools 3 and 2 are tied at level 0 with 3 listed first, yet the lower type is chosen.
  expect(model).toMatchObject({ starNum: 4, minEquipmentType: 2, minEquipmentLevel: 1, fishingDepth: 50 });
  await game.receive(SM_FishPowerUpdate, { activityId: 1, fishPower: 3 });
  expect(model.checkCanFight()).toBe(false);
  await game.receive(SM_FishPowerUpdate, { activityId: 10090, fishPower: 3 });
  expect(model.checkCanFight()).toBe(true);
  await game.receive(SM_FishSeasonUpdate, { season: 3 });
  control.openTryFishing();
  expect(control.model.getInfo()?.season).toBe(3);
});

test('the star rewards on offer change with the day', () => {
  const rows = [2, 3].map((day) => ({ id: day, activityId: 1, star: 1, openday: [day, day] }));
  vi.spyOn(FishhandBookResourceCfg.prototype, 'map', 'get').mockReturnValue({ ...rows } as never);
  const day = vi.spyOn(ActivityModel.ins, 'GetOpenServerDay');
  // Asks anew for each day without a restart, so a list kept from an earlier day would fail here.
  const offeredOn = (today: number) => {
    day.mockReturnValue(today);
    return FishhandBookResourceCfg.ins.getCfgs(1).map(({ id }) => id);
  };
  expect([1, 2, 3].map(offeredOn)).toEqual([[], [2], [3]]);
});
