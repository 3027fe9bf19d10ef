import type { COMPOSERESOURCE, HUNHEQIANGHUARESOURCE, HUNHERESOURCE, WUHUNZHENSHENRESOURCE } from 'ResourceSystem/csv';
import { findRow, groupRows, rowsOf } from 'ResourceSystem/data/rows';
import type { ConfigAttr } from 'com/game/attribute/AttributeType';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { single } from 'engine';
import { DezarRealAttrVo } from './vo/DezarRealAttrVo';

const MATERIALS = 202711;

type Stage = WUHUNZHENSHENRESOURCE;

/** The tables of the soul cores: cores, levels of holes, upgrades, and the stages of each kind of guard. */
export class DezarRealCfgObj {
  static get ins() {
    return single(DezarRealCfgObj);
  }

  private readonly levelsOfHole = groupRows(CfgManager.getConfigMap('HUNHEQIANGHUARESOURCE'), (row) => row.kongId);
  private readonly upgradesOfCore = groupRows(CfgManager.getConfigMap('COMPOSERESOURCE'), (row) => row.originItemId);
  private readonly stages = rowsOf(CfgManager.getConfigMap('WUHUNZHENSHENRESOURCE'));
  private readonly stagesOfKind = groupRows(this.stages, (row) => row.type);
  private readonly kindsWithStages = [...new Set(this.stages.map((row) => row.type))];
  private readonly materials = new Set<number>(ConfigValueHelper.getArray(MATERIALS).map(Number));

  getCfgById(coreId: number): HUNHERESOURCE | undefined {
    return CfgManager.getConfigMap('HUNHERESOURCE')[coreId];
  }
  /** Some items of the kind "HUNHE" are no cores, but what cores are made of. */
  isHunheMaterial(itemId: number): boolean {
    return this.materials.has(itemId);
  }

  getLevelCfgByHoleAndLv(hole: number, level: number): HUNHEQIANGHUARESOURCE | null {
    return this.levelsOfHole.get(hole)?.find((row) => row.level === level) ?? null;
  }
  getMaxLevelCfgByHole(hole: number): HUNHEQIANGHUARESOURCE | undefined {
    return this.levelsOfHole.get(hole)?.findLast((row) => row.isMax === 1);
  }

  /** The upgrade of this core. */
  getComposeCfgById(coreId: number): COMPOSERESOURCE | null {
    return this.upgradesOfCore.get(coreId)?.[0] ?? null;
  }
  /** The upgrade that gives this core. */
  getLastComposeCfgByCurId(coreId: number): COMPOSERESOURCE | null {
    return findRow(CfgManager.getConfigMap('COMPOSERESOURCE'), (row) => row.itemId === coreId) ?? null;
  }

  /** The kinds of guards that have stages. */
  getAllGuardZSCfgs(): readonly number[] {
    return this.kindsWithStages;
  }
  /** A list of the caller's own. */
  getCurGuardAllZSCfgs(kind: number): Stage[] {
    return [...(this.stagesOfKind.get(kind) ?? [])];
  }
  getZhenShenCfgByTypeAndLevel(kind: number, stage: number): Stage | null {
    return this.stagesOfKind.get(kind)?.find((row) => row.level === stage) ?? null;
  }
  getDeZarZSByTypeAndStep(kind: number, stage: number): Stage | null {
    return this.getZhenShenCfgByTypeAndLevel(kind, stage);
  }
  getDeZarZSLastLevel(kind: number): Stage | null {
    return this.getCurGuardAllZSCfgs(kind).sort((a, b) => b.level - a.level)[0] ?? null;
  }
  getNextStepByTypeAndStep(kind: number, stage: number): Stage | null {
    return this.stagesOfKind.get(kind)?.find((row) => row.level > stage) ?? null;
  }
  /** The stages that so many stars reach. */
  getZhenShenCfgsByTypeAndStar(kind: number, stars: number, finalStars: number): Stage[] {
    return this.getCurGuardAllZSCfgs(kind).filter((row) => row.starNum <= stars && row.highStarNum <= finalStars);
  }
  /** The first stage with the skill, and its stars. Sorts the list that it is given. */
  checkZSSkillNeedStarNum(stages: Stage[], skillId: number): [stage: number, stars: number] {
    const row = stages.sort((a, b) => a.level - b.level).find(({ skill }) => skill.includes(skillId));
    return row ? [row.level, row.starNum] : [0, 0];
  }

  getAttrArr(attrs: readonly ConfigAttr[], isMax = false): DezarRealAttrVo[] {
    return attrs.map(({ type, value }) => attrLine({ attrType: type, curValue: Number(value), isMax }));
  }
  /** The two lists are matched by place, not by attribute. */
  getAttrWithNextArr(current: readonly ConfigAttr[], next: readonly ConfigAttr[]): DezarRealAttrVo[] {
    return next.map(({ type, value }, i) =>
      attrLine({
        attrType: type,
        curValue: Number(current[i]?.value ?? 0),
        nextValue: Number(value),
        isNeedNext: true,
      }),
    );
  }
}

function attrLine(fields: Partial<DezarRealAttrVo>): DezarRealAttrVo {
  return Object.assign(new DezarRealAttrVo(), fields);
}
