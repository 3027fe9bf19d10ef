import { BadgeMgr } from 'com/badge/BadgeMgr';
import { BagModel } from 'com/game/bag/model/BagModel';
import { UserObj } from 'com/game/model/UserObj';
import { play } from 'tests/play';
import { onScreen } from '../kit/testBoard';

/** For tests: a player at a level where all offers are open, with diamonds to spend. */
export async function playRich(...commands: string[]) {
  const game = await play('everything', ...commands, { language: 'en', at: '2026-06-10T12:00+08:00' });
  return {
    game,
    /** Taps, and waits for the answer and the red dots. */
    async tap(screen: string, label: string, row?: string | number) {
      onScreen(screen).tap(label, row);
      await game.settle();
      await game.pass(200);
    },
  };
}

export const owned = (itemId: number) => BagModel.ins.getItemNumByModelId(itemId);
export const purse = () => UserObj.ins.playerInfo;
export const isBadgeOn = (id: number) => BadgeMgr.ins.getStateByBadgeName(id);
