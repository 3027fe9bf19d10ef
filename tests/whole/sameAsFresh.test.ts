import { TopMenu } from 'com/game/mainview/topbtn/TopMenu';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { type Play, play } from 'tests/play';
import { expect, it } from 'vitest';
import { DAY } from 'world/game/Clock';
import { calmDown, isOpen, signsOf } from './signs';
import { stateOfModels } from './stateOf';

const BONE_TREASURE = 31296;
/** The two looks are less than this apart, in seconds. */
const APART = 60;
/** So many values are compared at least. */
const MANY = 10_000;
/** What a reload begins anew, and nobody misses. */
const begunAnew = [
  'ActivityModel._lastTimeData', // the seconds that were left when an event was told
  'ArenaNewModel.FreshArena', // opponents, drawn at each entry
  'GameMenuModel.openIds', // marks of new functions
  'GameMenuModel.redDic', // dots, those of closed functions among them
  'PushGiftModel.lastTime', // the last touch
  'TeamModel.m_curBossMapId', // the kind of team last looked at
  'UserObj.playerInfo._contribution', // shown from the purse
  'UserObj.playerInfo.changeValue', // of the last change
  'VideoRewardModel.goblinOnlineTime', // counts from the entry
];

const upsets: Record<string, (game: Play) => Promise<unknown>> = {
  'the first entry': async () => {},
  'a cut link': (game) => game.reconnect(),
  'a jump by a day': (game) => game.run('time +1d'),
  'a day without a link': async (game) => {
    await game.cut();
    game.world.game.moveClock(DAY);
    await game.reconnect();
  },
  'eight days, in which events begin and end': (game) => game.run(...Array(8).fill('time +1d')),
};

it.each(Object.keys(upsets))('shows after %s the state and red dots that a reload shows', async (upset) => {
  const game = await play('everything', 'alliance');
  await calmDown(game);
  await upsets[upset](game);
  await calmDown(game);
  const [kept, keptState] = [signsOf(game), stateOfModels()];
  await game.reload();
  await calmDown(game);
  const fresh = signsOf(game);

  for (const kind of ['function', 'badge', 'path']) expect(fresh).toContainEqual(expect.stringContaining(kind));
  expect(kept).toEqual(fresh);
  // The client may know more: events that have ended, lists that only an open screen asks for.
  const known = [...stateOfModels()].filter(([path]) => !begunAnew.some((start) => path.startsWith(start)));
  expect(known.length).toBeGreaterThan(MANY);
  const differing = known.filter(([path, value]) => !isSame(keptState.get(path), value));
  expect(differing.map(([path, value]) => `${path}: ${keptState.get(path)}, after a reload ${value}`)).toEqual([]);
});

it('does not let the last dot of an ended event call from the folded row of events', async () => {
  const game = await play('everything', `event ${BONE_TREASURE}`);
  const isCalling = () => TopMenu.ins.view?.reddot.reddotTypes.includes(ReddotConst.BONE_TREASURE);
  TopMenu.ins['fold']();
  await game.until(isCalling);

  for (let day = 0; day < 30 && isOpen(BONE_TREASURE); day++) await game.run('time +1d');
  await calmDown(game);
  ReddotControl.ins.ClearNode(ReddotConst.ACTIVITY);
  ReddotControl.ins.SetValue(ReddotConst.BONE_TREASURE_GIFT, 1);
  expect(TopMenu.ins.view?.reddot.imgReddot.visible).toBe(false);
});

/** Moments may lie as far apart as the two looks. */
function isSame(kept: string | undefined, fresh: string): boolean {
  if (kept === fresh || (kept === undefined && fresh === 'null')) return true;
  const [before, after] = [Number(kept), Number(fresh)];
  return before > 1e9 && Math.abs(after - before) < (before > 1e12 ? APART * 1000 : APART);
}
