/*
 * Registers the guard screens and builds the small ones here: a preview of a guard kind and three
 * celebrations. The larger panels come from their own modules. The celebrations share one layout,
 * a title above the guard and its skill text.
 */
import { SkillCfgObj } from 'ResourceSystem/data/SkillCfgObj';
import { GuardCfgObj } from 'com/game/guard/model/GuardCfgObj';
import { GuardModel } from 'com/game/guard/model/GuardModel';
import type { Guard } from 'com/zkProtocol/item';
import { attrText, dialog, result, type Screens, say } from '../kit';
import { GuardInfoPanel } from './infoPanel';
import { LookGuardNewPanel } from './lookPanel';
import { GuardNewNewMainPanel } from './mainPanel';
import { guardRow, kindRow } from './parts';

/**
 * With no guard, as when nothing is selected, the title stands alone.
 */
const celebration = (title: string, guard: Guard | null) => ({
  title,
  lines: guard ? [{ ...guardRow(guard), lines: [{ html: SkillCfgObj.ins.getGuardBoneSkill(guard) }] }] : [],
});

/**
 * Only a kind is given, not an owned guard, so the attributes are those of level 1 with no stars.
 */
const GuardInfoTips = dialog((_, kind: number) => ({
  title: say('守护', 'Guard'),
  lines: [{ ...kindRow(kind), note: attrText(GuardCfgObj.ins.getAttrByIdLvStar(kind, 1, 0)) }],
}));

/**
 * New-guard and skill screens receive their guard as an argument, whereas the breakthrough reads
 * the model's current selection.
 */
export default {
  'sub.guard.viewNew.GuardNewNewMainPanel': GuardNewNewMainPanel,
  'sub.guard.view.GuardInfoPanel': GuardInfoPanel,
  'sub.otherPlayerInfo.view.LookGuardNewPanel': LookGuardNewPanel,
  'sub.guard.viewNew.GuardInfoTips': GuardInfoTips,
  'sub.guard.viewNew.GuardActiveV': result((_, guard: Guard) => celebration(say('新的守护', 'A new guard'), guard)),
  'sub.guard.viewNew.GuardLevelSucView': result((_, guard: Guard) => celebration(say('技能提升', 'Skill up'), guard)),
  'sub.guard.viewNew.GuardStepSucV': result(() =>
    celebration(say('突破成功', 'Breakthrough'), GuardModel.ins.selectedGuard),
  ),
} satisfies Screens;
