import { TugWarCfgObj } from 'ResourceSystem/data/TugWarCfgObj';
import { ArenaNewCfgObj } from 'com/game/arenaNew/model/ArenaNewCfgObj';
import { ArenaNewModel } from 'com/game/arenaNew/model/ArenaNewModel';
import { CareerControl } from 'com/game/career/control/CareerControl';
import { LodeModel } from 'com/game/lode/model/LodeModel';
import { UserObj } from 'com/game/model/UserObj';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { TugWarControl } from 'com/game/tugWar/TugWarControl';
import { Lan } from 'com/lan/Lan';
import type { Definition } from 'com/utils/TableWordIndex';

/** By type of condition: how far the player has come, and the words for what is asked of him. */
type Measures = Record<string, { reached(): number; text(wanted: number): string } | undefined>;

const LEVEL_TEXT = 14268000118;
const MINE_LEVEL_TEXT = 14268000117;
const STAGE_NOTICE = 1000806;
/** Records of the player's career. */
const BEST_ARENA_STAGE = 1;
const BEST_TUG_STAGE = 2;

const stageText = (name: string) => NoticeControl.ins.getNoticeConfig(STAGE_NOTICE, [name]);
const arenaText = (stage: number) => stageText(ArenaNewCfgObj.ins.GetStageNameById(stage));
const tugText = (stage: number) => stageText(TugWarCfgObj.ins.GetStageName(stage));
const record = (id: number) => CareerControl.ins.GetModel().GetValue(id);

export const levels: Measures = {
  GTLevel: {
    reached: () => UserObj.ins.getRoleByIndex(1)?.level ?? 0,
    text: (level) => Lan.getLan(LEVEL_TEXT, [level]),
  },
  LodeLevel: {
    reached: () => LodeModel.ins.lodeTimeInfo?.lodeLevel ?? 0,
    text: (level) => Lan.getLan(MINE_LEVEL_TEXT, [level]),
  },
};

export const levelsAndStages: Measures = {
  ...levels,
  ARENA_LEVEL: { reached: () => ArenaNewModel.ins.GetLevel(), text: arenaText },
  ARENA_BEST_LEVEL: { reached: () => record(BEST_ARENA_STAGE), text: arenaText },
  TUG_OF_WAR_LEVEL: { reached: () => TugWarControl.ins.GetModel().levelId, text: tugText },
  TUG_OF_WAR_BEST_LEVEL: { reached: () => record(BEST_TUG_STAGE), text: tugText },
};

/** Names the first condition that is not met, or gives "". Types without a measure are passed over. */
export function unmetText(conditions: readonly Definition[] | null | undefined, measures: Measures): string {
  for (const { type, value } of conditions ?? []) {
    const measure = measures[type];
    if (measure && measure.reached() < Number(value)) return measure.text(Number(value));
  }
  return '';
}
