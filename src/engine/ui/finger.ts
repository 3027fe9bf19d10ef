import { timer } from '../core/Timer';
import { stage } from '../display/Stage';
import { TouchManager } from '../display/TouchManager';
import { Browser } from '../host/Browser';

let now = 1_000_000;
let x = 0;
let y = 0;

/** For tests: time and one finger on the stage, both moved by hand. */
export const finger = {
  /** Takes over the clock and gives the stage a size. */
  setUp(scale = 1) {
    Browser.now = () => now;
    stage.scaleMode = 'game';
    stage.setSize(600, 800);
    stage.setScreen(600 * scale, 800 * scale);
    finger.frames(1);
  },

  frames(count: number) {
    for (let i = 0; i < count; i++) {
      now += 16;
      TouchManager.ins.update();
      timer.update();
    }
  },

  press(atX: number, atY: number) {
    x = atX;
    y = atY;
    TouchManager.ins.press(x, y);
    finger.frames(1);
  },

  /** One step a frame. */
  drag(...steps: [number, number][]) {
    for (const [stepX, stepY] of steps) {
      x += stepX;
      y += stepY;
      TouchManager.ins.move(x, y);
      finger.frames(1);
    }
  },

  /** Where it is, or after a last step that no frame has seen. */
  release(stepX = 0, stepY = 0) {
    x += stepX;
    y += stepY;
    TouchManager.ins.release(x, y);
  },

  tap(atX: number, atY: number) {
    finger.press(atX, atY);
    finger.release();
  },
};
