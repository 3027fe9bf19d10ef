/*
 * Replaces the clock of the engine by a counter; each frame adds 10 ms, then updates touches
 * before timers, so handlers of a touch can schedule work for later frames.
 */
import { Browser, stage, TouchManager, timer } from 'engine';

/**
 * Runs on from test to test, so timers never see time go back.
 */
let now = 1_000_000;

/** For tests: a stage, whose time and pointer are moved by hand. */
export const testStage = {
  start() {
    Browser.now = () => now;
    stage.scaleMode = 'game';
    stage.setSize(600, 800);
    stage.setScreen(600, 800);
    stage.removeChildren();
    testStage.frames(1);
  },

  frames(count = 1) {
    for (let i = 0; i < count; i++) {
      now += 10;
      TouchManager.ins.update();
      timer.update();
    }
  },

  pass(ms: number) {
    testStage.frames(Math.ceil(ms / 10));
  },

  press(x: number, y: number) {
    TouchManager.ins.press(x, y);
    testStage.frames();
  },

  move(x: number, y: number) {
    TouchManager.ins.move(x, y);
    testStage.frames();
  },

  release(x: number, y: number) {
    TouchManager.ins.release(x, y);
  },
};
