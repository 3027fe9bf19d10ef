/*
 * Builds a table of console commands that act on a running game. Each entry pairs a matcher for
 * the typed line with a function that receives the parsed line, takes its arguments from it and
 * either calls a control or model or writes straight into one of their fields. Slot 0 of `words`
 * and `items` holds the command itself, so the destructurings skip it. Toggles such as `battlelog`
 * flip the current value, while `pingbiskill` and `soulroadopengm` set it from their argument and
 * switch off for anything but 1.
 */
import { Params } from 'app';
import { ActivityControl } from 'com/game/activity/control/ActivityControl';
import { ChatControl } from 'com/game/chat/control/ChatControl';
import { ChatProtocol } from 'com/game/chat/protocol/ChatProtocol';
import { FlyItemControl } from 'com/game/f1/effect/FlyItemControl';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { GuardActivityModel } from 'com/game/guardActivity/model/GuardActivityModel';
import { GuideControl1 } from 'com/game/guide/control/GuideControl1';
import { KelderWarControl } from 'com/game/kelderWar/control/KelderWarControl';
import { KelderWarCfgObj } from 'com/game/kelderWar/model/KelderWarCfgObj';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { MapControl } from 'com/game/map/control/MapControl';
import { MapProtocol } from 'com/game/map/protocol/MapProtocol';
import { MiniGameModel } from 'com/game/miniGame/MiniGameModel';
import { MiracleManualModel } from 'com/game/miracleManual/model/MiracleManualModel';
import { RoundFightUtil } from 'com/game/RoundFight/util/RoundFightUtil';
import { SoulRoadControl } from 'com/game/soulRoad/control/SoulRoadControl';
import { ZkUtil } from 'com/utils/ZkUtil';
import { LocalStorage } from 'engine';
import { type Command, firstItem, firstWord, has, is, onlyDigits, starts, toNumber, toWhole } from '../Command';

/**
 * Becomes the `itemModelId` of the entries that `flytobag` sends flying.
 */
const treasureMap = 108030;
const worldChannel = 1;
const firstCharge = 10000;

/** The main scene, fights, guides and single features. */
export const playCommands: readonly Command[] = [
  has('localguide', ({ lower }) => {
    // On is the default: plain `localguide` and `localguide 1` both switch the guides on, and just
    // the exact line `localguide 0` switches them off.
    const isOn = lower !== 'localguide 0';
    LocalStorage.setItem('localguide', isOn ? '1' : '0');
    GuideControl1.ins._gmGuideEnabled = isOn;
    // Comes last, when the stored value and the live flag already agree on the new choice.
    GuideControl1.ins._delayRefreshGuides();
  }),
  has('moveto', ({ words: [, x] }) => MainTopControl.ins.move(toNumber(x), null, 99999), 1),
  has('talk', () => MainTopControl.ins.mainTopBox?.roleTalkView?.playNormalTalk()),
  is('flytobag', () => {
    // The callback runs once per slot, so the five entries are separate objects; filling the array
    // with one literal would make them share it.
    const gains = Array.from({ length: 5 }, () => ({ itemModelId: treasureMap }));
    FlyItemControl.ins.TryFlyItem(gains, 1);
  }),
  has('testaddheart', ({ words: [, factor] }) => (MapProtocol.doubleTime = toNumber(factor))),
  starts('playerrun', onlyDigits, ({ rest }) => (Params.PLAYER_RUN_ACT_DEFAULT_TIME = toWhole(rest))),
  starts('monsterrun', onlyDigits, ({ rest }) => (Params.MONSTER_RUN_ACT_DEFAULT_TIME = toWhole(rest))),
  is('showkillmsg', () => (MapControl.showKillMsg = !MapControl.showKillMsg)),
  has('addexp', ({ lower }) => ChatControl.ins.gm(lower)),

  is('battlelog', () => (RoundFightUtil.showPrint = !RoundFightUtil.showPrint)),
  is('battlephantom', () => (RoundFightUtil.battlephantom = !RoundFightUtil.battlephantom)),
  firstWord('pingbiskill', ({ words: [, word] }) => (FrameworkGlobal.gmPingbiSkill = word === '1')),

  has('testchatworld', () => ChatProtocol.ins.cm_chat(worldChannel, '123')),
  has('getfirstcharge', () => ActivityControl.ins.sendActivityReward(firstCharge, 0)),
  firstItem('killmonster', () => GuardActivityModel.ins.openGuardTurnplateactPanel(0)),
  has('minigame', ({ items: [, scale] }) => {
    // The test mode flips on every call, with or without a scale.
    MiniGameModel.isTest = !MiniGameModel.isTest;
    // The old scale is the fallback when none is typed: after `minigame,3`, a plain `minigame`
    // ends the test and leaves the scale at 3.
    MiniGameModel.testScale = toWhole(scale, MiniGameModel.testScale);
    ZkUtil.showMsg(MiniGameModel.isTest ? '合规小游戏测试开启' : '合规小游戏测试关闭');
  }),
  has(
    'playerbreakeff',
    ({ words: [, ...ring] }) => {
      // The arrow function matters, because `map` also passes the index, and `toWhole` would take
      // that as its second parameter, the fallback.
      const [count, time, next] = ring.map((word) => toWhole(word));
      MiracleManualModel.ins.gm(count, time, next);
    },
    3,
  ),
  has('soulroadopengm', ({ words: [, word] }) => (SoulRoadControl.SOUL_ROAD_DEBUG = Number(word) === 1), 1),
  firstWord('kelderwarguideexe', ({ words: [, steps = ''] }) => KelderWarControl.ins.triggerGuideEventGM(steps)),
  has(
    'kelderwarchangeflat',
    ({ words: [, id, flat] }) => KelderWarCfgObj.ins.gmChangePos(toWhole(id), toWhole(flat)),
    2,
  ),
  has('kelderwarconsolelayout', () => KelderWarCfgObj.ins.gmConsoleCfg()),
];
