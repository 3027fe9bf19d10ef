/*
 * Shows the Beast Tide board and the bar that lies over its fights. A tap on the tide page stores
 * in HellRodeModel whether to go on by itself and then asks for a challenge. The bar reads that
 * flag, leaves the dungeon after a win and ends Auto when no wave is left. The page, the prizes
 * and the bar share the model's curRound, the wave to fight next.
 */
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { TideReward } from 'com/game/hellrode/constants';
import { HellRodeControl } from 'com/game/hellrode/control/HellRodeControl';
import { HellRodeCfgObj } from 'com/game/hellrode/model/HellRodeCfgObj';
import { HellRodeModel } from 'com/game/hellrode/model/HellRodeModel';
import { rewardOf } from '../activities/tabs';
import { AUTO_BAR, autoBar } from '../battle/autoBar';
import { foeRow } from '../battle/foes';
import { board, type Page, ranking, type Screens, say, track } from '../kit';
import { toPlace } from '../rank/rankPage';

/** Its ranking lists all who have passed any. */
const FIRST_LAYER = 1;

const HellRodePanel = board(({ watch }) => {
  const model = watch(HellRodeModel.ins, 'ROUND_INFO_UP', 'TIDERANK_INFO_UP');
  // The ranked value is a long and has to become a number for the wave's name. Before the list has
  // arrived there are no places.
  const places = () => (model.tideRankObj[FIRST_LAYER] ?? []).map((vo) => toPlace(vo, waveName(vo.value.toNumber())));
  return {
    title: say('兽潮', 'Beast Tide'),
    tabs: [
      { label: say('兽潮', 'Tide'), dot: model.checkHellRodeRewRed(), page: tidePage },
      {
        label: say('全服奖励', 'Server prizes'),
        dot: model.checkHellRodeAchieveRed(),
        page: () => prizes(TideReward.SERVER),
      },
      {
        label: say('排行', 'Ranking'),
        page: () => ranking(places()),
        onShow: () => HellRodeControl.ins.sendBeastTideRank(FIRST_LAYER),
      },
    ],
  };
});

function tidePage(): Page {
  const wave = currentWave();
  // Makes the tap handler for either button. The flag is set before the request, so it is already
  // right when the fight opens, and a plain challenge also switches off an earlier Auto.
  const fight = (isAuto: boolean) => () => {
    HellRodeModel.ins.isAuto = isAuto;
    HellRodeControl.ins.sendBeastTideChallenge();
  };
  // When no wave is left, a line of text replaces the foe and there are no buttons, but the prizes
  // stay and can still be claimed.
  return {
    lines: [
      wave
        ? foeRow(wave.name, wave.objectId, wave.monsterLevel, rewardOf(wave.reward))
        : { text: say('兽潮已经退去', 'The tide has ebbed'), tone: 'good', centred: true },
    ],
    ...prizes(TideReward.PERSONAL),
    buttons: wave && [
      { label: say('自动', 'Auto'), quiet: true, tap: fight(true) },
      { label: say('挑战', 'Challenge'), tap: fight(false) },
    ],
  };
}

function prizes(type: number) {
  const model = HellRodeModel.ins;
  // The comparison is strict because curRound has not been passed yet: the prize for wave 5 is
  // reached at curRound 6, not at 5.
  return track(
    HellRodeCfgObj.ins.getRewResByType(type).map(({ id, condition, reward }) => ({
      name: say(`通过第${condition}波`, `Pass wave ${condition}`),
      reached: model.curRound > condition,
      prizes: [{ rewards: rewardOf(reward), claimed: model.getCurRankPrvRewById(id)!.isGetRew }],
      claim: () => HellRodeControl.ins.sendBeastTideRew(type, id),
    })),
  );
}

/**
 * Undefined once curRound has no row, which the callers take as the end of the tide.
 */
function currentWave() {
  return HellRodeCfgObj.ins.getChallengeResByChapter(HellRodeModel.ins.curRound)?.[0];
}

function waveName(layer: number): string {
  return say(`第${layer}波`, `Wave ${layer}`);
}

const HellRodeDungeonPanel = board(({ watch, listen, keep }) => {
  // The info comes with each result, and a defeat ends Auto.
  const model = watch(HellRodeModel.ins, 'ROUND_INFO_UP');
  listen(model, 'FIGHT_WIN_UP', () => {
    // With no wave left to ask for, Auto is switched off before the dungeon is left.
    if (!currentWave()) model.isAuto = false;
    DungeonControl.ins.ExitDungeonMap();
  });
  // Keeps the wave the bar opened with. A win in wave 2 moves curRound to 3 while the bar still
  // belongs to wave 2.
  return autoBar(waveName(keep('layer', model.curRound).value), model);
}, AUTO_BAR);

export default {
  'sub.hellrode.HellRodePanel': HellRodePanel,
  'sub.hellrode.HellRodeDungeonPanel': HellRodeDungeonPanel,
} satisfies Screens;
