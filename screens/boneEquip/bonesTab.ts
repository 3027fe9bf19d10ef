import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { BONE_ID_BASE, BoneUpType, EXTRA_BONE } from 'com/game/boneEquip/constants';
import { BoneEquipControl } from 'com/game/boneEquip/control/BoneEquipControl';
import { BoneEquipCfgObj } from 'com/game/boneEquip/model/BoneEquipCfgObj';
import { BoneEquipModel } from 'com/game/boneEquip/model/BoneEquipModel';
import { BoneEquipProtocol } from 'com/game/boneEquip/protocol/BoneEquipProtocol';
import { GuardModel } from 'com/game/guard/model/GuardModel';
import { inOwnWords } from 'com/utils/zkutil/texts';
import type { BoneVo } from 'com/zkProtocol/bone';
import { positionButtons } from '../guard/parts';
import { attrText, levelText, type Page, type Row, type Screen, say, type Tab } from '../kit';

export function bonesTab({ watch }: Screen): Tab {
  const model = watch(BoneEquipModel.ins, 'UPDATE_BONE_INFO', 'UPDATE_BONE_ITEM', 'UPDATE_BONE_SCORE');
  return { label: say('龙骨', 'Bones'), dot: model.checkTotalRed(), page };
}

export function boneRow({ boneId, level, quality, star }: BoneVo): Row {
  const id = BoneEquipCfgObj.ins.getItemIdByPosId(boneId);
  const name = inOwnWords(BagCfgObj.ins.getItemNameById(id));
  const icon = BagCfgObj.ins.getIconById(id);
  if (boneId === EXTRA_BONE) return { name, icon, quality: star + 2, note: '★'.repeat(star) };
  if (quality === 0) return { name, icon, quality: 1, note: say('未激活', 'Not active') };
  return { name: `${name} +${quality}`, icon, quality: quality + 1, note: levelText(level) };
}

function page(): Page {
  const [model, control] = [BoneEquipModel.ins, BoneEquipControl.ins];
  const position = control.curGuardPos;
  control.curGuardObj = GuardModel.ins.getGuardOnPos(position);
  return {
    lines: [
      positionButtons(
        position,
        (chosen) => (control.curGuardPos = chosen),
        (at) => model.checkGuardPosRed(at, GuardModel.ins.isGuardPosHasGuard(at)),
      ),
      { label: say('评分', 'Score'), value: model.getBoneScoreByPos(position) },
      attrText(BoneEquipCfgObj.ins.getAttrShow(position)),
    ],
    rows: model.getBoneArr(position, true).map((bone) => ({ ...boneRow(bone), ...nextSteps(position, bone) })),
    buttons: [
      {
        label: say('重置', 'Reset'),
        quiet: true,
        enabled: model.isExistReset(position),
        tap: () => control.openResetPanel(position),
      },
      {
        label: say('一键升级', 'Level all'),
        enabled: model.checkLevelRed(position),
        tap: () => BoneEquipProtocol.ins.reqBoneOneKeyUpLevel(position),
      },
    ],
  };
}

function nextSteps(position: number, bone: BoneVo): Pick<Row, 'costs' | 'buttons'> {
  const [model, tables] = [BoneEquipModel.ins, BoneEquipCfgObj.ins];
  const { boneId, level, quality, star } = bone;
  const button = (label: string, upType: number, enabled: boolean) => {
    const tap = () => {
      BoneEquipControl.ins.curSelectPosType = boneId - BONE_ID_BASE;
      BoneEquipProtocol.ins.reqUp(position, upType, boneId);
    };
    return { label, enabled, repeats: upType !== BoneUpType.ACTIVATE, tap };
  };
  if (boneId === EXTRA_BONE) {
    return {
      costs: [!tables.isMaxStar(star) && tables.getStarUpItemCfg(boneId, star)],
      buttons: [button(say('升星', 'Star up'), BoneUpType.STAR, model.canStarUp(bone))],
    };
  }
  const toRefine = !tables.isMaxBreak(quality) && tables.getBreakUpItemCfg(boneId, quality);
  if (quality === 0) {
    return {
      costs: [toRefine],
      buttons: [button(say('激活', 'Activate'), BoneUpType.ACTIVATE, model.canBreakUp(bone))],
    };
  }
  return {
    costs: [!tables.isMaxLevel(level) && tables.getLevelUpItemCfg(boneId, level), toRefine],
    buttons: [
      button(say('升级', 'Level up'), BoneUpType.LEVEL, model.canLevelUp(bone)),
      button(say('精炼', 'Refine'), BoneUpType.REFINE, model.canBreakUp(bone)),
    ],
  };
}
