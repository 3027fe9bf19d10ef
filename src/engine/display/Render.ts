import { stage } from './Stage';

/** A display of up to 61 frames a second never skips one. */
const FRAME_MS = 1000 / 61;
/** How early a frame may come: displays do not tick evenly. */
const SLACK_MS = 4;

/** Runs the stage's frames: from the page's animation frames, and from an interval while the page is hidden. */
export class Render {
  private static hiddenTimer: ReturnType<typeof setInterval> | null = null;
  private static nextFrame = 0;

  static start() {
    stage.on('visibilitychange', Render, Render._onVisibilitychange);
    requestAnimationFrame(Render.onAnimationFrame);
  }

  /** Timers, tweens and the heartbeat go on while nobody looks. */
  static _onVisibilitychange() {
    if (Render.hiddenTimer !== null) clearInterval(Render.hiddenTimer);
    Render.hiddenTimer = stage.pageVisible ? null : setInterval(() => stage.loop(), Math.floor(1000 / 60));
  }

  /** Fast displays skip frames: the client counts a frame as a sixtieth of a second. */
  private static onAnimationFrame(now: number) {
    requestAnimationFrame(Render.onAnimationFrame);
    if (!stage.pageVisible || now < Render.nextFrame - SLACK_MS) return;
    Render.nextFrame = Math.max(Render.nextFrame + FRAME_MS, now);
    stage.loop();
  }
}
