import { RoleBaseView } from 'com/game/battleVision/view/RoleBaseView';
import { MainRoleControl } from 'com/game/mainTop/control/MainRoleControl';
import type { MainInterfaceTopUI } from 'com/game/mainTop/view/MainInterfaceTopUI';
import { SettingCfgObj } from 'com/game/setting/model/SettingCfgObj';
import { Handler } from 'engine';

/** Puts up the desk of a martial soul and has it play an animation; null for a soul without one. */
export function placeDesk(mainTop: MainInterfaceTopUI, dezarId: number, animation: number): RoleBaseView | null {
  const { ins } = MainRoleControl;
  const spineId = ins.getDezarDeskSpineId(dezarId);
  if (!spineId) return null;
  const desk = new RoleBaseView(ins.getTimerType(), ins.getQualityLevel());
  mainTop.mainSceneMoveHandler.setToParent(desk, SettingCfgObj.ins.getPlayerExchangeById(dezarId)!.deskLayer);
  desk.LoadRes(
    spineId,
    0,
    false,
    Handler.create(null, () => desk.PlayAnimeByIndex(animation, true)),
  );
  desk.pos(ins.getDezarDeskPosX(dezarId), ins.getDezarDeskPosY(dezarId));
  mainTop.dragTestHandler.addDrag(desk);
  return desk;
}

export function removeDesk(mainTop: MainInterfaceTopUI, desk: RoleBaseView | null) {
  if (!desk) return;
  mainTop.dragTestHandler.removeDrag(desk);
  desk.removeSelf();
  desk.destroy();
}
