import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { UserObj } from 'com/game/model/UserObj';
import { DailyRedUtils } from 'com/utils/DailyRedUtils';
import { FunctionOpenRedUtils } from 'com/utils/FunctionOpenRedUtils';
import { LocalStorage } from 'engine';

// Marks on the device that the player has looked at a feature. Old ones are never removed.

export function setDailyRedState(functionId: number) {
  LocalStorage.setItem(dailyKey(functionId), '1');
  DailyRedUtils.ins.updateRed(functionId);
}

/** Whether the player has not looked yet today. */
export function getDailyRedState(functionId: number): boolean {
  return LocalStorage.getItem(dailyKey(functionId)) !== '1';
}

export function setFunctionRedState(functionId: number) {
  const key = runKey(functionId);
  if (!key) {
    console.error('设置失败');
    return;
  }
  LocalStorage.setItem(key, '1');
  FunctionOpenRedUtils.ins.updateRed(functionId);
}

/** Whether the player has not looked yet during this run of the function's activity. */
export function getFunctionRedState(functionId: number): boolean {
  const key = runKey(functionId);
  return key !== null && LocalStorage.getItem(key) !== '1';
}

/** The device's day counts. */
function dailyKey(functionId: number): string {
  return `DailyRed${UserObj.ins.playerInfo.personId}${new Date().toDateString()}${functionId}`;
}

function runKey(functionId: number): string | null {
  const activity = ActivityModel.ins.GetInfoDicByActivityId(ButtonSortCfgObj.ins.getActIdByButton(functionId));
  return activity ? `FunctionOpenRed${UserObj.ins.playerInfo.personId}${activity.stopTime}${functionId}` : null;
}
