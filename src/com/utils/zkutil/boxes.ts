import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { CueParams } from 'com/game/f1/ui/vo/CueParams';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { Lan } from 'com/lan/Lan';
import { ServerDate } from 'com/utils/ServerDate';
import { ToolKit } from 'com/utils/ToolKit';
import type { Handler } from 'engine';

/** Asks the player for a decision. With a check key he can ask not to be asked again. */
export function showMsgBox(
  text: string,
  yes: Handler | null = null,
  no: Handler | null = null,
  checkKey: string | null = null,
  autoYesSeconds = -1,
  title = '',
  buttonMode = 2,
  grayTime = 0,
  yesLabel = '',
  canClose = true,
  noLabel = '',
  isCloseNotNo = false,
  noGrayTime = 0,
): any {
  const params = new CueParams();
  params.titleLabel = title || Lan.getLan(10007);
  params.str = text;
  params.yesFun = yes;
  params.noFun = no;
  params.btnMode = buttonMode;
  if (yesLabel) params.confirmLabel = yesLabel;
  if (noLabel) params.cancelLabel = noLabel;
  params.txtAlign = 'center';
  params.isCanClose = canClose;
  params.autoYesFunTime = autoYesSeconds;
  params.grayTime = grayTime;
  params.grayTimeToCancel = noGrayTime;
  params._closeAndNoIsdif = isCloseNotNo;
  if (checkKey) {
    params.hasCheck = true;
    params.key = checkKey;
  }
  return FrameworkGlobal.popmanager.cue(params);
}

/** Whether names and messages are closed at present, as a table says with "date|date". */
export function limitWordShow(isTold = true): boolean {
  const [from, to] = (ConfigCfgObj.ins.getString(82601) ?? '').split('|').map((text) => ServerDate.parse(text).time);
  const now = ToolKit.getServerTimeMS();
  const isLimited = from <= now && now <= to;
  if (isLimited && isTold) NoticeControl.ins.noticeConfig(5000005);
  return isLimited;
}
