import type { BUTTONSORTRESOURCE } from 'ResourceSystem/csv';
import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { Params, PlatformTT } from 'app';
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { ChatModel } from 'com/game/chat/model/ChatModel';
import { gameBus } from 'com/game/common/data/gameBus';
import { GameControl } from 'com/game/GameControl';
import { GuideControl1 } from 'com/game/guide/control/GuideControl1';
import { LingBingModel } from 'com/game/lingBing/model/LingBingModel';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { ReddotProtocol } from 'com/game/reddot/ReddotProtocol';
import type { OpenId, SM_FunctionButtonClose, SM_FunctionButtonOpen } from 'com/zkProtocol/functionopen';
import { Browser, LocalStorage } from 'engine';
import { GameMenuModel } from './GameMenuModel';

const RECHARGE = 1001;
const FOLLOWING = 31287;
const SIDEBAR_REWARD = 31308;
const ICE_CHALLENGE = 31226;
/** Kind of the server's red dots. */
const ICE_CHALLENGE_RED = 1;
const ALLIANCE_CHANNEL = 2;

/** Functions that open, or have been open before. */
export class SM_ButtonSwitchHandler extends BaseHandler<SM_FunctionButtonOpen> {
  override action() {
    const { ids: records } = this.message;
    const model = GameMenuModel.ins;
    const isFirst = !model.isFirstData;
    model.isFirstData = true;
    for (const record of records) model.openIds[record.id] = record;
    console.log('open functions:', Params.isDebugMode ? this.message : records.map(({ id }) => id).join());

    const accepted = records.filter(accept);
    MainTopControl.ins.setOpenButton(accepted);
    for (const { id, isNew } of accepted) if (isNew) GuideControl1.ins.addFunctionOpenId(id);
    askForData(records);
    const ids = accepted.map(({ id }) => id);
    gameBus.event('UP_FUNCTION_OPEN', [ids, isFirst]);
    // Later the count itself is right: the chat screen may have read lines without storing that.
    if (!isFirst) return;
    const unread = Number.parseInt(LocalStorage.getItem('unreadGuildChat') ?? '', 10) || 0;
    ChatModel.setUnreadNum(ALLIANCE_CHANNEL, unread);
  }
}

export class SM_ButtonSwitchCloseHandler extends BaseHandler<SM_FunctionButtonClose> {
  override action() {
    const { ids } = this.message;
    if (ids.includes(ICE_CHALLENGE)) {
      ReddotProtocol.ins.reqRedPointRemove(ICE_CHALLENGE_RED);
      LingBingModel.ins.recordRed = false;
    }
    console.log('close functions:', ids.join());
    MainTopControl.ins.setCloseButton(ids);
  }
}

/** What this host, platform or review may not show stays as it is. */
function accept({ id }: OpenId): boolean {
  const row = ButtonSortCfgObj.ins.getButtonById(id);
  if (!row) {
    console.log('excel isnt exist', id);
    return false;
  }
  for (const child of row.twoButton) MainTopControl.ins.bindParentObj[child] = id;
  return isReviewed(row) && suitsHost(row) && suitsLaunch(row);
}

function isReviewed({ id, auditingShow }: BUTTONSORTRESOURCE): boolean {
  if (!Params.isAuditing || auditingShow === 1) return true;
  return id === RECHARGE && (Browser.onQQMiniGame || Browser.ttMiniGame);
}

function suitsHost({ id, chatHog }: BUTTONSORTRESOURCE): boolean {
  if (Browser.ttMiniGame && id === SIDEBAR_REWARD && !PlatformTT.Support_Side) return false;
  if (chatHog === 0) return true;
  if (Browser.onAlipayMiniGame || Browser.onQQMiniGame) return false;
  return !Browser.ttMiniGame || id === FOLLOWING;
}

function suitsLaunch({ platid, gameid, pf }: BUTTONSORTRESOURCE): boolean {
  return allows(platid, Params.PID) && allows(gameid, Params.gid) && allows(pf, Params.tencent_pf);
}

function allows(values: readonly string[], value: string): boolean {
  return values.length === 0 || values.includes(String(value));
}

/** Also of functions that this client does not show. */
function askForData(records: readonly OpenId[]) {
  const ids = new Set(records.filter(({ early }) => !early).map(({ id }) => id));
  GameControl.ins.initModuleServerData(GameControl.ins.reqList.filter((id) => ids.has(id)));
}
