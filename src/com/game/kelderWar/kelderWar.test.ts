import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { UIManager } from 'com/f1/ui/UIManager';
import { TopMenu } from 'com/game/mainview/topbtn/TopMenu';
import { UserObj } from 'com/game/model/UserObj';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { GMClientHelper } from 'com/game/view/gm/GMClientHelper';
import { ToolKit } from 'com/utils/ToolKit';
import { SM_AlliancePlayerBaseInfo } from 'com/zkProtocol/alliance';
import * as wire from 'com/zkProtocol/alliancecountrywar';
import { tapOn } from 'screens/arena/testSteps';
import { onScreen } from 'screens/kit/testBoard';
import { type Play, play } from 'tests/play';
import { quiet } from 'tests/tools/quiet';
import { beforeEach, expect, test, vi } from 'vitest';
import { leave } from 'world/features/alliance/membership';
import { make, toLong } from 'world/game/make';
import { KelderWarControl } from './control/KelderWarControl';
import { KelderWarCfgObj } from './model/KelderWarCfgObj';

const WAR = 31291;
const MAP = 'KelderWarGamePanel';
const [MILL_TOWN, STONE_BRIDGE, CITY_GATE] = [5, 6, 8];
const control = () => KelderWarControl.ins;
const model = () => control().model;
let game: Play;

beforeEach(async () => {
  game = await play('everything', 'alliance', `event ${WAR}`, { language: 'en' });
});

async function openMap() {
  await game.open(WAR);
  await tapOn(game, 'KelderWarMainPanel', 'Enter');
}

async function march(city: string, label: string) {
  await tapOn(game, MAP, 'Look', city);
  await game.until(() => game.isOpen('KelderWarCityInfoPanel'));
  await tapOn(game, 'KelderWarCityInfoPanel', label);
}

async function nextPhase() {
  await game.run('phase war 1');
  await game.pass(2500);
}

test('the guide of the first town runs once; then a held town is fought for, reported and ranked', async () => {
  await openMap();
  await march('Mill Town', 'Enter');
  control().openWorldPanel();
  await game.until(() => game.isOpen('KelderWarIntroducePanel'));
  expect([control().forceGuide, game.isOpen('KelderWarWorldMapPanel')]).toEqual([true, false]);
  await tapOn(game, 'KelderWarIntroducePanel', 'OK');
  await game.until(() => !control().forceGuide);

  await march('Stone Bridge', 'Challenge');
  expect(onScreen('KelderWarBattleProcessPanel').text).toContain('Victory');
  await tapOn(game, 'KelderWarBattleProcessPanel', 'OK');
  expect(model()).toMatchObject({ curId: 6, tiredValue: 1, score: 30, reportRedTips: true });
  expect(model().getAllFriendCityVos()).toEqual([[6, game.player.state.name]]);
  await march('Mill Town', 'Enter');
  expect([model().curId, control().forceGuide]).toEqual([5, false]);

  await tapOn(game, MAP, 'Reports');
  await tapOn(game, 'KelderWarReportPanel', 'Look');
  expect(onScreen('KelderWarBattleProcessPanel').text).toContain('Victory');
  await tapOn(game, MAP, 'Situation');
  expect(onScreen('KelderWarSituationPanel').rows).toHaveLength(1);
  await tapOn(game, MAP, 'Rankings');
  expect(onScreen('KelderWarRankPanel').text).toContain('Sunrise');
});

test('what the closed map has cut off is not taken up by the next move, and no guide is used up unseen', async () => {
  await openMap();
  control().lookForTarCityById(CITY_GATE);
  game.screen(MAP).close();
  control().protocol.reqCityChallenge(MILL_TOWN);
  await openMap();
  control().moveToTarPos(0, 0);
  await game.pass(1000);
  expect([model().curId, game.isOpen('KelderWarCityInfoPanel')]).toEqual([MILL_TOWN, false]);

  control().protocol.reqCityChallenge(STONE_BRIDGE);
  await game.settle();
  control().protocol.reqCityChallenge(MILL_TOWN);
  await game.until(() => game.isOpen('KelderWarIntroducePanel'));
});

test('an open city shows what the player has paid for though the answer was lost with the link', async () => {
  await openMap();
  await tapOn(game, MAP, 'Look', 'Mill Town');
  await game.until(() => game.isOpen('KelderWarCityInfoPanel'));
  expect(game.texts('KelderWarCityInfoPanel')).not.toContain('1');
  game.world.game.trouble.delayMs = 1000;
  await game.tap('Inspire');
  game.world.game.trouble.delayMs = 0;
  await game.reconnect();
  expect(game.texts('KelderWarCityInfoPanel')).toContain('1');
});

test('an open map hears of all that has changed while the link was cut', async () => {
  await openMap();
  const heard = new Set<string>();
  for (const part of ['POSITION', 'TIRED_VALUE', 'RECOVER_TIME', 'REPOST_LIST'] as const)
    control().on(`UPDATE_MY_${part}`, null, () => heard.add(part));
  game.world.game.trouble.delayMs = 1000;
  control().protocol.reqCityChallenge(MILL_TOWN);
  control().protocol.reqCityChallenge(STONE_BRIDGE);
  await game.pass(500);
  game.world.game.trouble.delayMs = 0;
  expect(heard.size).toBe(0);
  await game.reconnect();
  expect([heard.size, model().curId, model().tiredValue]).toEqual([4, STONE_BRIDGE, 1]);
});

test('each fight leaves a tenth less health for the next one, as the map says', async () => {
  await openMap();
  const healthIn = async (city: number) => {
    control().protocol.reqCityChallenge(city);
    await game.settle();
    return model().resultMsg?.attackerBeginHp.get(1)?.toNumber() ?? 0;
  };
  expect(await healthIn(MILL_TOWN)).toBe(0);
  const full = await healthIn(STONE_BRIDGE);
  expect(onScreen(MAP).text).toContain('Tiredness 1 (health 90%)');
  expect((await healthIn(CITY_GATE)) / full).toBeCloseTo(0.9);
});

test.each([
  ['the map closes during a move', 'k:102_9_0,103_0_0', true],
  ['the map closes during a delay', 'k:103_0_900', true],
  ['a step stops it', 'k:101_0_0,103_0_0', false],
  ['a step is unknown', 'k:7_0_0,103_0_0', false],
])('a guide ends and leaves the screens usable when %s', async (_, steps, closes) => {
  quiet();
  await openMap();
  control().triggerGuideEventGM(steps);
  await game.pass(100);
  if (closes) {
    game.screen(MAP).close();
    await openMap();
    control().event('MOVE_COMPLETE');
  }
  await game.pass(2000);
  control().openReportPanel();
  await game.settle();
  expect([game.isOpen('KelderWarIntroducePanel'), game.isOpen('KelderWarReportPanel')]).toEqual([false, true]);
});

test('the button follows the phases; the end closes the map and names the winner', async () => {
  await game.pass(1000);
  const setTime = vi.spyOn(TopMenu.ins.getBtn(WAR)!, 'setLingBingTime');
  await openMap();
  for (const caption of ['Truce', 'Stage 2']) {
    await nextPhase();
    expect(setTime).toHaveBeenLastCalledWith(caption, expect.stringContaining('29:5'));
    expect(game.isOpen(MAP)).toBe(true);
  }
  await nextPhase();
  expect(setTime).toHaveBeenLastCalledWith('', '');
  expect(game.isOpen(MAP)).toBe(false);
  expect(model().buffLeftTime).toBeGreaterThan(0);
  await game.open(WAR);
  expect(onScreen('KelderWarMainPanel').text).toContain('Winner: Sunrise');
});

test.each([
  [2, 0, 60, true],
  [2, 0, 61, false],
  [1, 0, 1, false],
  [1, 2, 600, true],
])(
  'at status %i, stage %i and %i minutes to go, the map stays open: %s',
  async (status, battleStage, minutes, stays) => {
    await openMap();
    const nextOpenTime = toLong(ToolKit.getServerTimeMS() + 60_000 * minutes);
    await game.receive(wire.SM_AllianceCountryWarInfo, { status, battleStage, nextOpenTime });
    model().checkIsOpen();
    expect(game.isOpen(MAP)).toBe(stays);
  },
);

test('the shop counts purchases, and its dot stays out for the day', async () => {
  expect(model().scoreShopRed).toBe(true);
  await game.open(WAR);
  await tapOn(game, 'KelderWarMainPanel', 'Shop');
  await tapOn(game, 'KelderWarScoreShopPanel', 'Buy');
  expect(onScreen('KelderWarScoreShopPanel').text).toContain('4 left');
  await nextPhase();
  expect(BadgeMgr.ins.getStateByBadgeName(BadgeEnum.AllianceKelderWar)).toBe(false);
  await game.run('time +1d');
  expect(model().scoreShopRed).toBe(true);
});

test("its dot and its map follow the word on the player's alliance, also when that comes last", async () => {
  await openMap();
  const state = () => [ReddotControl.ins.GetValue(ReddotConst.KELDER_WAR_GAME), game.isOpen(MAP)];
  expect(state()).toEqual([1, true]);
  await game.receive(SM_AlliancePlayerBaseInfo, { allianceId: toLong(0) });
  expect(state()).toEqual([0, false]);
  await game.receive(SM_AlliancePlayerBaseInfo, { allianceId: toLong(1) });
  expect(state()).toEqual([1, false]);
});

test('who has left the alliance can still go to the shop, and put its dot out', async () => {
  leave(game.player);
  await game.settle();
  const isLit = () => BadgeMgr.ins.getStateByBadgeName(BadgeEnum.AllianceKelderWar);
  expect(isLit()).toBe(true);
  await game.open(WAR);
  await tapOn(game, 'KelderWarMainPanel', 'Shop');
  await game.until(() => !isLit());
});

test('new reports go to the front, and twenty are kept', async () => {
  const reports = (...cityIds: number[]) => cityIds.map((cityId) => make(wire.BattleReporVO, { cityId }));
  await game.receive(wire.SM_UpdateMyCityInfo, { position: 4, battleReportList: reports(...Array(19).fill(9)) });
  await game.receive(wire.SM_UpdateMyCityInfo, { position: 4, battleReportList: reports(1, 2, 3) });
  expect(model().battleReportList.map(({ cityId }) => cityId)).toEqual([3, 2, 1, ...Array(17).fill(9)]);
});

test('where servers fight, cities are told apart by the servers of their people', async () => {
  const own = UserObj.ins.serverId;
  const person = (nickName: string, serverId: number, alliance = 7) =>
    make(wire.MemberInfoVO, { nickName, serverId, allianceId: toLong(alliance) });
  const cityInfoVOList = [
    make(wire.CityInfoVO, {
      id: 4,
      serverId: own + 1,
      leader: person('Far', own + 1),
      member: [person('Far', own + 1)],
    }),
    make(wire.CityInfoVO, { id: 5, leader: person('Ann', own) }),
    make(wire.CityInfoVO, { id: 6, leader: person('Robot', own, 0) }),
    make(wire.CityInfoVO, { id: 7, member: [person('Bob', own), person('Foe', own + 1)] }),
  ];
  await game.receive(wire.SM_AllianceCountryWarInfo, { gameMode: 1, status: 1 });
  await game.receive(wire.SM_AllianceCityInfo, { position: 5, cityInfoVOList });
  expect(
    model()
      .getAllFriendCityVos()
      .map(([, name]) => name),
  ).toEqual(['Ann', 'Robot', 'Bob']);
  expect(cityInfoVOList.map(KelderWarControl.isEnmyCity)).toEqual([true, false, true, true]);
  expect([4, 5, 7, 8].map((id) => model().checkDirectEnter(id))).toEqual([false, false, true, false]);
});

test('the end of a repair is recalled once', async () => {
  await game.receive(wire.SM_UpdateMyCityInfo, { position: 4, fixTime: toLong(ToolKit.getServerTimeMS() + 2500) });
  const setBubble = vi.spyOn(control(), 'setBubbleTxt');
  model().startFixLoopTime();
  await game.pass(2100);
  expect(setBubble).not.toHaveBeenCalled();
  await game.pass(5000);
  expect(setBubble.mock.calls).toEqual([[2, 'The repair is complete']]);
});

test('a player deep in debt does not get onto the map', async () => {
  vi.spyOn(UserObj.ins.playerInfo, 'gold', 'get').mockReturnValue(-20_000);
  await openMap();
  expect([UIManager.ins.getModuleIsOpen(`sub.kelderWar.view.${MAP}`), game.notices.at(-1)]).toEqual([false, 1000006]);
});

test('the tables answer for places, rewards and tiredness', () => {
  const error = quiet();
  const tables = KelderWarCfgObj.ins;
  expect(KelderWarCfgObj.transforPos(KelderWarCfgObj.posToFlat(120.4, 99.6))).toEqual([120, 100]);
  expect(tables.getCityLayoutCfgsByArea(7).map(({ id }) => id)).toEqual([4, 5, 6, 7, 8, 9]);
  expect(tables.getCityDatasByScore(true).map(({ id }) => id)).toEqual([9, 8, 6, 5]);
  expect(tables.getAllianceRankRewards(4, 2)?.out).toBe('4_10');
  expect(tables.getPersonalRankRewards(tables.getKelderId())).toMatchObject({ type: 5, out: '2_1' });
  expect([KelderWarControl.getGuideCfg(8, 4)?.id, KelderWarControl.getGuideCfg(-1, 4)]).toEqual([5, null]);
  const rate = KelderWarControl.getHpRate2MaxHpByTiredValue;
  expect([rate(5, 30), rate(9, 30), rate(9, 96)]).toEqual([0.2, 0.05, 0.04]);
  expect(error).not.toHaveBeenCalled();
  expect([tables.getCityLayoutCfgsByArea(5), tables.getAllianceRankRewards(0, 2)]).toEqual([[], null]);
  expect(error).toHaveBeenCalledTimes(2);
});

test('the console prints the columns of the layouts', () => {
  const print = vi.spyOn(console, 'table').mockReturnValue();
  GMClientHelper.doGM('kelderwarconsolelayout');
  const [[layouts]] = print.mock.calls;
  expect(Object.keys(layouts[0]).slice(0, 3)).toEqual(['id', 'flat', 'cityId']);
});
