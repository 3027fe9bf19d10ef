import type { long } from 'com/common/connect/utils/long';
import { pending } from 'engine';

/** The own player. */
export class PlayerInfo {
  level = 1;
  exp = 0;
  gold = 0;
  coin = 0;
  personId: long | null = null;

  /** What the purse holds of a currency. */
  getCoinValueByType(_type: number): number {
    return pending('PlayerInfo.getCoinValueByType') ?? 0;
  }
}
