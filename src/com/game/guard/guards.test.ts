/*
 * Plays the guard features through a simulated game: console-like commands set up a player, taps
 * on the screens act, and the models, sent messages and red dots are checked. Some tests instead
 * feed a hand-made server message or call the tables directly, where a case is hard to reach by
 * playing. Levels matter throughout, since they open functions and battle positions. Many dot
 * checks first empty the bag of snacks, because one dot stands for several causes.
 */
import { Params } from 'app';
import { UIManager } from 'com/f1/ui/UIManager';
import { BagModel } from 'com/game/bag/model/BagModel';
import { UserObj } from 'com/game/model/UserObj';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { SingleGeniusInfoVO, SM_SingleGeniusInfo } from 'com/zkProtocol/genius';
import {
  BreakGuardSpecialAttr,
  CM_BuyGuard,
  GuardSpecialAttr,
  SellGuardVO,
  SM_Guard_ReduceItem,
  SM_GuardLevelUp,
  SM_GuardShopPark,
} from 'com/zkProtocol/guard';
import { Guard } from 'com/zkProtocol/item';
import { ChangeMesg } from 'com/zkProtocol/packet';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { describe, expect, it, vi } from 'vitest';
import { guardSnack } from 'world/features/bag/content';
import { BREAK_STONE } from 'world/features/guard/content';
import { make, toLong } from 'world/game/make';
import { GuardFunction } from './constants';
import { GuardControl } from './control/GuardControl';
import { GuardCfgObj } from './model/GuardCfgObj';
import { GuardModel } from './model/GuardModel';
import { GuardProtocol } from './protocol/GuardProtocol';
import { ARCHER, GATEKEEPER, guardOf, IMP, isRed, place, QUEEN, tapOn } from './testGuards';

const [MAIN, INFO] = ['GuardNewNewMainPanel', 'GuardInfoPanel'];
/**
 * A kind named twice gives two separate copies. Without arguments the player has reached level 12
 * but is given no guard.
 */
const withGuards = (...kinds: number[]) =>
  play('level 12', ...kinds.map((kind) => `addItem ${kind} 1`), { language: 'en' });

/**
 * The selection has to be set first: the panel is opened without a guard in its argument.
 */
function showGuard(kind: number) {
  GuardModel.ins.selectedGuard = guardOf(kind);
  GuardControl.ins.openGuardInfoPanel();
}

describe('recruiting', () => {
  it('is where a player without guards comes to; a bought guard is celebrated, a given one is not', async () => {
    const game = await play({ language: 'en' });
    // The offers are still missing at the start; they are there once level 12 is reached.
    expect(GuardModel.ins.guardShopLs).toEqual([]);
    await game.run('level 12');
    await game.open(GuardFunction.GUARDS);
    await tapOn(game, MAIN, 'Invite', 'Wood Archer');
    expect(onScreen('GuardActiveV').text).toContain('Wood Archer');
    // The archer was the second offer, so only the flag at index 1 turns true, and the offer keeps
    // its place in the list.
    expect(GuardModel.ins.guardShopLs.map(({ sell }) => sell)).toEqual([false, true, false]);

    // The first celebration is closed before the next guard is given, or the check below would
    // find the old screen still open.
    onScreen('GuardActiveV').tap('OK');
    await game.run(`addItem ${GATEKEEPER} 1`);
    expect(game.isOpen('GuardActiveV')).toBe(false);
    expect(GuardModel.ins.trammelsIds).toEqual([1]);
  });

  it('buys an offer by its place, also behind one that is missing', async () => {
    const game = await withGuards();
    await game.open(GuardFunction.RECRUIT);
    // The archer stands at index 1 behind a `null`. If missing offers were dropped before
    // counting, the request would carry index 0.
    await game.receive(SM_GuardShopPark, { sellGuards: [null, make(SellGuardVO, { guardItemId: ARCHER })] });
    await tapOn(game, MAIN, 'Invite', 'Wood Archer');
    expect(game.sent(CM_BuyGuard)).toMatchObject([{ index: 1 }]);
  });

  it('refreshes for free every ten minutes, with the wished kind in every third', async () => {
    const game = await withGuards();
    await game.open(GuardFunction.RECRUIT);
    GuardProtocol.ins.sendCM_SelectWishfulGuard(QUEEN);
    // The wish is already set when these three refreshes run, one free and two paid, and the third
    // has to bring the wished kind.
    for (const label of ['Free', 'Refresh', 'Refresh']) await tapOn(game, MAIN, label);
    expect(GuardModel.ins.guardShopLs[0].guardItemId).toBe(GuardModel.ins.wishGuardId);
    await game.run('time +10m');
    expect(onScreen(MAIN).text).toContain('[Free]');
  });

  it('names what more room costs', async () => {
    const game = await withGuards();
    await game.run(`addItem ${ARCHER} 30`, `addItem ${guardSnack} 10`);
    // Thirty archers bring up the offer of more room at 10 snacks, exactly what the player was
    // given. After that purchase the next step is priced at 50.
    await game.open(GuardFunction.GUARDS);
    expect(onScreen(MAIN).text).toContain(`${guardSnack}×10\n[More room]`);
    await tapOn(game, MAIN, 'More room');
    await game.run(`addItem ${ARCHER} 10`);
    expect(onScreen(MAIN).text).toContain(`${guardSnack}×50\n[More room]`);
  });

  it('is hinted at once a day', async () => {
    const game = await play('everything');
    expect(isRed('Guard|Call')).toBe(true);
    // Opening the recruiting puts the hint out. The reload shows that this is remembered beyond
    // the page, and the next day lights it again.
    await game.open(GuardFunction.RECRUIT);
    expect(isRed('Guard|Call')).toBe(false);
    await game.reload();
    expect(isRed('Guard|Call')).toBe(false);
    await game.run('time +1d');
    expect(isRed('Guard|Call')).toBe(true);
  });
});

describe('a guard', () => {
  it('lights its dot until the top level, also across a reconnect; levels with a skill are celebrated', async () => {
    const game = await withGuards(GATEKEEPER);
    await game.run(`addItem ${guardSnack} 1000`);
    // The guard is idle and a position is open, which lights the combined dot. The level dot stays
    // dark because only a fighting guard counts for it.
    expect([isRed('Guard|UpgradeUpStar'), isRed('Guard|Upgrade')]).toEqual([true, false]);
    showGuard(GATEKEEPER);
    await tapOn(game, INFO, 'Position 1');
    expect(UserObj.ins.playerInfo.guardBean?.itemModelId).toBe(GATEKEEPER);

    const celebrated: [level: number, strength?: string][] = [];
    // Nine level-ups lead from 1 to 10. Before each the dot must be lit, and the reconnect at 8
    // must not lose it.
    for (let level = 2; level <= 10; level++) {
      if (level === 8) await game.reconnect();
      expect(isRed('Guard|Upgrade')).toBe(true);
      await tapOn(game, INFO, 'Level up');
      // Levels without a skill open no celebration, so the loop goes on; only 5 and 10 get as far
      // as the list.
      if (!game.isOpen('GuardLevelSucView')) continue;
      celebrated.push([level, /\d+%/.exec(onScreen('GuardLevelSucView').text)?.[0]]);
      await tapOn(game, 'GuardLevelSucView', 'OK');
    }
    expect(celebrated).toEqual([
      [5, '110%'],
      [10, '120%'],
    ]);
    // At level 10 no cause is left: the top level is reached, there is no copy for a star, and no
    // guard is idle to fill a position.
    expect([isRed('Guard|UpgradeUpStar'), isRed('Guard|Upgrade')]).toEqual([false, false]);

    await tapOn(game, INFO, 'Reset level');
    // The reset returns the guard to level 1 and has to give back what the nine levels cost.
    expect([guardOf(GATEKEEPER).level, BagModel.ins.getItemNumByModelId(guardSnack)]).toEqual([1, 1100]);
  });

  it('asks before a guard leaves or a raised copy is eaten, and eats a plain copy at once', async () => {
    const game = await withGuards(IMP, IMP, IMP, GATEKEEPER);
    const count = () => GuardModel.ins.guardBagMap.size;
    // The first imp is skipped, as it is the one to be placed. The second stays plain and the
    // third is raised to level 2 by the next line.
    const [, plain, raised] = GuardModel.ins.guardPropsList.filter(({ itemModelId }) => itemModelId === IMP);
    GuardProtocol.ins.Req_CM_GuardLevelUp(raised.objectId!);
    await place(game, IMP);
    showGuard(IMP);
    await tapOn(game, INFO, 'Star up');
    // Four guards become three and the plain copy is gone, without a question having been
    // answered.
    expect([count(), GuardModel.ins.getGuard(plain.objectId)]).toEqual([3, null]);
    await tapOn(game, INFO, 'Star up');
    // Now only the raised copy is left to eat: the count stays at 3 while the question names it
    // with its level, and drops to 2 after OK.
    expect([count(), game.texts()]).toEqual([3, expect.arrayContaining([expect.stringContaining('Little Imp Lv.2')])]);
    await game.tap('OK');
    expect(count()).toBe(2);

    onScreen(INFO).close();
    showGuard(GATEKEEPER);
    await tapOn(game, INFO, 'Release');
    expect(count()).toBe(2);
    await game.tap('OK');
    expect(count()).toBe(1);
  });

  it('eats copies for good up to its cap, which a break lifts', async () => {
    const game = await withGuards(IMP, IMP, IMP, IMP, IMP);
    // Without snacks no level can be paid for, so the combined dot can only come from a spare
    // copy.
    await game.run(`addItem ${guardSnack} -100`);
    await place(game, IMP);
    showGuard(IMP);
    // Five imps are one fighter and four copies. Three stars eat three copies, which leaves two
    // guards, and before each star the dot must be lit.
    for (let star = 1; star <= 3; star++) {
      expect([isRed('Guard|UpgradeUpStar'), isRed('Guard|upGuardStep')]).toEqual([true, false]);
      await tapOn(game, INFO, 'Star up');
    }
    expect(GuardModel.ins.guardBagMap.size).toBe(2);
    await game.run(`addItem ${BREAK_STONE} 1`);
    // A copy is still there, but the fighter's 3 stars have reached its cap, so the star dot is
    // dark while the stone lights the dot for the break.
    expect([isRed('Guard|UpgradeUpStar'), isRed('Guard|upGuardStep')]).toEqual([false, true]);

    await tapOn(game, INFO, 'Break');
    expect([game.isOpen('GuardStepSucV'), isRed('Guard|upGuardStep')]).toEqual([true, false]);
    const guard = guardOf(IMP);
    expect([GuardModel.ins.getGuardMaxStar(guard), GuardModel.ins.getGuardMaxStar(guard, true)]).toEqual([4, 5]);
    // The dot goes by the cap of the copy.
    expect(GuardControl.ins.checkGuardUpStarRed()).toBe(false);
    await game.reload();
    // The stars 0 and 3 are the last copy and the fighter: after a reload the three eaten copies
    // have not come back.
    expect(GuardModel.ins.guardPropsList.map(({ star }) => star).sort()).toEqual([0, 3]);
  });

  it('displaces the one on its position; an open, empty position lights the dot', async () => {
    const game = await withGuards(GATEKEEPER, QUEEN);
    await game.run(`addItem ${guardSnack} -100`);
    // No position is filled yet, so the main guard shown is an idle one, here the queen, although
    // she was given second.
    expect(GuardModel.ins.getMainShowGuard()?.itemModelId).toBe(QUEEN);
    await place(game, QUEEN);
    await place(game, GATEKEEPER);
    expect(GuardModel.ins.fightLis).toEqual([guardOf(GATEKEEPER)]);
    expect(GuardModel.ins.getMainShowGuard()).toBe(guardOf(GATEKEEPER));
    // The queen is idle again, but at level 12 no further position is open for her, so the dot
    // stays dark.
    expect(isRed('Guard|UpgradeUpStar')).toBe(false);

    await game.run('level 15');
    expect(isRed('Guard|UpgradeUpStar')).toBe(true);
    const open = vi.spyOn(UIManager.ins, 'openModuleByName');
    GuardControl.ins.jumpToGuardBagPanel();
    // The third argument of the opening is `[1, slots, true]`, so `[2][1]` picks the slots. At
    // level 15 position 2 is open and empty while 3 is still locked.
    expect(open.mock.lastCall?.[2][1]).toEqual([
      { index: 2, guardInfo: null, isLock: false },
      { index: 1, guardInfo: guardOf(GATEKEEPER), isLock: false },
      { index: 3, guardInfo: null, isLock: true },
    ]);
  });

  it('keeps its cell through answers, and leaves every selection when it goes', async () => {
    const game = await withGuards(GATEKEEPER, ARCHER);
    const model = GuardModel.ins;
    await place(game, ARCHER);
    model.talentGuard = model.selectedGuard = guardOf(ARCHER);
    const selections = () => [model.selectedGuard, model.newSelectedGuard, model.talentGuard, model.fightGuard];
    await game.reconnect();
    // `toBe` asks for the same object: after a reconnect a selection must not point to an outdated
    // copy of the guard.
    for (const selected of selections()) expect(selected).toBe(guardOf(ARCHER));

    const { objectId, key } = guardOf(ARCHER);
    // The answer carries no `key`, yet the delete message below names the archer by the key noted
    // before, so the model has to keep it when it takes the answer in.
    await game.receive(SM_GuardLevelUp, { guard: make(Guard, { objectId, itemModelId: ARCHER, level: 2 }) });
    // The second guid belongs to no guard and must be ignored; the first sets the gatekeeper's
    // `num` to 7.
    const packUpdate = [guardOf(GATEKEEPER).objectId, toLong(9999)].map((guid) => make(ChangeMesg, { guid, num: 7 }));
    await game.receive(SM_Guard_ReduceItem, { packUpdate, packDelete: [Number(key)] });
    expect(model.guardPropsList.map(({ num }) => num)).toEqual([7]);
    // With the archer gone, the plain selection moves to the guard that is left, while the other
    // three become empty.
    expect(selections()).toEqual([guardOf(GATEKEEPER), null, null, null]);
  });

  it('counts its breaks in the order of their steps, up to the first that adds stars', async () => {
    await withGuards();
    const entry = (attrType: number, level: number) =>
      make(BreakGuardSpecialAttr, { attrType, attr: make(GuardSpecialAttr, { level }) });
    // Sorted by step the types read 1, -1, 2, -1. The star breaks thus stand at index 1 and 3,
    // which is what the two calls find, the second one with 2 as its start.
    const breakGuardSpecialAttrs = new Map([
      [3, entry(2, 9)],
      [2, entry(-1, 3)],
      [1, entry(1, 9)],
      [4, entry(-1, 0)],
    ]);
    const guard = make(Guard, { breakGuardSpecialAttrs, breakNum: 4 });
    const model = GuardModel.ins;
    expect([model.getCurLockStepIndex(guard), model.getCurLockStepIndex(guard, 2)]).toEqual([1, 3]);
    expect(model.getGuardStepAddStar(guard)).toBe(2);
    expect(model.getGuardMaxStar(guard, true)).toBeNaN();
  });
});

it('has the same guards, offers and dots after a reload as when its functions opened', async () => {
  const game = await play();
  await game.run('level 13', `addItem ${IMP} 2`);
  await place(game, IMP);
  await game.reconnect();
  // A function and not a value, since the models have to be read anew after the reload.
  const state = () => ({
    guards: GuardModel.ins.guardPropsList.map(({ key, battlePos }) => [key, battlePos]),
    offers: GuardModel.ins.guardShopLs.map(({ guardItemId }) => guardItemId),
    dots: ['Guard|UpgradeUpStar', 'GUARD_TALENT', 'BoneEquip', 'DEZAR_REAL'].map(isRed),
  });
  const before = state();
  // All four dots must be lit first; otherwise two states with dark dots would be equal and prove
  // little.
  expect(before.dots).toEqual([true, true, true, true]);
  await game.reload();
  expect(state()).toEqual(before);
});

it('gates the third position by another function on listed servers', async () => {
  await withGuards();
  const getArray = vi.spyOn(ConfigValueHelper, 'getArray');
  // The first list holds this server's number between underscores and gives function 31000. In the
  // second a 0 is attached to it, so a mere search for the digits would match wrongly; there the
  // usual 30107 stays.
  for (const [servers, functionId] of [
    [`77_${Params.SERVER}`, 31000],
    [`${Params.SERVER}0`, 30107],
  ]) {
    getArray.mockReturnValueOnce([servers, '31000']);
    expect(GuardModel.ins.checkIsNewOpenDay()).toBe(functionId);
  }
});

it('reads costs, attributes and skills from the tables, and nothing for an unknown kind', async () => {
  await withGuards();
  const tables = GuardCfgObj.ins;
  // The imp's cost at level 3 is 9 snacks; kind 1 has no row and comes out as 0 snacks rather than
  // as an empty list.
  expect([IMP, 1].map((kind) => tables.getComsumeByIdLv(kind, 3)[0].value)).toEqual([
    `${guardSnack}:9`,
    `${guardSnack}:0`,
  ]);
  expect(tables.getAttrByIdLvStar(IMP, 3, 2)[0]).toEqual({ type: 'ATK', value: '72' });
  expect([4, 5].map((level) => tables.getSkillInfo(IMP, level)?.skillLevel)).toEqual([undefined, 2]);
  expect([tables.getAttrByIdLvStar(1, 1, 0), tables.getSkillInfo(1, 1), tables.GetGuardSpineId(1)]).toEqual([
    [],
    null,
    0,
  ]);
  // The imp is owned and left out. Of the five that remain, the one of type 1 comes first.
  expect(tables.getNotOwnGuard(new Map([[IMP, true]]), 1).map(({ isCurType }) => Number(isCurType))).toEqual([
    1, 0, 0, 0, 0,
  ]);
  // A star beyond the table, here 8, gives 0 and not the value of the last row.
  expect([0, 2, 8].map((star) => tables.getIntegralByStar(1, star))).toEqual([1, 2, 0]);
  // Position and map id are different numbers: position 22 belongs to map 2, while 2 as a position
  // finds nothing.
  expect([tables.getMapCfgByPos(22)?.id, tables.getMapCfgByPos(2), tables.getGuardTypeByMapId(9)]).toEqual([
    2,
    null,
    1001,
  ]);
});

it('asks to unlock post 0 when no post is named', () => {
  // The mocked `send` keeps the request from going out, so only the message that was built is
  // looked at.
  const send = vi.spyOn(GuardProtocol.ins, 'send').mockReturnValue();
  GuardProtocol.ins.reqOpenDispatchGrid();
  expect(send.mock.lastCall?.[0]).toMatchObject({ posId: 0 });
});

describe('talents', () => {
  const TALENTS = 'GuardTalentPanel';

  it('cost points, of which a reset returns what its preview said', async () => {
    const game = await withGuards(IMP, IMP);
    showGuard(IMP);
    // Two levels and one star give the guard its 3 points; the second imp is there to be eaten for
    // the star.
    for (const label of ['Position 1', 'Level up', 'Level up', 'Star up', 'Talents']) await tapOn(game, INFO, label);
    const { objectId } = guardOf(IMP);
    const model = GuardModel.ins;
    expect([isRed('GUARD_TALENT'), model.getTalentIsUnLock(12)]).toEqual([true, false]);

    await tapOn(game, TALENTS, 'Learn', 'Atk. +10');
    await tapOn(game, TALENTS, 'Learn', 'Atk. +20');
    expect([model.getCurGuardPointCount(objectId, 1), isRed('GUARD_TALENT')]).toEqual([0, false]);
    expect(model.getReSetGuardPointByGuardId(objectId)).toEqual(new Map([[1, 3]]));
    await tapOn(game, TALENTS, 'Reset');
    expect([model.getCurGuardPointCount(objectId, 1), isRed('GUARD_TALENT')]).toEqual([3, true]);
  });

  it('show as learnt though the answer was lost with the link', async () => {
    const game = await withGuards(IMP, IMP);
    showGuard(IMP);
    for (const label of ['Position 1', 'Level up', 'Level up', 'Star up', 'Talents']) await tapOn(game, INFO, label);
    expect(game.texts(TALENTS)).not.toContain('Learnt');
    // The delay keeps the answer under way when the link is cut. It is taken back before the
    // reconnect, so that the new state arrives at once.
    game.world.game.trouble.delayMs = 1000;
    await tapOn(game, TALENTS, 'Learn', 'Atk. +10');
    game.world.game.trouble.delayMs = 0;
    await game.reconnect();
    expect(game.texts(TALENTS)).toContain('Learnt');
  });

  it('stop at two types, at a full line and at the stars of a line', async () => {
    const game = await withGuards(IMP);
    const guard = guardOf(IMP);
    const learn = (...types: number[][]) => {
      // Types are numbered from 1 in the order given: `learn([11], [21])` sends 11 under type 1
      // and 21 under type 2.
      const geniusTypeIdMap = new Map(types.map((ids, i) => [i + 1, ids]));
      const singleGeniusInfoVO = make(SingleGeniusInfoVO, { geniusTypeIdMap });
      return game.receive(SM_SingleGeniusInfo, { guardId: guard.objectId, singleGeniusInfoVO });
    };
    // With 99 points the cost is never what darkens the dot, so the cases below test the other
    // limits only.
    GuardModel.ins.talentPointMap.get(String(guard.objectId))?.geniusPointMap.set(1, 99);
    for (const [star, types, red] of [
      [0, [[11], []], true],
      [0, [[11], [21]], false],
      [1, [[11, 13], [21]], true],
      [
        1,
        [
          [11, 13],
          [21, 22],
        ],
        false,
      ],
    ] as [number, number[][], boolean][]) {
      // Setting the star directly lights nothing by itself; the message sent next makes the dot be
      // worked out with it.
      guard.star = star;
      await learn(...types);
      expect(isRed('GUARD_TALENT')).toBe(red);
    }
    await learn([11, 13, 12]);
    // Both 12 and 13 are learnt, but only 13 at index 2 counts as the top; 12 at index 0 and the 0
    // between them do not.
    expect([0, 1, 2].map((index) => GuardModel.ins.getTalentIsTop([12, 0, 13], index))).toEqual([false, false, true]);
  });
});
