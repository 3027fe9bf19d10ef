/*
 * Plays two riding features in a simulated game: taps and typed commands change the state, and the
 * models and red dots are then read directly. Both tests take a material out of the bag and put
 * some back, and expect the dot to go out and light up again.
 */
import { HorseModel } from 'com/game/horse/HorseModel';
import { GameMenuControl } from 'com/game/mainview/gamemenu/GameMenuControl';
import { MountModel } from 'com/game/mount/model/MountModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { play } from 'tests/play';
import { expect, it, vi } from 'vitest';
import { CARROT, RIDES } from 'world/features/horse/content';
import { HORSESHOE, MOUNTS } from 'world/features/mount/content';

it('unlocks, raises and rides a beast at its speed, with a dot that follows the bag', async () => {
  const game = await play('everything', { language: 'en' });
  const dot = () => ReddotControl.ins.GetValue(ReddotConst.HORSE_MAIN);
  await game.open(RIDES);
  for (const label of ['Unlock', 'Ride', 'Level up', 'Level up'])
    await game.tap(label, label === 'Unlock' ? 'Bouncer' : undefined);
  const model = HorseModel.ins;
  expect([model.isOnHorse, model.moveSpeed, dot()]).toEqual([true, 420, 1]);
  // The last dot in the pattern demands a character after the line break, so a skill with an empty
  // description fails.
  expect(model.getSkillStr(model.getHorseId(), 3)).toMatch(/\(Lv\.3\)<br>./);
  await game.tap('Dismount');
  await game.run(`addItem ${CARROT} -5000`);
  expect([model.isOnHorse, dot()]).toEqual([false, 0]);
  await game.run(`addItem ${CARROT} 8`);
  expect(dot()).toBe(1);
});

it('lights the mounts when a material comes, and tells leaps of several levels', async () => {
  const game = await play('everything', `addItem ${HORSESHOE} -5000`);
  const model = MountModel.ins;
  expect(GameMenuControl.ins.getIsRed(MOUNTS)).toBe(false);
  await game.run(`addItem ${HORSESHOE} 5`);
  expect(GameMenuControl.ins.getIsRed(MOUNTS)).toBe(true);
  const leap = vi.fn();
  model.on('MountUp_Crit', null, leap);
  await game.run('mount 2 2', 'mount 2 3', 'mount 2 5', `addItem ${HORSESHOE} 100`);
  // Three commands run but the listener is called once, with 2: only the last one, from 3 to 5,
  // skips a level.
  expect([leap.mock.calls, model.checkRedById(2), model.getAllMounts()[0].id]).toEqual([[[2]], false, 2]);
  expect([2004, 2005].map((key) => model.getAttrArrByLevel(key, true)[0].sub)).toEqual(['10', '0']);
  await game.reconnect();
  // Read after a new connection, so the ridden mount has to survive it.
  expect(model.hallucinateMountId).toBe(2);
});
