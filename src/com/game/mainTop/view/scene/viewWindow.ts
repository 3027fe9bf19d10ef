import type { MainInterfaceTopUI } from 'com/game/mainTop/view/MainInterfaceTopUI';

export const VIEW_WIDTH = 576;
/** Walks along the strip go by steps of this many milliseconds. */
export const STEP = 20;

/** Whether a place on the strip is in view, or closer to it than the margin. Nothing is before there is a camera. */
export function isInView({ mainSceneMoveHandler: camera }: MainInterfaceTopUI, x: number, margin: number): boolean {
  return Boolean(camera) && x > camera.offsetPosX - margin && x < camera.offsetPosX + VIEW_WIDTH + margin;
}
