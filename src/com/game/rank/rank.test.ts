/*
 * Checks rankings from the request to the stored rows and their wording, within a played game.
 * Requests are followed by `game.settle`, since the answers have to arrive before the model is
 * read, and `game.receive` delivers messages that were not asked for. The cases read the shared
 * `RankModel.ins`.
 */
import { long } from 'com/common/connect/utils/long';
import { CrossHeroPlayerInfoVo, HeroGroupRobot } from 'com/zkProtocol/herogroup';
import { CM_PlayerRank, SM_PlayerRank, SM_PlayerRankUpdate } from 'com/zkProtocol/rank';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { expect, it, vi } from 'vitest';
import { make } from 'world/game/make';
import { RankType } from './constant/RankType';
import { RankControl } from './control/RankControl';
import { RankModel } from './model/RankModel';
import { RankDataVO } from './model/vo/RankDataVO';

const { KILL_CAP, PEAK_MATCH } = RankType;

it('shows the battle scores behind the menu button, page by page, with the own row', async () => {
  const game = await play('level 5', { language: 'en' });
  await game.open(39001);
  onScreen('CommonRankPanel').tap('More');
  await game.settle();
  // Opening the panel asks for the first ten ranks, and the tap for the next ten.
  expect(game.sent(CM_PlayerRank).map(({ begin, end }) => `${begin}-${end}`)).toEqual(['1-10', '11-20']);
  // Twenty rows show that the second page was added behind the first, not written over it.
  expect(RankModel.ins.getPlayerRankVoArray(0)).toHaveLength(20);
  expect(onScreen('CommonRankPanel').text).toContain(game.player.state.name);
});

it('stores a page at its ranks, and keeps the rows when the end is passed or the own row is missing', async () => {
  const game = await play({ language: 'en' });
  const model = RankModel.ins;
  const updated = vi.fn();
  model.on('RANK_UPDATE', null, updated);
  // Starting at rank 11 leaves places 0 to 9 as holes.
  RankControl.ins.ReqRankData(KILL_CAP, 11, 12);
  await game.settle();
  await game.receive(SM_PlayerRankUpdate, { rankType: KILL_CAP, rank: 3 });
  expect(model.getOwnerRankVo(KILL_CAP)).toMatchObject({ isValid: true, rank: 3 });

  // An empty page that begins after rank 1 counts as past the end. It brings no own row, so the
  // one of rank 3 gives way to an invalid one.
  await game.receive(SM_PlayerRank, { rankType: KILL_CAP, begin: 51, end: 60, rankList: [] });
  // `Object.keys` skips holes, so it lists just the places that were filled.
  expect(Object.keys(model.getPlayerRankVoArray(KILL_CAP) ?? [])).toEqual(['10', '11']);
  expect(model.getOwnerRankVo(KILL_CAP)).toMatchObject({ isValid: false, rank: 0 });
  // The one call comes from the page of ranks 11 and 12; neither the changed own rank nor the
  // empty page adds another.
  expect(updated.mock.calls).toEqual([[KILL_CAP]]);
  expect(game.texts().join()).toContain('There are no further ranks');
});

it('words values and titles by rank type', async () => {
  await play({ language: 'en' });
  const worded = (rankType: number) => RankModel.ins.GetRankValueDesc(rankType, long.fromNumber(23));
  // 12345 has no case of its own, so its value comes out as the plain number.
  expect([KILL_CAP, RankType.HELL_RODE_RANK, PEAK_MATCH, 12345].map(worded)).toEqual([
    'Stage 3-4',
    'Stage 23',
    '',
    '23',
  ]);
  // A null title turns into the usual one, while the empty texts of the peak match stay, because
  // `??` replaces only null and undefined.
  expect(RankModel.ins.GetExtParam(RankType.DEZAR_HALL_INVADE)).toEqual(['Rankings', 'Damage', '', false, 0]);
  expect(RankModel.ins.GetExtParam(PEAK_MATCH)).toEqual(['', '', '', true, 0]);
  expect(RankModel.ins.GetExtParam(12345)).toBeUndefined();
});

it('leaves the peak match its own request and its own rows', async () => {
  const game = await play();
  RankControl.ins.ReqRankData(PEAK_MATCH, 1, 50);
  await game.settle();
  expect(game.sent(CM_PlayerRank)).toEqual([]);

  const robot = make(HeroGroupRobot, { roleName: 'Dummy', objectId: 7, careerId: 2 });
  const row = RankDataVO.GenerateRankVOFromCrossHeroPlayerInfoVo(
    make(CrossHeroPlayerInfoVo, { isNpc: true, robot }),
    2,
  );
  RankModel.ins.SetRankData(PEAK_MATCH, 1, 50, [row], null);
  // `toBe` asks for the very same object: a conversion would make a new row and lose `isRobot` and
  // `monsterId`. Rank 2 stands at place 1.
  expect(RankModel.ins.getPlayerRankVoArray(PEAK_MATCH)?.[1]).toBe(row);
  expect(row).toMatchObject({ isRobot: true, nickName: 'Dummy', serverId: -1, monsterId: 7, careerId: 2 });
});
