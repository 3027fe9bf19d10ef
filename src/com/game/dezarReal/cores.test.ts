/*
 * Plays the soul core screens inside a running game and checks what the badges, the panels and
 * DezarRealModel say afterwards. The shared start puts a guard in position 1 and opens the main
 * panel. From there the tests tap labels, run commands that change the bag or the level, or feed
 * in server messages, and some compare the state across a reload or a broken link. The steps
 * within a test build on each other, so their order matters.
 */
import { BagModel } from 'com/game/bag/model/BagModel';
import { ARCHER, IMP, isRed, place, tapOn } from 'com/game/guard/testGuards';
import { HunheHoleVO, HunheVO, SM_AllHunheInfo, SM_HunheInfo, SM_HunheTakeOn } from 'com/zkProtocol/hunhe';
import { onScreen } from 'screens/kit/testBoard';
import { type PlayOptions, play } from 'tests/play';
import { expect, it } from 'vitest';
import { heroStone } from 'world/features/bag/content';
import { CORE_DUST, coreId } from 'world/features/dezarReal/content';
import { make } from 'world/game/make';
import { DezarRealCfgObj } from './DezarRealCfgObj';
import { DezarRealControl } from './DezarRealControl';
import { DezarRealModel } from './DezarRealModel';

const [MAIN, UPGRADE, RESOLVE] = ['DezarRealMainPanel', 'DezarRealUpgradeMainPanel', 'DezarRealResolvePanel'];
const STAGE_UP = 'DezarRealZhenShenUpPanel';

/**
 * The core is derived from the hole, so a hole built here cannot hold a core of another type.
 */
const hole = (holeId: number, stars: number, level = 0) =>
  make(HunheHoleVO, { holeId, level, hunheId: coreId(holeId, stars) });
/**
 * Lists the kinds whose badge is lit for position 1, in this fixed order, so the expectations can
 * compare whole arrays.
 */
const dots = () => ['EMBATTLE', 'DEZAR_REAL__BEST', 'LEVEL', 'COMPOSE'].filter((kind) => isRed(`DEZAR_REAL|${kind}1`));

/** He starts with three plain cores for hole 1, one of one star for hole 2, two crystals and twenty stones. */
async function atCores(level: number, options: PlayOptions = {}) {
  // The labels tapped below are English, hence the language. The options come last, so a test may
  // override it.
  const game = await play(`level ${level}`, `addItem ${IMP} 1`, `addItem ${ARCHER} 1`, { language: 'en', ...options });
  // Cores in the bag light nothing while no guard stands in the position.
  expect(dots()).toEqual([]);
  await place(game, IMP);
  DezarRealControl.ins.openMainPanel();
  await game.settle();
  return game;
}

it('tells what can be set, bettered, levelled and upgraded; the cores stay with the position', async () => {
  const game = await atCores(12);
  expect(dots()).toEqual(['EMBATTLE']);
  await tapOn(game, MAIN, 'Set best', 'Hole 1');
  expect(dots()).toEqual(['LEVEL', 'COMPOSE']);
  await tapOn(game, MAIN, 'Level up');
  // Of the three plain cores one is set, so this leaves a single spare one, and the badge for
  // upgrading goes out.
  await game.run(`addItem ${coreId(1, 0)} -1`);
  expect(dots()).toEqual([]);
  await game.run('level 13', `addItem ${coreId(1, 2)} 1`, `addItem ${CORE_DUST} 1`);
  expect(dots()).toEqual(['EMBATTLE', 'DEZAR_REAL__BEST', 'COMPOSE']);

  await tapOn(game, MAIN, 'Set best', 'Flame Core +1');
  expect(onScreen(STAGE_UP).text).toContain('First Light');
  await place(game, ARCHER);
  // A function, not a value: it is read again after the guard is replaced and after the reload.
  const state = () => [dots(), DezarRealModel.ins.getAttrArrayById(1, ARCHER)];
  expect(state()).toEqual([
    ['EMBATTLE'],
    [
      { type: 'ATK', value: '70' },
      { type: 'MAXHP', value: 240 },
    ],
  ]);
  // Taken before the reload, so that the comparison covers what is loaded anew.
  const before = state();
  await game.reload();
  expect(state()).toEqual(before);
});

it('celebrates a stage that an upgrade brings once its screen closes; a failure keeps the core', async () => {
  // The game draws through a closure over this variable, so assigning it later changes the next
  // draw.
  let luck = 0.9;
  const game = await atCores(13, { random: () => luck });
  for (const name of ['Hole 1', 'Hole 2']) await tapOn(game, MAIN, 'Set best', name);
  await tapOn(game, MAIN, 'Upgrade', 'Flame Core +0');
  await tapOn(game, UPGRADE, `${CORE_DUST}×1`);
  expect(DezarRealModel.ins.getUpRatio()).toBe(20);
  await tapOn(game, UPGRADE, 'Try it');
  // A draw of 0.9 misses a chance of 20 percent: the hole still has its core without stars, and no
  // success panel opens.
  expect([DezarRealModel.ins.curHoleVo?.hunheId, game.isOpen('DezarRealSuccessPanel')]).toEqual([coreId(1, 0), false]);

  luck = 0.4;
  for (const label of [`${coreId(1, 0)}×1`, 'Try it']) await tapOn(game, UPGRADE, label);
  await tapOn(game, 'DezarRealSuccessPanel', 'OK');
  // Hole 1 now has one star beside the one in hole 2, two in all, which brings stage 1. The model
  // knows it at once, but the stage panel waits.
  expect([DezarRealModel.ins.getRoleDezarLevel(1, IMP), game.isOpen(STAGE_UP)]).toEqual([1, false]);
  onScreen(UPGRADE).close();
  await game.until(() => game.isOpen(STAGE_UP));
  // The waiting handler is used up when it runs, so closing the screen again cannot celebrate the
  // same stage twice.
  expect(DezarRealControl.ins.zhenShenUpHandler).toBeNull();
});

it('goes on with the upgraded core on a screen that was open when the link broke', async () => {
  // No draw is lower than 0, so the attempt succeeds.
  const game = await atCores(13, { random: () => 0 });
  await tapOn(game, MAIN, 'Set best', 'Hole 1');
  await tapOn(game, MAIN, 'Upgrade', 'Flame Core +0');
  // The upgrade screen stays open meanwhile, so the taps below must work on the state that holds
  // after the break.
  await game.reconnect();
  for (const label of [`${coreId(1, 0)}×1`, 'Try it']) await tapOn(game, UPGRADE, label);
  expect(DezarRealModel.ins.curHoleVo?.hunheId).toBe(coreId(1, 1));
});

it('dissolves only what the list shows, remembers the filter, and marks a core as new once', async () => {
  const game = await atCores(12);
  const model = DezarRealModel.ins;
  const fresh = () => model.hunheBag.itemList.filter((item) => model.isNewHunHe(item)).map((item) => item.itemModelId);
  await game.run(`addItem ${coreId(6, 0)} 1`);
  // The cores he started with do not count as new, only the one gained since.
  expect(fresh()).toEqual([coreId(6, 0)]);
  model.clearNewHunHeList();
  await game.run(`addItem ${coreId(3, 2)} 1`);
  expect(fresh()).toEqual([coreId(3, 2)]);

  await tapOn(game, MAIN, 'Dissolve');
  // The last two digits are the hole and the stars, so 32 is a core for hole 3 with two stars. The
  // core for hole 6 is not offered.
  expect(model.getResolveHunheArray().map((item) => item.itemModelId % 100)).toEqual([32, 21, 10, 10, 10]);
  expect(model.resolveNum).toBe(15);
  // The filter drops the core with two stars and leaves 21 and three times 10, the four that the
  // question names.
  for (const label of ['≤ 1★', 'Dissolve these']) await tapOn(game, RESOLVE, label);
  expect(game.texts()).toContain('Dissolve 4 × Soul Core (≤ 1★)?');
  await game.tap('OK');
  expect(model.hunheBag.itemList.map((item) => item.itemModelId)).toEqual([
    CORE_DUST,
    CORE_DUST,
    coreId(6, 0),
    coreId(3, 2),
  ]);
  // Twenty stones from the start and 25 for the four cores.
  expect(BagModel.ins.getItemNumByModelId(heroStone)).toBe(45);
  await game.reload();
  expect([
    DezarRealModel.ins.selectFilterType,
    DezarRealModel.ins.hunheBag.itemList.some((item) => DezarRealModel.ins.isNewHunHe(item)),
  ]).toEqual([20, false]);
});

it('keeps the holes of positions without a guard, and counts final stars apart', async () => {
  const game = await play('level 12');
  const model = DezarRealModel.ins;
  // The full list names position 2 alone. The message for position 3 that follows finds no entry
  // and adds none.
  await game.receive(SM_AllHunheInfo, { hunheInfoList: [make(HunheVO, { guardIndex: 2 })] });
  const hunheHoleVOList = [hole(1, 2, 99), hole(2, 2), hole(3, 2)];
  for (const guardIndex of [2, 3]) await game.receive(SM_HunheInfo, { guardIndex, hunheHoleVOList });
  expect(model.getHunheVoByIndex(3)).toBeUndefined();
  // Three cores of two stars make 6; the second number counts the final stars, of which there are
  // none yet.
  expect([model.getRoleHunheAllStar(2), model.getRoleDezarLevel(2, IMP)]).toEqual([[6, 0], 1]);
  expect(model.checkHoleLevelRedByHoleVo(model.getHoleVoByIndexAndId(2, 1))).toBe(false);

  // A core in hole 6 adds to the second number, not to the first, and lifts the stage from 1 to 2.
  await game.receive(SM_HunheTakeOn, { guardIndex: 2, hunheHoleId: 6, hunheItemId: coreId(6, 1) });
  expect([model.getRoleHunheAllStar(2), model.getRoleDezarLevel(2, IMP)]).toEqual([[6, 1], 2]);
  // The stage rose in a position without a guard, so nothing is celebrated and no badge lights.
  expect([game.isOpen(STAGE_UP), isRed('DEZAR_REAL')]).toEqual([false, false]);

  const tables = DezarRealCfgObj.ins;
  // The guard has three stages, so there is no step after the third.
  expect([tables.getDeZarZSLastLevel(IMP)?.level, tables.getNextStepByTypeAndStep(IMP, 3)]).toEqual([3, null]);
  expect([tables.getMaxLevelCfgByHole(2)?.level, tables.getLastComposeCfgByCurId(coreId(2, 1))?.originItemId]).toEqual([
    5,
    coreId(2, 0),
  ]);
});
