import { Handler, type Sprite, timer } from 'engine';
import type { KelderWarControl } from './KelderWarControl';

const Kind = { STOP: 101, MOVE: 102, INTRODUCE: 103 } as const;

interface Step {
  kind: number;
  value: number;
  delay: number;
}

/** Shows a newcomer around the war's map, step by step. However a run ends, `forceGuide` is false afterwards. */
export class MapGuide {
  private steps: Step[] = [];
  /** The panel whose closing ends the run. */
  private map: Sprite | null = null;

  constructor(private readonly control: KelderWarControl) {}

  /** The text is "key:step,step", and a step "kind_value_delay". */
  start(text: string) {
    this.end();
    const [, steps = ''] = text.split(':');
    this.steps = steps.split(',').filter(Boolean).map(readStep);
    this.map = this.control.gamePanel;
    this.map?.on('box_hide', this, this.end);
    this.runFrom(0);
  }

  runFrom(index: number) {
    const step = this.steps.at(index);
    if (!step || !this.control.isGameOpen) return this.end();
    this.control.forceGuide = true;
    timer.once(step.delay, this, this.perform, [index]);
  }

  perform(index: number) {
    const { control, steps } = this;
    const { kind, value } = steps[index];
    if (kind === Kind.MOVE) {
      control.once('MOVE_COMPLETE', this, this.runFrom, [index + 1]);
      control.moveToTarByIdSmooth(value);
    } else if (kind === Kind.INTRODUCE) {
      // The introduction may stay open for longer than its run lasts.
      const goOn = () => steps === this.steps && this.runFrom(index + 1);
      control.openIntroducePanel(true, Handler.create(null, goOn));
    } else {
      if (kind !== Kind.STOP) console.error(`The city war's guide has no step of kind ${kind}`);
      this.end();
    }
  }

  private end() {
    this.control.forceGuide = false;
    this.control.off('MOVE_COMPLETE', this, this.runFrom);
    this.map?.off('box_hide', this, this.end);
    timer.clearAll(this);
    this.steps = [];
    this.map = null;
  }
}

function readStep(text: string): Step {
  const [kind, value, delay] = text.split('_').map(Number);
  return { kind, value, delay: delay || 0 };
}
