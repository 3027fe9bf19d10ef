/*
 * Shows the copies of one map type with their grade and sweeps, and the results of a pass or a
 * sweep. The entry board reads grades from the shared copy model and sweep counts from the model
 * of its own mode. Its buttons only send requests; the result screens are built from the data they
 * are opened with.
 */
import type { MAPRESOURCE } from 'ResourceSystem/csv';
import { MapresourceCfgObj } from 'ResourceSystem/data/MapresourceCfgObj';
import type { CopyResult } from 'com/game/fightCopy/control/FightCopyControl';
import { CopyEvaluationCfgObj } from 'com/game/fightCopy/model/CopyEvaluationCfgObj';
import { BloodTownModel, type CopyModel, KillCityModel } from 'com/game/fightCopy/model/copyModels';
import { FightCopyModel } from 'com/game/fightCopy/model/FightCopyModel';
import { FightCopyProtocol } from 'com/game/fightCopy/protocol/FightCopyProtocol';
import { MapControl } from 'com/game/map/control/MapControl';
import type { SM_SweepMap } from 'com/zkProtocol/world';
import { leaveFight } from '../arena/parts';
import { mapRow } from '../battle/foes';
import { board, type Row, result, type Screens, say } from '../kit';

const BLOOD_TOWN = 4;

const FightCopyEnterPanel = board(({ watch }, mapType: number) => {
  const isTown = mapType === BLOOD_TOWN;
  // Any type other than BLOOD_TOWN gets the model of the other mode. Only the sweep count is
  // watched here.
  const model = watch<CopyModel>(isTown ? BloodTownModel.ins : KillCityModel.ins, 'UPDATA_SWEEP_COUNT');
  return {
    title: isTown ? say('每日副本', 'Daily Dungeon') : say('杀戮之城', 'City of Blades'),
    rows: MapresourceCfgObj.ins.getMapsByType(mapType).map((map) => copyRow(map, model)),
  };
});

function copyRow(map: MAPRESOURCE, { dailySweepMap }: CopyModel): Row {
  // Grade 0 stands for a map without a pass: it hides the line with the grade and disables the
  // sweep.
  const grade = FightCopyModel.ins.mapInfo.get(map.id) ?? 0;
  const sweeps = dailySweepMap.get(map.id) ?? 0;
  return {
    ...mapRow(map, map.name),
    lines: [
      grade > 0 &&
        say(`评级 ${letterOf(grade)}，今日已扫荡${sweeps}次`, `Grade ${letterOf(grade)}. Swept today: ${sweeps}`),
    ],
    buttons: [
      { label: say('进入', 'Enter'), tap: () => MapControl.ins.protocol.ReqCM_ChangeMap(map.id) },
      {
        label: say('扫荡', 'Sweep'),
        quiet: true,
        enabled: grade > 0,
        tap: () => FightCopyProtocol.ins.sweepMap(map.id),
      },
    ],
  };
}

/**
 * Keeps grade 0 away from the table and shows a dash, as for a first pass without an older grade
 * or a fight that was lost.
 */
function letterOf(grade: number): string {
  return grade > 0 ? CopyEvaluationCfgObj.ins.getLevelByEvaluation(grade) : '-';
}

/**
 * A passLevel of 0 is a defeat. The new grade is marked as good only when it is higher than the
 * old one, so repeating a 3 looks usual while a 4 after a 3 stands out.
 */
const CopyResultPanel = result((_, { msg, oldGrade }: CopyResult) => ({
  won: msg.passLevel > 0,
  lines: [
    MapresourceCfgObj.ins.getMapById(msg.mapId)?.name,
    { label: say('之前的评级', 'Best so far'), value: letterOf(oldGrade) },
    {
      label: say('本次评级', 'This time'),
      value: letterOf(msg.passLevel),
      tone: msg.passLevel > oldGrade ? 'good' : 'usual',
    },
  ],
  rewards: [...msg.rewardItemMap.values()],
  onClose: leaveFight,
}));

/**
 * Has no lines of its own, only the rewards from the sweep's answer.
 */
const CopySweepRewardPanel = result((_, { rewardItems }: SM_SweepMap) => ({ rewards: [...rewardItems.values()] }));

export default {
  'sub.fightCopy.view.FightCopyEnterPanel': FightCopyEnterPanel,
  'sub.fightCopy.view.CopyResultPanel': CopyResultPanel,
  'sub.fightCopy.view.CopySweepRewardPanel': CopySweepRewardPanel,
} satisfies Screens;
