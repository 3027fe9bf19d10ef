import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type {
  SM_ActivationDisguise,
  SM_ChangeDisguise,
  SM_DisguiseRedPoint,
  SM_LevelUpDisguise,
  SM_LoadDisguise,
} from 'com/zkProtocol/disguise';
import { DisguiseControl } from './DisguiseControl';

export class SM_LoadDisguiseHandler extends BaseHandler<SM_LoadDisguise> {
  override action() {
    DisguiseControl.ins.model.initData(this.message);
  }
}

export class SM_ActivationDisguiseHandler extends BaseHandler<SM_ActivationDisguise> {
  override action() {
    DisguiseControl.ins.model.actDisguise(this.message.vo!);
  }
}

export class SM_LevelUpDisguiseHandler extends BaseHandler<SM_LevelUpDisguise> {
  override action() {
    DisguiseControl.ins.model.updateDisguiseVo(this.message.vo!);
  }
}

export class SM_ChangeDisguiseHandler extends BaseHandler<SM_ChangeDisguise> {
  override action() {
    DisguiseControl.ins.model.setCurId(this.message.id);
  }
}

export class SM_DisguiseRedPointHandler extends BaseHandler<SM_DisguiseRedPoint> {
  override action() {
    DisguiseControl.ins.setRedData(this.message.points);
  }
}
