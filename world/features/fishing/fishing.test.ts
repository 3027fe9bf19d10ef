/*
 * Casts once and reports a thousand kings: five land, which is the first sinker level's effect of
 * 4 + 1. The second report gets no answer, because the first one used up the cast.
 */
import { CM_FishEnd, CM_FishStart, SM_FishEnd } from 'com/zkProtocol/fish';
import { expect, it } from 'vitest';
import { only, TestPlayer, testServer } from '../../game/testServer';
import { kindId } from './content';

it('lands no more fish in a cast than the sinker carries, and none without a cast', () => {
  const ann = new TestPlayer(testServer());
  const catchFishList = Array.from({ length: 1000 }, () => kindId('king'));
  ann.ask(CM_FishStart, { useItemMap: new Map() });
  expect(only(SM_FishEnd, ann.ask(CM_FishEnd, { catchFishList }))[0].catchFishMap).toEqual(
    new Map([[kindId('king'), 5]]),
  );
  expect(only(SM_FishEnd, ann.ask(CM_FishEnd, { catchFishList }))).toEqual([]);
});
