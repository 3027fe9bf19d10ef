import type { NEWPLAYERGIFTRESOURCE } from 'ResourceSystem/csv';
import { Params } from 'app';
import { GameMenuModel } from 'com/game/mainview/gamemenu/GameMenuModel';
import { UserObj } from 'com/game/model/UserObj';
import { NoobGiftControl } from 'com/game/noobGift/control/NoobGiftControl';
import { NoobGiftProtocol } from 'com/game/noobGift/protocol/NoobGiftProtocol';
import { ToolKit } from 'com/utils/ToolKit';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { EventDispatcher, LocalStorage, single } from 'engine';
import { NoobGiftCfgObj } from './NoobGiftCfgObj';

export const NOOB_GIFT_FUNCTION = 30021;

/** The packs for new players that are bought, and whether the player has ever paid. */
export class NoobGiftModel extends EventDispatcher<'UPDATE_NOOBWALFARE'> {
  static get ins() {
    return single(NoobGiftModel);
  }

  readonly noobWalfareAlreadyByMap: Record<number, number | undefined> = {};
  /** The pack that the screen has last reported as bought. */
  buySuccessId = 0;
  private _isFirstRecharge = false;
  private _isOpenRed = true;

  /** Once cleared, it stays so until the next start. */
  get isOpenRed(): boolean {
    return this._isOpenRed;
  }
  set isOpenRed(isRed: boolean) {
    if (!this._isOpenRed) return;
    this._isOpenRed = isRed;
    this.updateRed();
  }

  /** The screen has shown the present pack today. It cannot be taken back. */
  get isRedToday(): boolean {
    return LocalStorage.getItem(markKey()) === this.todaysMark();
  }
  set isRedToday(isShown: boolean) {
    if (isShown && !this.isRedToday) LocalStorage.setItem(markKey(), this.todaysMark());
  }

  initNoobWalfareMap(ids: readonly number[]) {
    this.markBought(ids);
    this.checkGiftRed();
    this.updateRed();
  }
  addNoobWalfareMap(id: number) {
    this.markBought([id]);
  }
  /** The id if the pack is bought, else 0. */
  isBuyNoobWalfare(id: number): number {
    return this.noobWalfareAlreadyByMap[id] ?? 0;
  }
  /** The pack that is on sale; none when all are bought. */
  getCurGift(): NEWPLAYERGIFTRESOURCE | undefined {
    return NoobGiftCfgObj.ins.noobGiftLs.find(({ id }) => !this.isBuyNoobWalfare(id));
  }
  /** Its product, or 0. */
  getCurId(): number {
    return this.getCurGift()?.rechargeId ?? 0;
  }

  setIsFirstRecharge(hasPaid: boolean) {
    this._isFirstRecharge = hasPaid;
  }
  isRecharge(): boolean {
    return this._isFirstRecharge;
  }

  /** Shows the offer once a day. */
  checkGiftRed() {
    if (this.getCurGift() && mayOffer() && !this.isRedToday) NoobGiftControl.ins.open();
  }
  /** After a lost fight: asks the server whether to show the offer. */
  reqInfo() {
    const rechargeId = this.getCurId();
    if (rechargeId > 0 && mayOffer()) NoobGiftProtocol.ins.reqInfo(rechargeId);
  }
  getNoobRed(): boolean {
    return this._isOpenRed && UIOperUtil.checkOpen(NOOB_GIFT_FUNCTION);
  }

  private markBought(ids: readonly number[]) {
    for (const id of ids) this.noobWalfareAlreadyByMap[id] = id;
    this.event('UPDATE_NOOBWALFARE');
  }
  private updateRed() {
    GameMenuModel.ins.setRed(NOOB_GIFT_FUNCTION, Number(this.getNoobRed()));
  }
  private todaysMark(): string {
    const date = new Date(ToolKit.getServerTimeMS());
    return [date.getFullYear(), date.getMonth(), date.getDate(), this.getCurId()].join('_');
  }
}

function mayOffer(): boolean {
  return !Params.isAuditing && UIOperUtil.checkOpen(NOOB_GIFT_FUNCTION);
}

function markKey(): string {
  return `NoobGiftRed${UserObj.ins.playerInfo.personId}`;
}
