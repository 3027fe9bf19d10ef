/*
 * Draws the guard tower: one tab per race, each with its open days, its guards, its levels and a
 * pinned row for the sweeps left. Showing a tab makes its race the model's current one and marks
 * it as seen. A level's button sends the race, the level and the line-up to the server, and the
 * same line-up is drawn as icons at the top of the page.
 */
import type { RACETOWERRESOURCE } from 'ResourceSystem/csv';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { RaceTowerCfgObj } from 'com/game/raceTower/model/RaceTowerCfgObj';
import { RaceTowerModel } from 'com/game/raceTower/model/RaceTowerModel';
import { RaceTowerProtocol } from 'com/game/raceTower/model/RaceTowerProtocol';
import type { Guard } from 'com/zkProtocol/item';
import { foeRow } from '../battle/foes';
import { FightResultWinPanel } from '../fightResult/FightResultWinPanel';
import { board, type Page, type Row, type Screen, type Screens, say } from '../kit';

const MOST_GUARDS = 3;

/**
 * The first tab is the race open today: races count from 1 and tabs from 0, so race 2 gives tab 1.
 * Max keeps a result of 0 from becoming tab -1.
 */
const RaceTowerMainPanel = board((screen) => {
  const model = screen.watch(RaceTowerModel.ins, 'UPDATE_DATAINFO');
  return {
    title: say('守护塔', 'Guard Tower'),
    tab: screen.keep('first tab', Math.max(model.getOpenRace() - 1, 0)).value,
    tabs: [...RaceTowerCfgObj.ins.getTowerInfoObj()].map(([race, levels]) => ({
      label: model.getRaceName(race),
      page: () => racePage(screen, race, levels),
      onShow() {
        model.race = race;
        // The flags count from 0, so race 2 sets entry 1. It has to be set before updateRed, which
        // then puts out the dot of a race that has been seen.
        model.isClickRace[race - 1] = true;
        model.updateRed();
      },
    })),
  };
});

function racePage({ countdown }: Screen, race: number, levels: RACETOWERRESOURCE[]): Page {
  const model = RaceTowerModel.ins;
  return {
    lines: [
      !model.isOpenByRace(race) && { text: openDays(race), tone: 'bad', centred: true },
      { tiles: lineUp(race).map(({ itemModelId }) => ({ icon: BagCfgObj.ins.getIconById(itemModelId) })), small: true },
    ],
    rows: levels.map(levelRow),
    pinned: [
      {
        name: say(`扫荡次数：${model.getHasNum()}`, `Sweeps: ${model.getHasNum()}`),
        note: model.getTime() > 0 ? `+1  ${countdown(model.getTime())}` : undefined,
        button: { label: say('购买', 'Buy'), quiet: true, tap: () => model.onAddHandler(race) },
      },
    ],
  };
}

function openDays(race: number): string {
  // Days count from 1 for Sunday, hence the day - 1 below: an openTime of [2, 5] reads "Mon, Thu".
  // Both languages must keep seven names parted by single spaces.
  const names = say('日 一 二 三 四 五 六', 'Sun Mon Tue Wed Thu Fri Sat').split(' ');
  const weekdays = RaceTowerCfgObj.ins.getRaceTowerTypeById(race)?.openTime ?? [];
  return say('开放日：周', 'Open on ') + weekdays.map((day) => names[day - 1]).join(say('、', ', '));
}

function lineUp(race: number): Guard[] {
  const model = RaceTowerModel.ins;
  // Sorting comes before the cut, so the guards kept are the first three in the model's order;
  // fewer are fine.
  return model.getHeroAryByCamp(race).sort(model.sortGuard).slice(0, MOST_GUARDS);
}

function levelRow({ id, race, level, bossId, bossLevel, firstReward, sweepReward }: RACETOWERRESOURCE): Row {
  const model = RaceTowerModel.ins;
  const isPassed = model.isPass(id);
  const row = foeRow(say(`第${level}层`, `Level ${level}`), bossId, bossLevel, isPassed ? sweepReward : firstReward);
  // Only levels up to one past the recorded one get a button. With level 4 recorded, 5 can be
  // fought and 6 is dim; with no record, only level 1 is open.
  if (level > (model.raceTowerVoMap?.get(race)?.level ?? 0) + 1) return { ...row, dim: true };
  // Keys are places in the line-up from 1, so three guards are sent as 1, 2 and 3, each with its
  // objectId.
  const guardMap = new Map(lineUp(race).map(({ objectId }, i) => [i + 1, objectId]));
  return {
    ...row,
    button: {
      label: isPassed ? say('扫荡', 'Sweep') : say('挑战', 'Challenge'),
      quiet: isPassed,
      enabled: model.isOpenByRace(race) && (!isPassed || model.getHasNum() > 0),
      // Challenge and sweep send the same request. A sweep also needs a sweep left, while a first
      // challenge needs only an open race.
      tap: () => RaceTowerProtocol.ins.reqChallengeRaceTower(race, level, guardMap),
    },
  };
}

export default {
  'sub.raceTower.view.RaceTowerMainPanel': RaceTowerMainPanel,
  'sub.raceTower.view.RaceTowerWinPanel': FightResultWinPanel,
} satisfies Screens;
