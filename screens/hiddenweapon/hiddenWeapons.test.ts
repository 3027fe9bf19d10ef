/*
 * Checks how activation, levels and stars of the gadgets change the model and its red dot.
 * Operations go straight through the protocol, and settle lets the answers arrive before the model
 * is read.
 */
import { HiddenWeaponControl } from 'com/game/hiddenweapon/control/HiddenWeaponControl';
import { HiddenWeaponModel } from 'com/game/hiddenweapon/model/HiddenWeaponModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { HIDDEN_WEAPONS, weapons } from 'world/features/hiddenweapon/content';

const [DART, FROST_DART] = weapons.map(({ id }) => id);
/**
 * The suit goes by the id of its first weapon.
 */
const SUIT = DART;
const operate = (type: number, id: number) => HiddenWeaponControl.ins.protocol.cmHiddenWeaponOperate(type, id);

it('celebrates an activation once, and gives a suit the star of its poorest weapon', async () => {
  const game = await play('everything', { language: 'en' });
  const model = HiddenWeaponModel.ins;
  await game.open(HIDDEN_WEAPONS);
  await game.tap('Activate', 'Spark Dart');
  await game.until(() => game.isOpen('HiddenweaponActiveSucPanel'));
  // The list is already empty while the panel is open, so the same weapon is not celebrated again.
  expect(model.newWeaponIdArr).toEqual([]);
  for (const _ of [1, 2, 3]) operate(2, DART);
  await game.settle();
  // The suit has no star yet, because its second weapon is not active.
  expect([model.isCanStarByWid(DART), model.getSuitStar(SUIT)]).toEqual([false, 0]);
  // Activates the second weapon, then adds one level and one star. That single star now sets the
  // suit's.
  for (const type of [0, 1, 2]) operate(type, FROST_DART);
  await game.settle();
  expect([model.getSuitStar(SUIT), model.getCurSuitTypeActCount(SUIT, 2), model.getCurTypeActCount(1)]).toEqual([
    1, 1, 2,
  ]);
});

it('lights the dot for a level only once the player has grown to it', async () => {
  const game = await play('level 16');
  const dot = () => ReddotControl.ins.GetValue(ReddotConst.HIDEWEAPON_ALL);
  expect(dot()).toBe(1);
  // Activating and adding a star use up what could be done at level 16. The level-up is left, and
  // it waits for level 17.
  for (const type of [0, 2]) operate(type, DART);
  await game.settle();
  expect(dot()).toBe(0);
  await game.run('level 17');
  expect(dot()).toBe(1);
});
