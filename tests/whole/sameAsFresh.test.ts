import { BadgeMgr } from 'com/badge/BadgeMgr';
import { menuArea } from 'com/game/mainview/gamemenu/menuAreas';
import { TopMenu } from 'com/game/mainview/topbtn/TopMenu';
import { dotPathsOf } from 'com/game/mainview/topbtn/topButtonLooks';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { type Play, play } from 'tests/play';
import { expect, it } from 'vitest';
import { DAY } from 'world/game/Clock';

const BONE_TREASURE = 31296;
/** Features ask for their state and check their dots for some seconds after they are told. */
const CALM = { frames: 30, frameMs: 200 };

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

it.each(Object.keys(upsets))('shows after %s the functions and red dots that a reload shows', async (upset) => {
  const game = await play('everything', 'alliance');
  await calmDown(game);
  await upsets[upset](game);
  const kept = await signsOf(game);
  await game.reload();
  const fresh = await signsOf(game);

  for (const kind of ['function', 'badge', 'path']) expect(fresh).toContainEqual(expect.stringContaining(kind));
  expect(kept).toEqual(fresh);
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

async function calmDown(game: Play) {
  for (let frame = 0; frame < CALM.frames; frame++) await game.pass(CALM.frameMs);
}

/** The open functions and the red dots. Those of a closed function do not count: they stay, but nothing shows them. */
async function signsOf(game: Play): Promise<string[]> {
  await calmDown(game);
  const functions = new Set(game.world.game.all('functions').flat().filter(isOpen));
  return [
    ...[...functions].map((id) => `function ${id}`),
    ...redBadges().map((id) => `badge ${id}`),
    ...redPaths().map((path) => `path ${path}`),
  ].sort();
}

function isOpen(functionId: number): boolean {
  return UIOperUtil.checkOpen(functionId);
}

function redBadges(): number[] {
  const badges = [...BadgeMgr.ins['_badgeMap'].values()];
  const closed = badges.filter(({ menuType }) => menuType > 0 && !isOpen(menuType));
  const unseen = closed.flatMap((badge) => [badge, ...badge.childReds]);
  return badges.filter((badge) => badge.state && !unseen.includes(badge)).map(({ redName }) => redName);
}

function redPaths(): string[] {
  const buttons = ButtonSortCfgObj.ins.getButtonByStatus(menuArea.top);
  const seen = buttons.filter(({ id }) => isOpen(id)).flatMap(dotPathsOf);
  const unseen = buttons.flatMap(dotPathsOf).filter((path) => !seen.includes(path));
  const leaves = redLeaves(ReddotControl.ins['model']['dotValueObj']);
  return leaves.filter((leaf) => !unseen.some((path) => `${leaf}|`.startsWith(`${path}|`)));
}

function redLeaves(node: object, prefix = ''): string[] {
  return Object.entries(node).flatMap(([name, child]) => {
    if (typeof child === 'object') return redLeaves(child, `${prefix}${name}|`);
    return child ? [prefix + name] : [];
  });
}
