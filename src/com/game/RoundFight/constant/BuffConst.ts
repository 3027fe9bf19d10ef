import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { single } from 'engine';

const CONTROL_KINDS = 99603;
const DOT_KINDS = 99608;

class ConfiguredKinds {
  readonly control = kindsOf(CONTROL_KINDS);
  readonly dot = kindsOf(DOT_KINDS);
}

function kindsOf(id: number): readonly string[] {
  const text = ConfigCfgObj.ins.getString(id);
  return text ? text.split(',') : [];
}

/** Groups of buff kinds, a kind being the `defType` of a buff's row. */
export class BuffConst {
  /** Damage over time. */
  static get BUFF_TYPE_DOT() {
    return single(ConfiguredKinds).dot;
  }
  /** What stops or limits a fighter's action. */
  static get BUFF_TYPE_CONTROL() {
    return single(ConfiguredKinds).control;
  }

  static IsDotBuff(defType: string): boolean {
    return BuffConst.BUFF_TYPE_DOT.includes(defType);
  }
  static IsControlBuff(defType: string): boolean {
    return BuffConst.BUFF_TYPE_CONTROL.includes(defType);
  }
}
