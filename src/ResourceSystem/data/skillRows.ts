import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { Lan } from 'com/lan/Lan';
import type { SKILLRESOURCE } from '../csv';

// Apart from `SkillCfgObj`, whose descriptions load half the game: the rules of fights also run on a server.

const UNKNOWN_SKILL_TEXT = 13591;

export function skillRow(skillId: number | string): SKILLRESOURCE | undefined {
  return CfgManager.getConfigMap('SKILLRESOURCE')[skillId];
}

/** For logs: "[name(id)]". */
export function skillLabel(skillId: number | string): string {
  return `[${skillRow(skillId)?.skillName ?? Lan.getLan(UNKNOWN_SKILL_TEXT)}(${skillId})]`;
}
