/*
 * Stores the role list of an incoming background message in MainSceneModel first and then raises
 * ON_BACKGROUND_INFO_CHANGE, so that listeners already read the new list.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { MainSceneModel } from 'com/game/mainTop/model/MainSceneModel';
import type { SM_LoadBackground } from 'com/zkProtocol/background';

export class SM_LoadBackgroundHandler extends BaseHandler<SM_LoadBackground> {
  override action() {
    MainSceneModel.ins.roleList = this.message.list;
    MainTopControl.ins.event('ON_BACKGROUND_INFO_CHANGE');
  }
}
