import { type AtlasDescription, Loader, type Texture } from 'engine';

export type FrameOffset = (number | string)[];

/** A frame animation: an atlas whose frames have times and places. */
export interface VmcFile extends AtlasDescription {
  cfgs?: {
    /** Milliseconds that each frame shows, the same for all actions. */
    inter?: number[];
    /** Top-left corner of each frame from the origin: one list, or one for each action. */
    offset?: FrameOffset[] | Record<string, FrameOffset[]>;
    scale?: number;
    effectTime?: number;
    releaseTime?: number;
    effectFrame?: number;
    releaseFrame?: number;
    offsetX?: number | string;
    offsetY?: number | string;
  };
  dirName?: string;
}

/** When an action takes effect and when it lets go, by time and by frame. */
export interface ActionMarks {
  effectTime: number;
  releaseTime: number;
  effectFrame: number;
  releaseFrame: number;
}

export function marksOf({ cfgs = {} }: VmcFile): ActionMarks {
  const { effectTime = 0, releaseTime = 0, effectFrame = 0, releaseFrame = 0 } = cfgs;
  return { effectTime, releaseTime, effectFrame, releaseFrame };
}

/** The places of an action's frames, one each; an unknown action has those of the last one. */
export function offsetsOf({ cfgs }: VmcFile, action: string): readonly FrameOffset[] {
  const offset = cfgs?.offset ?? [];
  const list = Array.isArray(offset) ? offset : (offset[action] ?? Object.values(offset).at(-1) ?? []);
  if (typeof list[0]?.[0] === 'string') {
    list.forEach((pair, i) => {
      if (pair.length === 2) list[i] = pair.map(Number);
    });
  }
  return list;
}

/** Puts the pictures of an action's frames into a list. */
export function collectFrames(url: string, action: string, count: number, frames: (Texture | undefined)[]) {
  const folder = Loader.getAtlas(url)?.dir ?? '';
  frames.length = 0;
  for (let i = 0; i < count; i++) frames.push(Loader.getRes(`${folder}${action}_${i}.png`));
}

/** A moment, in milliseconds from the beginning, that is held for some time longer. */
export interface PauseFrame {
  delay: number;
  time: number;
}

/** What the held moments add to each frame. */
export function heldTimes(inters: readonly number[], moments: readonly PauseFrame[]): number[] {
  let end = 0;
  return inters.map((time) => {
    const begin = end;
    end += time;
    const held = moments.filter(({ delay }) => delay >= begin && delay < end);
    return held.reduce((sum, moment) => sum + moment.time, 0);
  });
}

/** What all actions of one body part have in common in their url; "" for other files. */
export function bodyFolder(url: string): string {
  return /^(.*act\d+\/)\d+\.json$/i.exec(url)?.[1] ?? '';
}
