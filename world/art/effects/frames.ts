import { encodePng, pack, trim } from '../build/pixels';
import { renderSvg } from '../build/raster';
import { group, picture } from '../kit/svg';

/** A short film of light. `draw` paints the moment `t` (0..1) around the origin. */
export interface Effect {
  frames: number;
  /** Milliseconds that each frame stays. */
  pace: number;
  /** Free space around the origin: width and height. */
  size: [number, number];
  draw: (t: number) => string;
  /** Soft light may be drawn smaller and shown enlarged. */
  scale?: number;
}

const action = '90';

const canvas = ({ size, scale = 1 }: Effect) => size.map((side) => Math.ceil(side / scale));

/** The drawings of all frames. */
export function drawEffect(effect: Effect): string[] {
  const [width, height] = canvas(effect);
  return Array.from({ length: effect.frames }, (_, i) =>
    picture(width, height, () =>
      group({ x: width / 2, y: height / 2, scale: 1 / (effect.scale ?? 1) }, effect.draw(i / effect.frames)),
    ),
  );
}

/** Writes an effect as frame animation: description and sheet. */
export async function buildEffect(effect: Effect, drawings: string[], name: string): Promise<[string, Uint8Array]> {
  const [width, height] = canvas(effect);
  const images = await Promise.all(
    drawings.map(async (svg, i) => ({ ...trim(await renderSvg(svg)), frame: `${action}_${i}.png` })),
  );
  const { pages, placed } = pack(images);
  if (pages.length !== 1) throw new Error(`The frames of ${name} do not fit on one sheet`);
  const places = placed.map(
    ({ item, x, y }) => [item.frame, { frame: { x, y, w: item.width, h: item.height } }] as const,
  );
  const data = {
    frames: Object.fromEntries(places),
    meta: { image: `${name}.png` },
    dirName: name,
    cfgs: {
      inter: images.map(() => effect.pace),
      offset: { [action]: images.map(({ x, y }) => [x - Math.round(width / 2), y - Math.round(height / 2)]) },
      scale: effect.scale ?? 1,
    },
  };
  return [JSON.stringify(data), await encodePng(pages[0])];
}
