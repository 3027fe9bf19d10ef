import { ToolKit } from 'com/utils/ToolKit';
import { timer } from 'engine';
import { TopMenu } from './TopMenu';

const SECOND = 1000;
const DAYS_OR_CLOCK = 5;

/** Writes the phase of a contest above its top button, and below it how long the phase still lasts. */
export class ButtonCountdown {
  constructor(private readonly functionId: number) {}

  /** Takes the place of a running countdown. The end, in server milliseconds, is read each second. */
  start(caption: string, end: () => number) {
    timer.loop(SECOND, this, this.step, [caption, end]);
    this.step(caption, end);
  }

  /** Leaves only this caption, and gives the button its own countdown back. */
  stop(caption = '') {
    timer.clear(this, this.step);
    const button = TopMenu.ins.getBtn(this.functionId);
    button?.setLingBingTime(caption, '');
    button?.updateTime();
  }

  private step(caption: string, end: () => number) {
    const seconds = Math.floor((end() - ToolKit.getServerTimeMS()) / SECOND);
    const button = TopMenu.ins.getBtn(this.functionId);
    if (seconds > 0) return button?.setLingBingTime(caption, ToolKit.timerFormat(seconds, DAYS_OR_CLOCK));
    timer.clear(this, this.step);
    button?.setLingBingTime('', '');
  }
}
