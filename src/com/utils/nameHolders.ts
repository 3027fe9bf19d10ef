import { ClassUtils, Event, single } from 'engine';

// Feature screens know these classes by name. They are empty: the game itself writes their values where it uses them.

export class CommonEvent extends Event {}
export class BoneEvent extends Event {}
export class RoleEvent extends Event {}
export class MainEvent extends Event {}
export class TaskEvent extends Event {}

export class Align {}
export class CommonConst {}
export class CommonEventType {}
export class EffectShowConst {}
export class EffectByItemConst {}
export class GSoundType {}
export class RoleType {}
export class ModuleConst {}
export class TimeTypeConst {}
export class LoginErrorCode {}
export class ServerNoticeConsts {}
export class PlayerEvent {}
export class SettingEvent {}
export class SimpleRoleEvents {}
export class SystemSettingConst {}
export class BagConst {}
export class BagEvent {}
export class SourceEnum {}
export class ItemTipsTypes {}
export class CareerConst {}
export class CareerEvent {}
export class MapConsts {}
export class TaskStatus {}
export class TaskType {}
export class TreasureBoxEvent {}

export class TaskControl {
  static get ins() {
    return single(TaskControl);
  }
}

const fullNames = {
  'com.game.common.CommonEvent': CommonEvent,
  'com.f1.ui.Align': Align,
  'com.game.common.CommonConst': CommonConst,
  'com.game.common.CommonEventType': CommonEventType,
  'com.game.effectShow.EffectShowConst': EffectShowConst,
  'com.game.f1.manager.effect.EffectByItemConst': EffectByItemConst,
  'com.game.sound.model.GSoundType': GSoundType,
  'com.game.staticdata.RoleType': RoleType,
  'com.utils.ModuleConst': ModuleConst,
  'com.utils.TimeTypeConst': TimeTypeConst,
  'com.game.login.code.LoginErrorCode': LoginErrorCode,
  'com.game.notice.consts.ServerNoticeConsts': ServerNoticeConsts,
  'com.game.player.event.PlayerEvent': PlayerEvent,
  'com.game.setting.model.SettingEvent': SettingEvent,
  'com.game.simplerole.model.SimpleRoleEvents': SimpleRoleEvents,
  'com.game.systemSetting.model.SystemSettingConst': SystemSettingConst,
  'com.game.info.event.BoneEvent': BoneEvent,
  'com.game.info.event.RoleEvent': RoleEvent,
};
for (const [name, Class] of Object.entries(fullNames)) ClassUtils.register(name, Class);
