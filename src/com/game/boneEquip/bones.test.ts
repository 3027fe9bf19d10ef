/*
 * Checks the soul bones from the taps on their screens down to the sums of the model. The first
 * two tests play a game and raise bones through the panels; the later ones send single messages or
 * build records by hand, so that each expected number can be traced. Between them they cover
 * spending and refund, the skill text against the fight, early answers, the choice of place and
 * tab, and special attributes.
 */
import { SkillCfgObj } from 'ResourceSystem/data/SkillCfgObj';
import { UIManager } from 'com/f1/ui/UIManager';
import { BagModel } from 'com/game/bag/model/BagModel';
import { ARCHER, guardOf, IMP, isRed, place, QUEEN, tapOn } from 'com/game/guard/testGuards';
import { BoneVo, SM_BoneReset, SM_BoneSingleInfo } from 'com/zkProtocol/bone';
import { BreakGuardSpecialAttr, GuardSpecialAttr } from 'com/zkProtocol/guard';
import { Guard } from 'com/zkProtocol/item';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { expect, it, vi } from 'vitest';
import { teamOf } from 'world/features/battle/teams';
import { BONE_AMBER, BONE_MEAL, BONE_STAR } from 'world/features/boneEquip/content';
import { make, toLong } from 'world/game/make';
import { BONES_FUNCTION } from './constants';
import { BoneEquipControl } from './control/BoneEquipControl';
import { BoneEquipCfgObj } from './model/BoneEquipCfgObj';
import { BoneEquipModel } from './model/BoneEquipModel';

const MAIN = 'GuardNewNewMainPanel';
const SUCCESS = 'BoneEquipBreakSuccessPanel';
const MATERIALS = [BONE_AMBER, BONE_MEAL, BONE_STAR];

const bone = (boneId: number, quality: number, level = 0, star = 1) => make(BoneVo, { boneId, quality, level, star });
const stock = () => MATERIALS.map((id) => BagModel.ins.getItemNumByModelId(id));

it('raises bones that stay with their position; a reset returns what its preview listed', async () => {
  const game = await play('level 12', `addItem ${IMP} 1`, `addItem ${ARCHER} 1`, { language: 'en' });
  const model = BoneEquipModel.ins;
  // Taken before anything is spent: the steps below use up all three materials, and the reset has
  // to list and return just these counts.
  const before = stock();
  // No guard has been placed yet, and an empty position lights no dot whatever the bag holds.
  expect(isRed('BoneEquip')).toBe(false);
  await place(game, IMP);
  await game.open(BONES_FUNCTION);
  await tapOn(game, MAIN, 'Activate', 'Spine');
  expect(isRed('BoneEquip')).toBe(true);
  await tapOn(game, SUCCESS, 'OK');
  await tapOn(game, MAIN, 'Level up');
  // A gained level is told by a notice alone, while activation, refining and stars each open a
  // success screen.
  expect(game.isOpen(SUCCESS)).toBe(false);
  await tapOn(game, MAIN, 'Refine');
  await tapOn(game, SUCCESS, 'OK');
  await tapOn(game, MAIN, 'Star up');
  await tapOn(game, 'BoneEquipStarSuccessPanel', 'OK');
  await tapOn(game, MAIN, 'Level all');
  expect([stock(), isRed('BoneEquip')]).toEqual([[0, 0, 0], false]);

  await place(game, ARCHER);
  // Index 1 is the second place, bone 102.
  expect(model.getBoneArr(1)[1]).toMatchObject({ level: 5, quality: 2 });
  expect([model.getBoneScoreByPos(1), model.hasBoneActive(2, true)]).toEqual([160, false]);
  expect(BoneEquipCfgObj.ins.getAttrShow(1)).toEqual([
    { type: 'MAXHP', value: 264 },
    { type: 'SPEED', value: 5 },
  ]);

  await tapOn(game, MAIN, 'Reset');
  // The text is compared as one piece, so the order of the materials counts as well as their
  // numbers.
  expect(onScreen('BoneEquipResetPanel').text).toContain(MATERIALS.map((id, i) => `${id}×${before[i]}`).join(' '));
  await tapOn(game, 'BoneEquipResetPanel', 'Reset all');
  expect([stock(), model.isExistReset(1), isRed('BoneEquip')]).toEqual([before, false, true]);
});

it("makes a guard's skill as much better in fights as its text tells", async () => {
  const game = await play('level 12', `addItem ${QUEEN} 1`, { language: 'en' });
  await place(game, QUEEN);
  // Takes the first percentage in the skill's text.
  const told = () => /\d+%/.exec(SkillCfgObj.ins.getGuardBoneSkill(guardOf(QUEEN)))?.[0];
  const inFights = () => teamOf(game.player).fighters.find(({ configId }) => configId === QUEEN)?.skillLevel;
  // The text says 110% at skill level 1, and after one star 120% at level 2, so both have to move
  // together.
  expect([told(), inFights()]).toEqual(['110%', 1]);
  await game.open(BONES_FUNCTION);
  await tapOn(game, MAIN, 'Star up');
  expect([told(), inFights()]).toEqual(['120%', 2]);
});

it('takes answers that come before the first full state', async () => {
  const game = await play();
  // A reset replaces a held bone but adds none, so the position stays without an active one.
  await game.receive(SM_BoneReset, { guardIndex: 2, boneVo: bone(101, 1) });
  expect(BoneEquipModel.ins.hasBoneActive(2)).toBe(false);
  await game.receive(SM_BoneSingleInfo, { guardIndex: 2, boneVoList: [bone(103, 1)] });
  // Bone 103 is the third place, hence index 2. The other six places are filled with records of
  // quality 0.
  expect(BoneEquipModel.ins.getBoneArr(2, true).map(({ quality }) => quality)).toEqual([0, 0, 1, 0, 0, 0, 0]);
});

it('names the lowest bone for the one-key level, and opens the tab on which a bone goes on', async () => {
  const game = await play('everything');
  const model = BoneEquipModel.ins;
  const open = vi.spyOn(UIManager.ins, 'openModuleByName').mockImplementation(() => {});
  // A row gives the bones held, the place that existLevelUp names and the tab that opens. In the
  // first, 103 and 104 share the lowest level 3 and the earlier one wins. In the second, the
  // selected place 1 holds no bone, so its quality is 0 and the refine tab opens.
  for (const [bones, place, tab] of [
    [[bone(101, 1, 5), bone(103, 1, 3), bone(104, 1, 3)], 3, 1],
    [[bone(102, 1, 9)], -1, 0],
    [[bone(101, 1, 10), bone(106, 1, 0)], 6, 0],
    [[bone(101, 3, 10)], -1, 1],
  ] as [BoneVo[], number, number][]) {
    await game.receive(SM_BoneSingleInfo, { guardIndex: 1, boneVoList: bones });
    BoneEquipControl.ins.openLevelPanel();
    expect([model.existLevelUp(1), open.mock.lastCall?.[2]]).toEqual([place, [tab]]);
  }
  // The bones of the last row still stand: 101 cannot be refined further, so the empty place 2 is
  // named. No extra bone is held, so its dot stays out.
  expect([model.existBreakUp(1), model.checkStarRed(1)]).toEqual([2, false]);
});

it("boosts a guard's special attributes by the share of its position, fractions kept", async () => {
  await play('level 12', { language: 'en' });
  const model = BoneEquipModel.ins;
  const special = (value: number) => make(GuardSpecialAttr, { attrValue: toLong(value) });
  const ofBreak = (attrType: number) => make(BreakGuardSpecialAttr, { attrType, attr: special(10) });
  // The star attributes 1, 2 and 3 are worth 101, 201 and 301, and each break attribute is worth
  // 10.
  const guard = make(Guard, {
    itemModelId: IMP,
    battlePos: 2,
    starSpecialAttrs: new Map([1, 2, 3].map((id) => [id, special(100 * id + 1)])),
    breakGuardSpecialAttrs: new Map([4, -1, 99, 1].map(ofBreak).entries()),
  });
  // The key names attribute 2, worth 201. A boost of 5000 is one half, 100.5, and the share of the
  // position halves it again to 50.25.
  expect(model.getGuardSpAttrArray(guard, 'GUARD_SP_2', 5000)).toEqual([{ type: 'DEFENSE', value: 50.25 }]);
  expect(model.getGuardSpAttrArray(guard, 'ATK', 5000)).toEqual([]);

  BoneEquipControl.ins.curGuardObj = guard;
  // The break types -1 and 99 leave no trace in the text.
  expect(model.getGuardSpAttr('GUARD_SP_ALL', 10_000)).toBe('（Now: Atk.+101,Def.+201,HP+301,Speed+10,<br>Atk.+10）');
  expect([model.getGuardSpAttr('GUARD_SP_4', 1), model.getGuardSpAttr('GUARD_SP_1', -1)]).toEqual(['', '']);

  const boosts = [{ type: 'GUARD_SP_1', value: 10_000 }];
  vi.spyOn(BoneEquipCfgObj.ins, 'getPosBreakAttrByPos').mockReturnValue(boosts);
  const total = model.getTotalSpAttr(guard, 1, [{ type: 'ATK', value: '41' }], new Map([[2, [bone(101, 1, 2)]]]));
  // The guard's own 41, the star attribute 101, the break attribute 10 and the full boost of 101
  // are halved by the share of the position. The 15 from the bone itself is added whole, which
  // makes 141.5.
  expect(total[0]).toEqual({ type: 'ATK', value: (41 + 101 + 10 + 101) / 2 + 15 });
});
