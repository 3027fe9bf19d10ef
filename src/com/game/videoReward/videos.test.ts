/*
 * Plays the video rewards through in a running game: requests go in through VideoRewardControl,
 * and the tests look at the messages sent, the bag, the model and the notices. Each test starts a
 * new game at level 10 and moves into another host where it needs one. An advert ends either
 * through PlatformConch.playAppAdVideoOver, as in the app, or through the callback given to a
 * spied playAdVideo. Waits are made with game.pass, and a request is settled before its outcome is
 * read.
 */
import { Params, PlatformConch, settings } from 'app';
import { BagModel } from 'com/game/bag/model/BagModel';
import { ClientSettingId } from 'com/game/common/ClientSettingId';
import { MapControl } from 'com/game/map/control/MapControl';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { bridges, hosts, moveInto, replace } from 'com/game/recharge/testHosts';
import { GSoundManager } from 'com/game/sound/control/GSoundManager';
import { ZkUtil } from 'com/utils/ZkUtil';
import { CM_UpdateAutoAssembleTime } from 'com/zkProtocol/allianceassemble';
import { SM_ClientSetting } from 'com/zkProtocol/clientsetting';
import { CM_GoblinReward } from 'com/zkProtocol/goblin';
import { CM_VideoRewardInfos } from 'com/zkProtocol/videoreward';
import { SoundManager, stage, TouchManager } from 'engine';
import { onScreen } from 'screens/kit/testBoard';
import { type Play, play } from 'tests/play';
import { beforeEach, expect, it, vi } from 'vitest';
import { hourglass } from 'world/features/bag/content';
import { WAIT_NOTICE } from './control/adverts';
import { VideoRewardControl } from './control/VideoRewardControl';
import { BOX_VIDEO, VideoRewardModel } from './model/VideoRewardModel';

const DIAMONDS = 1;
const SCENE_MUSIC = 403;
const owned = (id: number) => BagModel.ins.getItemNumByModelId(id);
let game: Play;

beforeEach(async () => {
  game = await play('level 10', { language: 'en' });
  ZkUtil.stopDisableBtn();
});

/**
 * With cost the price is paid in place of the advert. Settles before it returns, so that the
 * caller can look at the outcome at once.
 */
async function ask(cost = false) {
  VideoRewardControl.ins.reqVideo(BOX_VIDEO, cost);
  await game.settle();
}

it('rewards only an advert that the overseas app has shown to its end, and brings the music back', async () => {
  moveInto(hosts.app, { params: { gamePlat: Params.plat_global } });
  const told = vi.spyOn(NoticeControl.ins, 'noticeConfig');
  await ask();
  expect(SoundManager.musicMuted).toBe(true);
  // 1 stands for an advert that was not shown to its end: it earns nothing but does end the
  // silence. The 0 further down is the one that counts.
  PlatformConch.playAppAdVideoOver(1);
  // Refused, because even the advert without a reward leaves a wait of 10 seconds. Had it been
  // accepted, the music would be muted again, so the next check covers this too.
  await ask();
  expect([SoundManager.musicMuted, game.sent(CM_VideoRewardInfos)]).toEqual([false, []]);
  expect(told).toHaveBeenLastCalledWith(WAIT_NOTICE, [10]);

  await game.pass(10_000);
  await ask();
  PlatformConch.playAppAdVideoOver(0);
  await game.settle();
  expect([owned(hourglass), VideoRewardModel.ins.funcInfoVo(BOX_VIDEO)?.times]).toEqual([1, 1]);
});

it('leaves all sound to the advert, whatever music the server and a panel want meanwhile', async () => {
  moveInto(hosts.app, { params: { gamePlat: Params.plat_global } });
  const start = vi.spyOn(SoundManager, 'playMusic');
  // One round of meddling: the setting for music arrives (0 is on, 1 is off), the map asks for its
  // tune and half a second passes. True means that music got through, by a start or by a lifted
  // mute. The spy counts over all rounds, so a single start would show in the later ones as well.
  const music = async (isOff: number) => {
    await game.receive(SM_ClientSetting, { clientSettings: new Map([[ClientSettingId.MUSIC, isOff]]) });
    MapControl.ins.addMusicSound(SCENE_MUSIC);
    await game.pass(500);
    return start.mock.calls.length > 0 || !SoundManager.musicMuted;
  };
  await ask();
  // On, off and on again, so that music is wanted when the advert ends and must then start exactly
  // once.
  expect([await music(0), await music(1), await music(0)]).toEqual([false, false, false]);
  PlatformConch.playAppAdVideoOver(1);
  expect(start).toHaveBeenCalledOnce();
});

it('gives the sound back to a player who plays on after an advert whose end was never told', async () => {
  moveInto(hosts.app, { params: { gamePlat: Params.plat_global } });
  await ask();
  // The press comes after the wait, as it shows that the player is back in the game. The seconds
  // add up: the second call looks at 5 + 6 = 11 seconds.
  const isSilent = async (seconds: number) => {
    await game.pass(seconds * 1000);
    TouchManager.ins.sendEvents([stage], 'mousedown', 0, 0, 0);
    return [SoundManager.musicMuted, GSoundManager.isAdvertOn];
  };
  // At first the advert may still be on its way.
  expect([await isSilent(5), await isSilent(6)]).toEqual([
    [true, true],
    [false, false],
  ]);
});

it.each([
  ['wechat', 'wechat', ['wechat-30084', '', 'wechat-30078', 'wechat-31007']],
  ['qq', 'wechat', ['qq-30084', '', 'qq-30078', 'qq-31007']],
  ['alipay', 'alipay', ['alipay-30084', 'alipay-30078', 'alipay-31007']],
  ['tt', 'tt', ['tt-30084', 'tt-30078', 'tt-31007']],
  ['web', 'wechat', ['', '', 'gift', 'hunt']],
  ['app', 'wechat', ['', '', 'gift', 'hunt']],
] as const)('plays the units of the host "%s", and claims only afterwards', async (host, bridge, units) => {
  moveInto(hosts[host]);
  replace(settings, { dailyGiftAdId: 'gift', massHuntAdId: 'hunt' });
  // No advert ends by itself here, as every bridge is replaced. Only the calls of the expected
  // bridge are counted; their list is taken before the requests and fills as they come in.
  for (const { ins } of Object.values(bridges)) vi.spyOn(ins, 'playAdVideo').mockReturnValue();
  const { calls } = vi.mocked(bridges[bridge].ins.playAdVideo).mock;
  const control = VideoRewardControl.ins;
  const WITHOUT_ROW = 7;
  control.reqVideo(BOX_VIDEO);
  // The hosts alipay and tt skip a function without a row, so they list three units for the four
  // requests; the others list four.
  control.reqVideo(WITHOUT_ROW);
  control.reqGoblin(1);
  control.reqMass();
  await game.settle();
  // Checked while all callbacks are still pending: nothing may be sent before an advert has ended.
  expect([calls.map(([, unit]) => unit), game.sent()]).toEqual([units, []]);

  // Ends all the adverts. After that reqGoblin and reqMass must each have led to exactly one
  // message.
  for (const [watched] of calls) watched?.();
  await game.settle();
  expect([game.sent(CM_GoblinReward).length, game.sent(CM_UpdateAutoAssembleTime).length]).toEqual([1, 1]);
});

it('takes the price instead, and refuses with the seconds left until the cooldown is over', async () => {
  const told = vi.spyOn(NoticeControl.ins, 'noticeConfig');
  VideoRewardControl.ins.openBoxVideoPanel();
  await game.settle();
  await game.tap('Pay instead');
  expect([owned(hourglass), owned(DIAMONDS), onScreen('NewBoxUpgradeVideoPanel').text]).toEqual([
    1,
    990,
    expect.stringContaining('Watch (4)'),
  ]);
  // Seconds to wait and seconds that the notice must name. The waits add up: after 29 seconds 2
  // are left, after 30 there is 1, and at 31 paying works again.
  for (const [seconds, left] of [
    [29, 2],
    [1, 1],
  ]) {
    await game.pass(seconds * 1000);
    // isCD does more than answer: it also raises the notice that is checked next.
    expect(VideoRewardControl.ins.isCD(BOX_VIDEO)).toBe(true);
    expect(told).toHaveBeenLastCalledWith(WAIT_NOTICE, [left]);
  }
  await game.pass(1000);
  await ask(true);
  expect(owned(hourglass)).toBe(2);
});

it('spares the holder of a card the advert, and most of the wait', async () => {
  await game.run('open 30037', 'recharge 302');
  const advert = vi.spyOn(bridges.wechat.ins, 'playAdVideo');
  await ask();
  // Comes too early and is refused, while the third request, 6 seconds later, goes through. So
  // three requests send two messages.
  await ask();
  await game.pass(6000);
  await ask();
  expect([advert.mock.calls, game.sent(CM_VideoRewardInfos).length]).toEqual([[], 2]);
});

it('gives the daily gifts in their order as the time online grows, until the rabbit leaves for the day', async () => {
  vi.spyOn(bridges.wechat.ins, 'playAdVideo').mockImplementation((watched) => watched?.());
  const model = VideoRewardModel.ins;
  // Claims without a pause between the ids, then returns the states of steps 1 to 3 as numbers of
  // GiftState.
  const claim = async (...ids: number[]) => {
    for (const id of ids) VideoRewardControl.ins.reqGoblin(id);
    await game.settle();
    return [1, 2, 3].map((id) => model.getDailyStateById(id));
  };
  expect(await claim(1)).toEqual([0, 0, 0]);
  // One second short of 600; once it has passed, all three steps are claimable. Step 2 is still
  // refused because step 1 is not taken, so the states stay at 1. Step 1 has its turn since there
  // is no step 0 before it.
  game.player.state.dailyVideoGift.seconds = 599;
  await game.pass(1000);
  expect([await claim(2), model.getCurIdCanReward(1), model.getCurIdCanReward(2)]).toEqual([[1, 1, 1], true, false]);
  // Step 1 is asked for twice, which must not disturb the steps after it.
  expect([await claim(1, 1, 2, 3), model.checkCanGoblinShow()]).toEqual([[2, 2, 2], false]);
  await game.run('time +1d');
  expect(model.checkCanGoblinShow()).toBe(true);
});
