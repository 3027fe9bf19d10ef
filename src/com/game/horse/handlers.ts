/*
 * Hands both ride messages to HorseModel: the full state replaces the beasts it holds, and a
 * level-up changes a single one.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_ChitaInfo, SM_ChitaLevelup } from 'com/zkProtocol/chitaguard';
import { HorseModel } from './HorseModel';

export class SM_ChitaInfoHandler extends BaseHandler<SM_ChitaInfo> {
  override action() {
    HorseModel.ins.setChitaInfo(this.message);
  }
}

export class SM_ChitaLevelupHandler extends BaseHandler<SM_ChitaLevelup> {
  override action() {
    HorseModel.ins.onUpgrade(this.message);
  }
}
