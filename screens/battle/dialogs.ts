/*
 * Describes two dialogs of a fight: the choice of its speed, with a pause, and the result of a
 * replay. Both read the state of the battle controls when they are drawn and hand every change
 * back to them. The result leaves the dungeon as it closes, unless the replay is to be watched
 * again.
 */
import { DungeonCfgObj } from 'ResourceSystem/data/DungeonCfgObj';
import { BattleReportControl } from 'com/game/battleReport/control/BattleReportControl';
import { BattleVisionEvent } from 'com/game/battleVision/constant/BattleVisionEvent';
import { FightResult, TimerType } from 'com/game/battleVision/constant/codes';
import { BattleVisionControl } from 'com/game/battleVision/control/BattleVisionControl';
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import type { BattleUnitReport } from 'com/zkProtocol/fight';
import { amount, dialog, type Row, result, say } from '../kit';
import { unitAt } from './Act';

const SPEEDS = [1, 2, 4];

export const BattleSpeedView = dialog(({ watch, listen, close }) => {
  const vision = watch(BattleVisionControl.ins, BattleVisionEvent.PAUSE_CHANGED);
  listen(vision, BattleVisionEvent.PLAY_FINISH, close);
  listen(DungeonControl.ins, 'EXIT_DUNGEON', close);
  const choose = (speed: number) => {
    vision.SetDungeonSpeed(DungeonControl.ins.curDungeonType, speed);
    // The same call pauses and goes on, so it is made only during a pause; choosing a speed thus
    // also sets the fight going.
    if (vision.isPause) vision.SetSpeedPause();
    close();
  };
  const current = vision.GetSpeed(TimerType.DUNGEON);
  return {
    title: say('战斗速度', 'Battle speed'),
    lines: [
      { buttons: SPEEDS.map((speed) => ({ label: `×${speed}`, quiet: speed !== current, tap: () => choose(speed) })) },
    ],
    buttons: [
      {
        label: vision.isPause ? say('继续', 'Go on') : say('暂停', 'Pause'),
        quiet: true,
        // Leaves the dialog open; the watched pause event draws it again with the other label.
        tap: () => vision.SetSpeedPause(),
      },
    ],
  };
});

export const BattleReplayResultPanel = result(({ keep, close }) => {
  const dungeons = DungeonControl.ins;
  const reports = BattleReportControl.ins;
  const brief = reports.model.GetBrief();
  const { curReportId } = reports.model;
  const staysInside = keep('staysInside', false);
  const watchAgain = () => {
    // Must be set before `close()`, because `onClose` reads it and would otherwise leave the
    // dungeon in which the replay starts anew.
    staysInside.value = true;
    reports.RewatchCurDungeonReport();
    close();
  };
  return {
    won: reports.model.GetBattleReportResult() === FightResult.WIN,
    rows: brief ? [...brief.attackerReports, ...brief.defenderReports].map(unitRow) : undefined,
    buttons: [
      DungeonCfgObj.ins.GetCanReplay(dungeons.curDungeonType) && {
        label: say('再看一次', 'Watch again'),
        quiet: true,
        tap: watchAgain,
      },
      curReportId && {
        label: say('分享', 'Share'),
        quiet: true,
        tap: () => reports.OpenBattleSharePanel(dungeons.curDungeonType, [curReportId]),
      },
    ],
    // Does nothing when the dungeon has already been left by another way.
    onClose: () => dungeons.curDungeon && !staysInside.value && dungeons.ExitDungeonMap(),
  };
});

function unitRow({ battleUnitInfo, damage, cure, injure }: BattleUnitReport): Row {
  // The report carries only camp and station, so the name comes from the unit standing there; with
  // none found the row keeps its figures and an empty name.
  const unit = battleUnitInfo && unitAt(battleUnitInfo.camp, battleUnitInfo.stationId);
  const [dealt, healed, taken] = [damage, cure, injure].map(amount);
  return {
    name: unit?.roleName ?? '',
    note: say(`伤害 ${dealt}  治疗 ${healed}  承伤 ${taken}`, `Dealt ${dealt}  Healed ${healed}  Taken ${taken}`),
    chosen: unit?.isSelf,
  };
}
