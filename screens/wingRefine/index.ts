import type { WINGRESOURCE } from 'ResourceSystem/csv';
import { UserObj } from 'com/game/model/UserObj';
import { otherPlayerInfoModel } from 'com/game/otherPlayerInfo/model/otherPlayerInfoModel';
import { WingRefineControl } from 'com/game/wingRefine/control/WingRefineControl';
import { WingRefineCfgObj } from 'com/game/wingRefine/model/WingRefineCfgObj';
import { WingRefineModel } from 'com/game/wingRefine/model/WingRefineModel';
import { WingUpCfgObj } from 'com/game/wingRefine/model/WingUpCfgObj';
import type { AttrData } from 'com/utils/AttrData';
import type { WingVO } from 'com/zkProtocol/wing';
import { OVER_DETAILS } from '../details/layer';
import { attrText, board, costs, dialog, type Page, type Row, result, type Screens, say } from '../kit';

const [REFINE, STAGE_UP] = [0, 1];

const WingRefinePanel = board(({ watch }) => {
  const model = watch(WingRefineModel.ins, 'UpdateAttrInfo', 'UpdateWingRefineRed');
  const wing = watch(UserObj.ins.playerInfo, 'UpdateWingRefineLevel').wingVo;
  const row = model.level?.baseCfg;
  if (!wing || !row) return null;
  const designs = () => ({ rows: WingUpCfgObj.ins.allFirstStageArr.map((id) => designRow(id, row.stage)) });
  return {
    title: say('翅膀', 'Wings'),
    tabs: [
      { label: say('精炼', 'Growth'), dot: model.isHasRefineRed, page: () => refinePage(wing, row) },
      { label: say('外观', 'Designs'), page: designs },
    ],
  };
});

const WingRefineSuccessPanel = result(() => ({
  title: say('进阶成功', 'A new tier'),
  lines: [say('翅膀换上了新的模样', 'Your wings have a new look')],
}));

const OtherPlayerWingRefinePreViewPanel = dialog(() => {
  const { job = 0, wingAlterVO: wing } = otherPlayerInfoModel.ins.PlayerInfo ?? {};
  const row = wing && WingRefineCfgObj.ins.GetItemByKey(job, wing.level)?.baseCfg;
  if (!row) return null;
  return {
    title: say('翅膀', 'Wings'),
    lines: [
      { ...lookOf(wing.useWingId, row.stage), note: levelName(row) },
      attributes(say('当前', 'Now'), WingRefineModel.ins.getAttrsAryFromObj(wing.wingAttrVO?.attrs)),
    ],
  };
}, OVER_DETAILS);

function levelName({ stage, clientLevel }: WINGRESOURCE): string {
  return say(`${stage}阶${clientLevel}级`, `Tier ${stage}, level ${clientLevel}`);
}

function refinePage(wing: WingVO, row: WINGRESOURCE): Page {
  const model = WingRefineModel.ins;
  const isTop = wing.level >= WingRefineControl.ins.getMaxLevel();
  const isFull = wing.exp >= row.exp;
  return {
    rows: [
      { ...lookOf(wing.useWingId, row.stage), note: levelName(row), progress: [isTop ? row.exp : wing.exp, row.exp] },
      attributes(say('当前', 'Now'), model.getCurAttrsAry()),
      attributes(say('下一级', 'Next level'), model.getNextAttrsAry()),
      attributes(say('本阶', 'This tier'), model.getCurStageAttrs()),
      row.stage < row.maxStage && attributes(say('下一阶', 'Next tier'), model.getNextStageAttrs()),
    ],
    pinned: [!isTop && costs(isFull ? row.upStageConsume : (model.level?.costItemLis ?? []))],
    buttons: [
      {
        label: isFull ? say('进阶', 'Tier up') : say('精炼一次', 'Refine'),
        enabled: !isTop,
        dot: model.isHasRefineRed,
        repeats: !isFull,
        tap: () => WingRefineControl.ins.ReqCM_UpgradeWing(isFull ? STAGE_UP : REFINE, 1),
      },
    ],
  };
}

function attributes(label: string, attrs: readonly AttrData[]) {
  const value = attrText(attrs.map(({ attrName, attrValue }) => ({ type: attrName ?? '', value: attrValue })));
  return value ? { label, value } : null;
}

function designRow(wingId: number, stage: number): Row {
  const control = WingRefineControl.ins;
  const status = control.checkStatusByWingId(wingId);
  const look = lookOf(wingId, stage);
  if (status === WingRefineModel.lockStatus) {
    const costs = WingUpCfgObj.ins.GetWingUpResByWingIdAndStage(wingId, stage)?.consume;
    return {
      ...look,
      costs,
      button: { label: say('解锁', 'Unlock'), tap: () => control.Protocal.ReqUnLockWing(wingId) },
    };
  }
  const chosen = status === WingRefineModel.usingStatus;
  const tap = () => control.Protocal.ReqUseWing(wingId);
  return { ...look, chosen, button: { label: say('使用', 'Wear'), enabled: !chosen, tap } };
}

function lookOf(wingId: number, stage: number): Row {
  const look = WingUpCfgObj.ins.GetWingUpResByWingIdAndStage(wingId, stage);
  return look ? { name: look.name, icon: `art/res/equip/wing/${look.icon}.png`, quality: look.quality } : { name: '' };
}

export default {
  'sub.wingRefine.view.WingRefinePanel': WingRefinePanel,
  'sub.wingRefine.view.WingRefineSuccessPanel': WingRefineSuccessPanel,
  'sub.otherPlayerInfo.view.OtherPlayerWingRefinePreViewPanel': OtherPlayerWingRefinePreViewPanel,
} satisfies Screens;
