import type { long } from 'com/common/connect/utils/long';
import type { BaseBox } from 'com/f1/ui/BaseBox';
import type { NeutralBossPlayerVO } from 'com/zkProtocol/packet';
import type { Handler, Node } from 'engine';

// What the control expects of the field's screens.

export const screenName = (name: string) => `sub.forestBoss.view.${name}`;

export interface LineMapScreen extends BaseBox {
  /** What scrolls as the player walks. */
  mapMoveBox: Node;
}

export interface FightScreen extends BaseBox {
  updateState(): void;
  updateBossInfo(): void;
  updateList(): void;
  showPkSucceed(beaten: NeutralBossPlayerVO): void;
}

export interface ReliveFields {
  needGold: number;
  /** Another player's words: not for markup. */
  pkKillName: string;
  /** Deaths so far. */
  deadTime: number;
  /** When the player can rise for free, in milliseconds of the server's clock. */
  returnNeutralMapTime: long;
  /** Rise for free, and for a price. */
  hand1: Handler | null;
  hand2: Handler | null;
}

export interface ReliveScreen extends BaseBox, ReliveFields {}
