import { pending } from 'engine';

export class ConditionCheck {
  /** Whether the player meets a condition such as "WING_LEVEL". */
  static CreateCheckByType(_type: string, _param: string): boolean {
    return pending('ConditionCheck.CreateCheckByType') ?? false;
  }
}
