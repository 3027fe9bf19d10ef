import { encodePng, pack, trim } from '../build/pixels';
import { renderSvg } from '../build/raster';
import { sparkle } from '../kit/materials';
import { gold, tint } from '../kit/palette';
import { oval } from '../kit/shapes';
import { draw, glow, group, picture } from '../kit/svg';

/** Frame name, centre, scale, turn and transparency of one picture in one frame. */
type Draw = [string, number, number, number?, number?, number?, number?];

/** Pictures that move by a list of places instead of being drawn anew for each frame. */
export interface Timeline {
  interval: number;
  /** Square pictures around the origin: size and drawing. */
  pictures: Record<string, [number, () => string]>;
  labels?: Record<number, string[]>;
  frames: Draw[][];
}

export const drawTimeline = ({ pictures }: Timeline) =>
  Object.entries(pictures).map(([name, [size, drawing]]) => ({
    name,
    svg: picture(size, size, () => group({ x: size / 2, y: size / 2 }, drawing())),
  }));

/** Writes a timeline: the places, the atlas description and its picture. */
export async function buildTimeline(
  timeline: Timeline,
  drawings: ReturnType<typeof drawTimeline>,
  name: string,
): Promise<[string, string, Uint8Array]> {
  const images = await Promise.all(drawings.map(async ({ name, svg }) => ({ ...trim(await renderSvg(svg)), name })));
  const { pages, placed } = pack(images);
  const frames = placed.map(({ item, x, y }) => {
    const [size] = timeline.pictures[item.name];
    return [
      item.name,
      {
        frame: { x, y, w: item.width, h: item.height },
        spriteSourceSize: { x: item.x, y: item.y },
        sourceSize: { w: size, h: size },
      },
    ];
  });
  return [
    JSON.stringify({ interval: timeline.interval, labels: timeline.labels ?? {}, frames: timeline.frames }),
    JSON.stringify({ frames: Object.fromEntries(frames), meta: { image: `${name}.png` } }),
    await encodePng(pages[0]),
  ];
}

const steps = (count: number, place: (t: number) => Draw[]) =>
  Array.from({ length: count }, (_, i) => place(i / (count - 1)));
const round = (value: number) => Math.round(value * 100) / 100;

/** A star that swells, bursts into eight sparks and fades. */
const starburst = (colour: string): Timeline => ({
  interval: 40,
  pictures: {
    'glow.png': [
      160,
      () => draw(oval(0, 0, 78), { fill: glow(['#ffffff', `${tint(colour, 0.3)} 30%`, `${colour}00`]) }),
    ],
    'spark.png': [40, () => sparkle(0, 0, 18, tint(colour, 0.6))],
  },
  labels: { 6: ['hit'] },
  frames: steps(24, (t) => [
    ['glow.png', 0, 0, round(0.4 + t), round(0.4 + t), round(t * 90), round(Math.sin(t * Math.PI))],
    ...Array.from({ length: 8 }, (_, i): Draw => {
      const angle = (i / 8 + t * 0.2) * Math.PI * 2;
      const size = round(1 - 0.6 * t);
      return [
        'spark.png',
        round(Math.cos(angle) * 130 * t),
        round(Math.sin(angle) * 130 * t),
        size,
        size,
        round(t * 180),
        round(1 - t * t),
      ];
    }),
  ]),
});

/** Timelines by path without extension. One line adds one. */
export const timelines: Record<string, Timeline> = {
  'art/res/kovaFx/starburst': starburst(gold.base),
  'art/res/kovaFx/soulburst': starburst('#a77cf5'),
  'img/fx_ztxhbj': starburst('#7fd8ff'),
};
