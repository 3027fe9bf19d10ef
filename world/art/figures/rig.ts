import { encodePng, pack, trim } from '../build/pixels';
import { renderSvg } from '../build/raster';
import { group, picture } from '../kit/svg';

/** A joint. Its place is that in its parent; the first bone stands at the figure's origin. */
export interface Bone {
  name: string;
  parent?: string;
  x?: number;
  y?: number;
  turn?: number;
}

/** A drawn part on a bone, drawn around the bone. Several looks may replace each other. */
export interface Part {
  name: string;
  bone: string;
  looks: Record<string, () => string>;
  /** The look shown unless an animation says otherwise; "" hides the part. Unset: the first one. */
  show?: string;
}

export interface Move {
  x?: number;
  y?: number;
  turn?: number;
  scale?: [number, number];
}

/** Poses over time; `at` gives the moves of the bones for a share 0..1 of the duration. */
export interface Motion {
  duration: number;
  at: (share: number) => Record<string, Move>;
  /** Look changes of parts: [share, look]. */
  shows?: Record<string, [number, string][]>;
  /** Transparency of parts over time. */
  alpha?: Record<string, (share: number) => number>;
  events?: [number, string][];
}

export interface Figure {
  bones: Bone[];
  /** From back to front. */
  parts: Part[];
  motions: Record<string, Motion>;
  /** Size on the screen; 1 unless given. */
  size?: number;
}

/** Parts are drawn larger than shown, so that figures stay sharp on dense screens. */
const sharpness = 2;
const canvas = 264;
const round = (value: number) => Math.round(value * 1000) / 1000;

const zoomOf = (figure: Figure) => sharpness * Math.max(1, figure.size ?? 1);

interface Drawing {
  slot: string;
  look: string;
  svg: string;
}

/** The drawings of all parts in all their looks. */
export const drawFigure = (figure: Figure): Drawing[] =>
  figure.parts.flatMap(({ name, looks }) =>
    Object.entries(looks).map(([look, draw]) => ({
      slot: name,
      look,
      svg: picture(canvas, canvas, () => group({ x: canvas / 2, y: canvas / 2 }, draw())),
    })),
  );

/** Writes a figure as skeleton file and sheet. */
export async function buildFigure(figure: Figure, drawings = drawFigure(figure)): Promise<[string, Uint8Array]> {
  const zoom = zoomOf(figure);
  const images = await Promise.all(
    drawings.map(async ({ slot, look, svg }) => ({ ...trim(await renderSvg(svg, zoom)), slot, look })),
  );
  const { pages, placed } = pack(images);
  if (pages.length !== 1) throw new Error('A figure must fit on one sheet');

  const regions: Record<string, number[]> = {};
  const skin: Record<string, Record<string, object>> = {};
  for (const { item, x, y } of placed) {
    const region = `${item.slot}/${item.look}`;
    regions[region] = [x, y, item.width, item.height];
    skin[item.slot] ??= {};
    skin[item.slot][item.look] = {
      region,
      x: item.x + item.width / 2 - (canvas * zoom) / 2,
      y: item.y + item.height / 2 - (canvas * zoom) / 2,
      rotation: 0,
    };
  }
  const index = new Map(figure.bones.map(({ name }, i) => [name, i]));
  const scale = round((figure.size ?? 1) / zoom);
  const data = {
    rate: 30,
    regions,
    bones: figure.bones.map(({ name, parent, x = 0, y = 0, turn = 0 }, i) => ({
      name,
      ...(parent ? { parent: index.get(parent) } : {}),
      x: x * (i ? zoom : 1),
      y: y * (i ? zoom : 1),
      rotation: turn,
      scaleX: i ? 1 : scale,
      scaleY: i ? 1 : scale,
    })),
    slots: figure.parts.map(({ name, bone, show, looks }) => ({
      name,
      bone: index.get(bone),
      show: show ?? Object.keys(looks)[0],
    })),
    skins: { default: skin },
    animations: writeMotions(figure),
  };
  return [JSON.stringify(data), await encodePng(pages[0])];
}

/** The animations as they stand in the skeleton file. */
export const writeMotions = (figure: Figure) =>
  Object.entries(figure.motions).map(([name, motion]) =>
    writeMotion(name, motion, figure.bones[0].name, zoomOf(figure)),
  );

/** Samples a motion often enough that straight lines between the keys look smooth. */
function writeMotion(
  name: string,
  { duration, at, shows = {}, alpha = {}, events = [] }: Motion,
  root: string,
  zoom: number,
) {
  const steps = Math.max(6, Math.ceil(duration / 66));
  const shares = Array.from({ length: steps + 1 }, (_, i) => i / steps);
  const bones: Record<string, Record<string, number[][]>> = {};
  for (const share of shares) {
    for (const [bone, { x = 0, y = 0, turn = 0, scale = [1, 1] }] of Object.entries(at(share))) {
      const unit = bone === root ? 1 : zoom;
      const time = Math.round(share * duration);
      bones[bone] ??= { move: [], rotate: [], scale: [] };
      bones[bone].move.push([time, round(x * unit), round(y * unit)]);
      bones[bone].rotate.push([time, round(turn)]);
      bones[bone].scale.push([time, round(scale[0]), round(scale[1])]);
    }
  }
  const still: Record<string, number[]> = { move: [0, 0], rotate: [0], scale: [1, 1] };
  for (const [bone, channels] of Object.entries(bones)) {
    for (const [channel, keys] of Object.entries(channels)) {
      if (keys.every((key) => still[channel].every((value, i) => key[i + 1] === value))) delete channels[channel];
    }
    if (!Object.keys(channels).length) delete bones[bone];
  }
  const slots: Record<string, object> = {};
  for (const [part, keys] of Object.entries(shows))
    slots[part] = { show: keys.map(([share, look]) => [share * duration, look]) };
  for (const [part, value] of Object.entries(alpha)) {
    slots[part] = { ...slots[part], alpha: shares.map((share) => [Math.round(share * duration), round(value(share))]) };
  }
  return { name, duration, bones, slots, events: events.map(([share, label]) => [share * duration, label]) };
}
