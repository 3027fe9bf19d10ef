import type { EFFECTSHOWRESOURCE, SKILLRESOURCE } from 'ResourceSystem/csv';
import { EffectShowCfgObj } from 'ResourceSystem/data/EffectShowCfgObj';
import { BattleMapModel } from '../model/BattleMapModel';

/** A use of a skill, as the playback and the local fight rules both record it. */
export interface Cast {
  skillCfg: SKILLRESOURCE | null;
  sourceRoleCamp: number;
  sourceRoleStation: number;
  skillResultList: readonly { effectRoleCamp: number; effectRoleStationId: number }[] | null;
}

/** The look of the ball that a skill throws, if it throws one. */
export function ballOf(skill: SKILLRESOURCE | null): EFFECTSHOWRESOURCE | undefined {
  const [id] = skill?.targetGroundEffect ?? [];
  const effect = id === undefined ? undefined : EffectShowCfgObj.ins.GetCfgById(id);
  return effect?.ballType ? effect : undefined;
}

/** Milliseconds that the ball of a cast takes to its first target; 0 without a ball or a target. */
export function ballFlightTime({ skillCfg, sourceRoleCamp, sourceRoleStation, skillResultList }: Cast): number {
  const ball = ballOf(skillCfg);
  const target = skillResultList?.[0];
  if (!ball || !target) return 0;
  const [, , time] = BattleMapModel.ins.GetBallFlyData(
    sourceRoleCamp,
    sourceRoleStation,
    target.effectRoleCamp,
    target.effectRoleStationId,
    ball.ballSpeed,
  );
  return time;
}
