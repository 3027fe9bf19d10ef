import { NewBoxModel } from 'com/game/newBox/model/NewBoxModel';
import { ToolKit } from 'com/utils/ToolKit';

export const CLOCK_FORMAT = 5;

/** What is left of the box's level-up, in seconds; 0 while none runs. */
function levelUpSeconds(): number {
  const end = NewBoxModel.ins.mainMsg?.levelUpMs?.toNumber() ?? 0;
  return end ? Math.max(1, Math.ceil((end - ToolKit.getServerTimeMS()) / 1000)) : 0;
}

/** The same as a clock shows it; "" while none runs. */
export function levelUpClock(): string {
  const seconds = levelUpSeconds();
  return seconds ? ToolKit.timerFormat(seconds, CLOCK_FORMAT) : '';
}
