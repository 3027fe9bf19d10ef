import { HeroCfgObj } from 'ResourceSystem/data/HeroCfgObj';
import { MonsterCfgObj } from 'com/game/info/vo/MonsterCfgObj';
import type { HeroRecord } from '../util/RoundRoleFactory';
import { RoundRoleVO } from './RoundRoleVO';

export class HeroRoleVO extends RoundRoleVO {
  heroVO?: HeroRecord;

  constructor() {
    super();
    this.Init();
  }

  GetCfg() {
    return HeroCfgObj.ins.getCfgById(this.configId);
  }
  override GetTypeDesc() {
    return this.GetCfg()?.name ?? '';
  }
}

export class MonsterRoleVO extends RoundRoleVO {
  isBoss = false;
  soulLoopLevelList?: number[];
  needSpecialEnter = false;
  dropSoulValue = 0;

  constructor() {
    super();
    this.Init();
  }

  GetCfg() {
    return MonsterCfgObj.ins.getCfgById(this.configId);
  }
  override GetTypeDesc() {
    return this.GetCfg()?.name ?? '';
  }
  override IsMonster() {
    return true;
  }
}

/** Casts a delegate skill. It has no body, and takes its numbers from the fighter that it is bound to. */
export class RoundDelegateRoleVO extends RoundRoleVO {
  override get addDamage() {
    return 0;
  }
  override get addHeal() {
    return 0;
  }

  override GetProperty(name: string): number {
    return this.delegateTarget?.GetProperty(name) ?? 0;
  }
  override IsDelegateRole() {
    return true;
  }

  ResetRandomIndex() {
    this.randomSeedIndex = 0;
  }
}
