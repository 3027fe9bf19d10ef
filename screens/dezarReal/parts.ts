/*
 * Turns the id of a core into a display row and the number of a stage into its name.
 */
import { AttributeType } from 'com/game/attribute/AttributeType';
import { DezarRealCfgObj } from 'com/game/dezarReal/DezarRealCfgObj';
import { DezarRealModel } from 'com/game/dezarReal/DezarRealModel';
import { attrText, type Row, say } from '../kit';

export function coreRow(coreId: number): Row {
  const { name = '', attr = [], starAttr = [] } = DezarRealCfgObj.ins.getCfgById(coreId) ?? {};
  return { name, item: [coreId, 1], note: attrText(AttributeType.combineConfigAttrs(attr, starAttr)) };
}

export function stageName(stage: number): string {
  // Stages count from 1 and the array from 0, so stage 0 looks up index -1, finds nothing and gets
  // the fallback word.
  return DezarRealModel.zhenShenStageSkillNameAry[stage - 1] ?? say('未觉醒', 'Dormant');
}
