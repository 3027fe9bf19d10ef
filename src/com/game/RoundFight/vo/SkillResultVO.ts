/** What one use of a skill does to one fighter. Changes of hit points are below 0 for damage. */
export class SkillResultVO {
  skillId = 0;
  sourceRoleCamp = 0;
  sourceRoleStationId = 0;
  effectRoleCamp = 0;
  effectRoleStationId = 0;
  hurt = 0;
  /** Outside the damage formula: true damage on a target, counter damage in the actor's own entry. */
  realHurt = 0;
  hurtType: readonly number[] | null = null;
  /** What the fighter recovers from the damage. */
  subCure = 0;
  /** What the target deals back to the actor. */
  counterBackHurt = 0;
  anger = 0;
  block = false;
}
