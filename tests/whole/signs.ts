import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { menuArea } from 'com/game/mainview/gamemenu/menuAreas';
import { dotPathsOf } from 'com/game/mainview/topbtn/topButtonLooks';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { Play } from 'tests/play';

/** Features ask for their state and check their dots for some seconds after they are told. */
const CALM = { frames: 30, frameMs: 200 };

export async function calmDown(game: Play) {
  for (let frame = 0; frame < CALM.frames; frame++) await game.pass(CALM.frameMs);
}

/** The open functions and the red dots. Those of a closed function do not count: they stay, but nothing shows them. */
export function signsOf(game: Play): string[] {
  const functions = new Set(game.world.game.all('functions').flat().filter(isOpen));
  return [
    ...[...functions].map((id) => `function ${id}`),
    ...redBadges().map((id) => `badge ${id}`),
    ...redPaths().map((path) => `path ${path}`),
  ].sort();
}

export function isOpen(functionId: number): boolean {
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
