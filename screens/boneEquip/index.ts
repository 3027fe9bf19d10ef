import { BoneEquipControl } from 'com/game/boneEquip/control/BoneEquipControl';
import { BoneEquipCfgObj } from 'com/game/boneEquip/model/BoneEquipCfgObj';
import { BoneEquipModel } from 'com/game/boneEquip/model/BoneEquipModel';
import { BoneEquipProtocol } from 'com/game/boneEquip/protocol/BoneEquipProtocol';
import { dialog, result, rewards, type Screens, say } from '../kit';
import { boneRow } from './bonesTab';

const success = result(() => {
  const { curGuardPos, curSelectPosType } = BoneEquipControl.ins;
  const model = BoneEquipModel.ins;
  return {
    title: say('龙骨变强了', 'A stronger bone'),
    lines: [boneRow(model.getBone(curGuardPos, model.getBoneIdByPosType(curSelectPosType)))],
  };
});

const BoneEquipResetPanel = dialog(({ close }, [position]: [number]) => ({
  title: say('重置龙骨', 'Reset the bones'),
  lines: [
    say('重置后返还：', 'You get back:'),
    rewards(BoneEquipCfgObj.ins.calCostPosItem(position).map(({ itemId, itemNum }) => [itemId, itemNum] as const)),
  ],
  buttons: [
    {
      label: say('确认重置', 'Reset all'),
      tap() {
        BoneEquipProtocol.ins.reqBoneOneResetLevel(position);
        close();
      },
    },
  ],
}));

export default {
  'sub.boneEquip.view.BoneEquipBreakSuccessPanel': success,
  'sub.boneEquip.view.BoneEquipStarSuccessPanel': success,
  'sub.boneEquip.view.BoneEquipResetPanel': BoneEquipResetPanel,
} satisfies Screens;
