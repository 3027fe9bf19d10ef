import { type AtlasDescription, Loader, type Texture } from 'engine';

type FrameOffset = (number | string)[];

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

export const NO_MARKS: ActionMarks = { effectTime: 0, releaseTime: 0, effectFrame: -1, releaseFrame: -1 };

export function marksOf({ cfgs = {} }: VmcFile): ActionMarks {
  const { effectTime = 0, releaseTime = 0, effectFrame = 0, releaseFrame = 0 } = cfgs;
  return { effectTime, releaseTime, effectFrame, releaseFrame };
}

/** What a file says of one of its actions. */
export interface VmcAction {
  /** Top-left corner of each frame from the origin. */
  places: readonly FrameOffset[];
  /** Height of the figure above its origin. */
  height: number;
  dirName: string;
  offsetX: number;
  offsetY: number;
}

export const NO_ACTION: VmcAction = { places: [], height: 0, dirName: '', offsetX: 0, offsetY: 0 };

export function actionOf({ cfgs, dirName }: VmcFile, name: string): VmcAction {
  const scale = cfgs?.scale || 1;
  const places = placesOf(cfgs?.offset ?? [], name);
  return {
    places,
    height: Math.abs(+(places[0]?.[1] ?? 0)) * scale,
    dirName: dirName ?? '',
    offsetX: +(cfgs?.offsetX ?? 0) * scale,
    offsetY: +(cfgs?.offsetY ?? 0),
  };
}

/** An unknown action has the places of the last one. */
function placesOf(offset: FrameOffset[] | Record<string, FrameOffset[]>, action: string): readonly FrameOffset[] {
  const places = Array.isArray(offset) ? offset : (offset[action] ?? Object.values(offset).at(-1) ?? []);
  if (typeof places[0]?.[0] === 'string') {
    places.forEach((pair, i) => {
      if (pair.length === 2) places[i] = pair.map(Number);
    });
  }
  return places;
}

/** Puts the pictures of an action's frames into a list. */
export function collectFrames(url: string, action: string, count: number, frames: (Texture | undefined)[]) {
  const folder = Loader.getAtlas(url)?.dir ?? '';
  frames.length = 0;
  for (let i = 0; i < count; i++) frames.push(Loader.getRes(`${folder}${action}_${i}.png`));
}

/** What all actions of one body part have in common in their url; "" for other files. */
export function bodyFolder(url: string): string {
  return /^(.*act\d+\/)\d+\.json$/i.exec(url)?.[1] ?? '';
}
