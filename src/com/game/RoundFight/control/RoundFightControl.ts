import { rowsOf } from 'ResourceSystem/data/rows';
import { StateValueCfgObj } from 'ResourceSystem/data/StateValueCfgObj';
import { AttrShowCfgObj } from 'com/game/attribute/model/AttrShowCfgObj';
import { EventDispatcher, Handler, single } from 'engine';
import { RoleProperty } from '../constant/RoleProperty';
import { DynamicTriggerModel } from '../model/DynamicTriggerModel';
import { RoundFightModel } from '../model/RoundFightModel';
import { RoundFightUtil } from '../util/RoundFightUtil';
import type { BattleMapPlayback } from './BattleMapPlayback';

/** The way into the rules of fights, one fight at a time. It has to exist before any fighter is made. */
export class RoundFightControl extends EventDispatcher<'SKILL_SLOT_ENTER_CD' | 'DEBUG_CHANGED'> {
  /** Enters itself here where it is loaded, as it is in the client. */
  static battleMap?: BattleMapPlayback;

  static get ins() {
    return single(RoundFightControl);
  }

  readonly model = new RoundFightModel();
  readonly dynamicTriggerModel = new DynamicTriggerModel();
  getFightStartInfo = false;
  /** Waits for the playback to catch up with the end of the fight. */
  visionRoundEndHandler?: Handler;

  constructor() {
    super();
    for (const { attr, id } of rowsOf(AttrShowCfgObj.ins.getAllAttrCfg())) RoleProperty.RegisterAttr(attr, id);
    for (const { attr, id } of rowsOf(StateValueCfgObj.ins.GetAllCfgs())) RoleProperty.RegisterStateValue(attr, id);
  }

  GetModel() {
    return this.model;
  }
  GetDynamicTriggerModel() {
    return this.dynamicTriggerModel;
  }

  /** From now on, fights are shown on the battle map and follow its pause. */
  AddLis() {
    this.model.playback = RoundFightControl.battleMap;
    this.model.playback?.listen(this);
  }

  SetStartInfo(...info: Parameters<RoundFightModel['SetStartInfo']>) {
    this.model.SetStartInfo(...info);
    this.getFightStartInfo = true;
    this.TryStartBattle();
  }

  TryStartBattle() {
    if (this.getFightStartInfo && this.model.playback?.isOpen()) this.model.FightStart();
  }

  ForceFightEnd() {
    this.model.ForceFightEnd();
  }

  EndRoundFight(
    result: number,
    ownStatus: object | undefined,
    enemyStatus: object,
    _delegateCasts: ReadonlyMap<number, number>,
    isImmediate: boolean,
  ) {
    if (RoundFightUtil.showPrint) console.warn(`逻辑层，战斗结果${result}${isImmediate ? '' : '，等待显示层播放完成'}`);
    if (isImmediate) return;
    this.visionRoundEndHandler = Handler.create(this, this.OnFightShown, [result, ownStatus, enemyStatus]);
  }

  /** Results are the server's to give, so nothing follows from a local fight. */
  OnFightShown() {}

  OnVisionRoundEnd() {
    const handler = this.visionRoundEndHandler;
    if (RoundFightUtil.showPrint && this.model.playback?.isWatching()) {
      if (handler) console.warn('收到显示层播放完成消息，尝试执行播放完成回调：有');
      else console.error('收到显示层播放完成消息，尝试执行播放完成回调：无');
    }
    this.visionRoundEndHandler = undefined;
    handler?.run();
  }

  OnMapSwitchPattern() {
    if (this.model.playback?.hasJustStoppedWatching()) this.OnVisionRoundEnd();
  }

  OnMapPanelOpen() {
    this.TryStartBattle();
  }
}

export const fightModel = () => RoundFightControl.ins.model;
export const triggerModel = () => RoundFightControl.ins.dynamicTriggerModel;
