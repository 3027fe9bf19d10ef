import { CM_PlayerRank, SM_PlayerRank } from 'com/zkProtocol/rank';
import { expect, it } from 'vitest';
import type { Player } from '../../game/Player';
import { only, TestPlayer, testServer } from '../../game/testServer';
import { scoreOf } from '../growth/server';

const page = (ann: TestPlayer, rankType: number, begin: number, end: number) =>
  only(SM_PlayerRank, ann.ask(CM_PlayerRank, { rankType, begin, end }))[0];

it('has the same made-up players at every start, from weaker than a new player to far stronger', () => {
  const { game, player } = new TestPlayer(testServer());
  const scores = game.players.madeUp.map(scoreOf);
  expect(scores.filter((score) => score < scoreOf(player))).toHaveLength(5);
  expect(scores.at(-1)).toBeGreaterThan(20 * scoreOf(player));
  expect(testServer().players.madeUp.map(scoreOf)).toEqual(scores);
  for (const other of game.players.all) {
    expect(game.players.byId(other.state.id)).toBe(other);
    expect(game.players.byName(other.state.name)).toBe(other);
  }
});

it('ranks by battle score in pages, or by the score and with the looks that a feature gives', () => {
  const ranks = { 9901: ({ state }: Player) => (state.growth.level > 50 ? state.growth.level : undefined) };
  const ann = new TestPlayer(testServer({ features: { trial: { ranks, looks: () => ({ headDisguise: 7 }) } } }));
  const { rankList, ownerRank } = page(ann, 9900, 26, 40);
  expect(rankList.map((row) => row?.rank)).toEqual([26, 27, 28, 29, 30, 31]);
  expect(ownerRank).toMatchObject({ nickName: 'ann', rank: 26, headDisguise: 7 });

  expect(page(ann, 9901, 1, 10).ownerRank?.rank).toBe(0);
  ann.type('level 99');
  const [first, second] = page(ann, 9901, 1, 10).rankList;
  expect([first?.nickName, first?.value.toNumber(), second?.value.toNumber()]).toEqual(['ann', 99, 70]);
});
