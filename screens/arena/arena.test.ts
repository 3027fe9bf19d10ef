import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { DAN_FUNCTION, SeasonType } from 'com/game/arena/constant/ArenaConst';
import { ArenaModel } from 'com/game/arena/model/ArenaModel';
import { ArenaProtocol } from 'com/game/arena/protocol/ArenaProtocol';
import { ArenaNewModel } from 'com/game/arenaNew/model/ArenaNewModel';
import { GiftBagModel } from 'com/game/giftBag/model/GiftBagModel';
import { otherPlayerInfoProtocal } from 'com/game/otherPlayerInfo/protocal/otherPlayerInfoProtocal';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { SM_ArenaBuyTime } from 'com/zkProtocol/arena';
import { ArenaRecordVO, CM_OpenArenaRank, SM_ArenaRecords } from 'com/zkProtocol/arenaNew';
import { SeasonTimeVO, SM_SeasonOpenAndEndTime } from 'com/zkProtocol/seasontime';
import { Handler, LocalStorage } from 'engine';
import { type Play, play } from 'tests/play';
import { expect, test, vi } from 'vitest';
import { NO_SEASON, NO_TRIES } from 'world/features/contests/content';
import { make, toLong } from 'world/game/make';
import { isLit } from '../kit';
import { onScreen } from '../kit/testBoard';
import { expectBackHome, tapOn } from './testSteps';

const [ARENA, MAIL] = [31021, 30036];
const DETAILS = 'OtherPlayerInfoMainPanel';

const arenas = {
  Champion: ['ArenaNewChallengePanel', 'ArenaNewFightResult', () => ArenaNewModel.ins.getTicketNum()],
  Mirror: ['ArenaCopyNewChallengePanel', 'ArenaNewFightResult', () => ArenaNewModel.ins.getCopyTicketNum()],
  Ranked: ['AreanChallengePanel', 'ArenaFightResultPanel', () => ArenaModel.ins.getTicketNum()],
} as const;
const eachArena = Object.entries(arenas).map(([tab, arena]) => [tab, ...arena] as const);

async function inArena(tab = 'Champion', ...commands: string[]): Promise<Play> {
  const game = await play('everything', ...commands, { language: 'en' });
  await game.open(ARENA);
  await tapOn(game, 'ArenaPanel', tab);
  return game;
}

async function challenge(game: Play, list: string, row = 0) {
  if (!game.isOpen(list)) await tapOn(game, 'ArenaPanel', 'Fight');
  await tapOn(game, list, 'Challenge', row);
}

test.each(eachArena)(
  '%s: a win and a loss each cost a ticket, show a result and end',
  async (tab, list, result, tickets) => {
    const game = await inArena(tab);
    for (const [outcome, left] of [
      ['Victory\nann: 85 (+20)', 4],
      ['Defeat\nann: 75 (-10)', 3],
    ] as const) {
      await challenge(game, list);
      await game.until(() => game.isOpen(result), 180_000);
      expect(game.isOpen('AreanChallengePanel')).toBe(false);
      expect(onScreen(result).text).toContain(outcome.replace('ann', game.player.state.name));
      await tapOn(game, result, 'OK');
      expect(tickets()).toBe(left);
      for (const rival of game.world.game.players.madeUp) rival.state.growth.strength = 1000;
    }
    await expectBackHome(game);
  },
);

test.each(eachArena)('%s: a cut link ends the fight, which counts once', async (tab, list, _, tickets) => {
  const game = await inArena(tab);
  await challenge(game, list);
  await game.reconnect();
  await game.pass(5000);
  await expectBackHome(game);
  expect(tickets()).toBe(4);
});

test.each(eachArena)(
  '%s: without a ticket a challenge is refused until one is bought',
  async (tab, list, _, tickets) => {
    const game = await inArena(tab);
    game.player.state.contestTickets = { arena: 0, copy: 0, dan: 0 };
    await game.reconnect();
    expect(onScreen('ArenaPanel').text).not.toContain('[Fight]•');
    await challenge(game, list);
    expect(game.notices).toContain(NO_TRIES);
    await tapOn(game, tab === 'Ranked' ? 'ArenaPanel' : list, 'Buy\n20 diamonds');
    expect(tickets()).toBe(1);
  },
);

test("the ranked arena's own button leads to its tab", async () => {
  const game = await play('everything', { language: 'en' });
  await game.open(DAN_FUNCTION);
  expect(onScreen('ArenaPanel').text).toContain('[Buy\n20 diamonds]');
});

test('a new stage is shown once, after the result', async () => {
  const game = await inArena();
  game.player.state.standings.arena.score = 90;
  await challenge(game, 'ArenaNewChallengePanel');
  await game.until(() => game.isOpen('ArenaNewFightResult'));
  await tapOn(game, 'ArenaNewFightResult', 'OK');
  expect(onScreen('ArenaNewStagePanel').text).toContain('Bronze → Silver');
  expect([ArenaNewModel.ins.GetLevel(), ArenaNewModel.ins.historyWin]).toEqual([2, 1]);
});

test("the season's end closes the challenge and the dots, and bars the way in until the next one", async () => {
  const game = await inArena();
  await tapOn(game, 'ArenaPanel', 'Fight');
  const dots = () =>
    [ReddotConst.ARENA_NORMAL_CHALLENGE, ReddotConst.ARENA_NORMAL_DEFENSE_RECORD].map((path) => isLit(path));
  await game.run('phase arena');
  expect([game.isOpen('ArenaNewChallengePanel'), ...dots()]).toEqual([true, true, true]);
  await game.pass(8000);
  expect([game.isOpen('ArenaNewChallengePanel'), ...dots()]).toEqual([false, false, false]);
  expect(isLit(ReddotConst.ARENA_NORMAL_CHALLENGE_COPY)).toBe(true);

  onScreen('ArenaPanel').close();
  await game.open(ARENA);
  expect([game.isOpen('ArenaPanel'), game.notices.at(-1)]).toEqual([false, NO_SEASON]);

  await game.run('phase arena');
  await game.pass(6000);
  await game.open(ARENA);
  expect([game.isOpen('ArenaPanel'), ...dots()]).toEqual([true, true, true]);
});

test("who has fought gets his rank's prize by mail at the season's end, and starts anew", async () => {
  const game = await inArena();
  await challenge(game, 'ArenaNewChallengePanel');
  await game.reconnect();
  const rank = ArenaNewModel.ins.OpenArenaData?.myRank;
  await game.run('phase arena 0', 'phase copy 0', 'phase arena 0');
  await game.open(MAIL);
  expect(onScreen('MailPanel').rows.filter(({ name }) => name === 'Your rank reward')).toHaveLength(1);
  await tapOn(game, 'MailPanel', 'Read', 'Your rank reward');
  expect(game.texts().join()).toContain(`You have finished in place ${rank}.`);
  expect(ArenaNewModel.ins.OpenArenaData?.myValue.toNumber()).toBe(65);
});

test('each season ends once, by a timer of its own, whatever the server says of seasons meanwhile', async () => {
  const { CHAMPION, TUG_OF_WAR, COPY } = SeasonType;
  const game = await play('phase arena 10', 'phase copy 20');
  await game.reconnect();
  const ended: number[] = [];
  ArenaModel.ins.on(
    'UPDATA_SEASON_TIME_INFO',
    null,
    (type: number) => ArenaModel.ins.IsInValidTime(type) || ended.push(type),
  );
  for (const phases of Object.values(game.player.state.phases)) phases.origin += 60_000;
  const announce = (type: number, seconds: number) => {
    const season = make(SeasonTimeVO, { type, closeTime: toLong(Date.now() + seconds * 1000) });
    return game.receive(SM_SeasonOpenAndEndTime, { seasonTimeMap: new Map([[type, season]]) });
  };
  await game.pass(11_000);
  await announce(TUG_OF_WAR, 5);
  expect(ended).toEqual([]);
  await game.pass(9000);
  expect(ended).toEqual([CHAMPION, TUG_OF_WAR]);

  for (const seconds of [2, 10, 10]) await announce(COPY, seconds);
  await game.pass(10_000);
  expect(ended).toEqual([CHAMPION, TUG_OF_WAR]);
  // The device stands still beyond the end, and hears of another season before it draws again.
  vi.advanceTimersByTime(5000);
  await announce(CHAMPION, 60);
  await game.pass(10_000);
  expect(ended).toEqual([CHAMPION, TUG_OF_WAR, COPY]);
});

test('a log that is read stays read, for that arena alone', async () => {
  const game = await inArena();
  await tapOn(game, 'ArenaPanel', 'Log');
  expect(onScreen('ArenaNewLogPanel').rows).toHaveLength(2);
  await game.reconnect();
  expect(
    [ReddotConst.ARENA_NORMAL_DEFENSE_RECORD, ReddotConst.ARENA_NORMAL_DEFENSE_RECORD_COPY].map((path) => isLit(path)),
  ).toEqual([false, true]);

  const model = ArenaNewModel.ins;
  expect(model.getLogRed()).toBe(false);
  LocalStorage.setItem(model.logRedStorageKey, `{"${model.ArenaRecordData?.records[1].time.toNumber()}":1}`);
  expect(model.getLogRed()).toBe(true);
});

test('a new attack lights the dot of the log, though old ones have dropped out of it', async () => {
  const game = await inArena();
  const arrives = async (...attacks: number[]) => {
    const records = attacks.map((time) => make(ArenaRecordVO, { operation: time ? 2 : 1, time: toLong(time) }));
    await game.receive(SM_ArenaRecords, { records });
    const isNew = isLit(ReddotConst.ARENA_NORMAL_DEFENSE_RECORD);
    if (isNew) ArenaNewModel.ins.OnReadDefenseLog();
    return isNew;
  };
  const full = [await arrives(1, 2), await arrives(2, 1), await arrives(2, 3)];
  expect([...full, await arrives(0, 0), await arrives(0, 4)]).toEqual([true, false, true, false, true]);
});

test("the mirror shop's dot follows its coins", async () => {
  const game = await play('level 10', 'addItem 91 19');
  expect(isLit(ReddotConst.ARENA_NORMAL_SHOP_COPY)).toBe(false);
  await game.run('addItem 91 1');
  expect(isLit(ReddotConst.ARENA_NORMAL_SHOP_COPY)).toBe(true);
});

test('only the last callback gets the own rank, once, and dropping one asks nothing', async () => {
  const game = await play('level 10');
  const [first, second] = [vi.fn(), vi.fn()];
  ArenaNewModel.ins.setPopBtnHandler(Handler.create(null, first));
  ArenaNewModel.ins.setPopBtnHandler(Handler.create(null, second));
  await game.settle();
  ArenaNewModel.ins.setPopBtnHandler(null);
  await game.settle();
  expect([first.mock.calls, second.mock.calls]).toEqual([[], [[24]]]);
  expect(game.sent(CM_OpenArenaRank)).toHaveLength(2);
});

test('tickets are full at the limit, which each card raises', async () => {
  await play('level 10', 'addItem 10106 5');
  expect(ArenaNewModel.ins.isLimitChallengeTicket()).toBe(true);
  vi.spyOn(GiftBagModel.ins, 'getMonthCardState').mockReturnValue(true);
  expect(ArenaNewModel.ins.isLimitChallengeTicket()).toBe(false);
  vi.spyOn(GiftBagModel.ins, 'getLifeLongActiveState').mockReturnValue(true);
  expect([ArenaModel.ins.getTicketLimitNum(), ArenaNewModel.ins.getTicketLimitNum()]).toEqual([15, 15]);
});

test("the dan arena's ranking grows by pages, and its rewards come with the day's and the season's end", async () => {
  const game = await inArena('Ranked');
  for (const shown of [20, 30, 31]) {
    onScreen('ArenaPanel').tap('More');
    expect(ArenaModel.ins.rankLookList).toHaveLength(shown);
  }

  const badges = () => [BadgeEnum.DailyRew, BadgeEnum.SeasonRew].map((id) => BadgeMgr.ins.getStateByBadgeName(id));
  await game.run('phase dan 0');
  expect(badges()).toEqual([true, false]);
  await game.run('phase dan 0');
  await tapOn(game, 'ArenaPanel', 'Claim', 0);
  expect(badges()).toEqual([false, true]);
  game.notices.length = 0;
  ArenaProtocol.ins.reqRewArenaRank(1);
  await game.settle();
  expect(game.notices).toHaveLength(1);
});

test('the first ticket lights the dot of the ranked arena', async () => {
  const game = await inArena('Ranked');
  game.player.state.contestTickets.dan = 0;
  await game.reconnect();
  const isReady = () => BadgeMgr.ins.getStateByBadgeName(BadgeEnum.AreanMatching);
  expect(isReady()).toBe(false);
  await tapOn(game, 'ArenaPanel', 'Buy\n20 diamonds');
  expect(isReady()).toBe(true);
});

test('a purchase before the first record only counts', async () => {
  const game = await play();
  await game.receive(SM_ArenaBuyTime, { buyTime: 2, availableUseTime: 7 });
  const model = ArenaModel.ins;
  expect([model.buyCount, model.getTicketNum(), model.checkRedDailyRew()]).toEqual([2, 0, false]);
});

test("a duel starts from a player's details, and its result leads back to them", async () => {
  const game = await play('level 20', { language: 'en' });
  const { id } = game.world.game.players.madeUp[0].state;
  otherPlayerInfoProtocal.ins.ReqPlayerInfo(toLong(id));
  await game.settle();
  await tapOn(game, DETAILS, 'Duel');
  await game.until(() => game.isOpen('DuelFightResultPanel'));
  expect(onScreen('DuelFightResultPanel').text).toMatch(/Victory\n.* vs Momo/);
  await tapOn(game, 'DuelFightResultPanel', 'Opponent');
  await expectBackHome(game);
  expect(onScreen(DETAILS).text).toContain('Momo');
});

test('tells rank and tickets in its own list only, not in the one that opens next', async () => {
  const [contests, quests] = [30015, 39003];
  const game = await play('everything', { language: 'en' });
  const told = async (list: number) => {
    await game.open(list);
    const isTold = game.texts('MainPopBtnList').some((text) => text.includes('Rank:'));
    game.screen('MainPopBtnList').close();
    return isTold;
  };
  expect([await told(contests), await told(quests)]).toEqual([true, false]);
});
