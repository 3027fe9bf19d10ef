/*
 * Decides whether the player meets a condition given as a type and a text parameter.
 * CreateCheckByType finds the handler class in a map, builds it with the parameter and returns
 * what its Action says, so a new type needs both a subclass and an entry in the map.
 */
import { UserObj } from 'com/game/model/UserObj';

export class ConditionBaseHandler {
  constructor(readonly param = '') {}

  Action(): boolean {
    return true;
  }
}

export class IsLevelReachHandler extends ConditionBaseHandler {
  override Action() {
    return UserObj.ins.playerInfo.level >= Number(this.param);
  }
}

export class IsWingLevelReachHandler extends ConditionBaseHandler {
  override Action() {
    // Without wings the condition fails, even for a required level of 0.
    const wings = UserObj.ins.playerInfo.wingVo;
    return wings ? wings.level >= Number(this.param) : false;
  }
}

const checks = new Map([
  ['PLAYER_LEVEL', IsLevelReachHandler],
  ['WING_LEVEL', IsWingLevelReachHandler],
]);

export class ConditionCheck {
  /** Whether the player meets a condition. Nobody meets one of an unknown type. */
  static CreateCheckByType(type: string, param?: string): boolean {
    const Check = checks.get(type);
    return Check ? new Check(param).Action() : false;
  }
}
