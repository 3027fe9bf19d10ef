import { ReddotControl } from 'com/game/reddot/ReddotControl';

/** Whether one of these red dots is lit. */
export function isLit(...paths: string[]): boolean {
  return paths.some((path) => ReddotControl.ins.GetValue(path) > 0);
}
