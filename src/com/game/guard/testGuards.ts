import type { long } from 'com/common/connect/utils/long';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { onScreen } from 'screens/kit/testBoard';
import type { Play } from 'tests/play';
import { kinds } from 'world/features/guard/content';
import { GuardModel, type HeldGuard } from './model/GuardModel';
import { GuardProtocol } from './protocol/GuardProtocol';

export const [GATEKEEPER, ARCHER, IMP, RAIDER, MAGE, QUEEN] = kinds.map(({ id }) => id);

export function isRed(path: string): boolean {
  return ReddotControl.ins.GetValue(path) > 0;
}

/** The first held guard of a kind. */
export function guardOf(kind: number) {
  const guard = GuardModel.ins.getGuardById(kind);
  if (!guard) throw new Error(`No guard ${kind} is held`);
  return guard as HeldGuard & { objectId: long };
}

export async function place(game: Play, kind: number, position = 1) {
  GuardProtocol.ins.Req_CM_GuardBattleOn(guardOf(kind).objectId, position);
  await game.settle();
}

/** Taps on a board, also out of sight, and waits for the answer. */
export async function tapOn(game: Play, screen: string, label: string, row?: string | number) {
  onScreen(screen).tap(label, row);
  await game.settle();
}
