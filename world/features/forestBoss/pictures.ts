import { pictures, type Recipe } from '../../art/declare';
import { asJpg } from '../../art/kit/catalogue';
import { shade, tint } from '../../art/kit/palette';
import { box, oval } from '../../art/kit/shapes';
import { down, draw, glow, group } from '../../art/kit/svg';
import * as prop from '../../art/scenes/props';

const SIZE = { width: 768, height: 1024, above: 420 };
/** The open ground, on which all places lie. */
const CLEARING = { x: 384, y: 520, rx: 400, ry: 240 };

interface Wood {
  ground: string;
  clearing: string;
  tree: (i: number) => string;
  small: (i: number) => string;
}

const glade: Wood = {
  ground: '#5fab5c',
  clearing: '#cdbd86',
  tree: (i) => (i % 3 ? prop.roundTree(i % 2 ? '#4f9f55' : '#3f8c52', 1.1) : prop.pine('#357a55', 1.1)),
  small: (i) => (i % 3 ? prop.tuft('#478d50') : prop.mushroom()),
};
const frost: Wood = {
  ground: '#cfdcf4',
  clearing: '#9dbbe2',
  tree: (i) => prop.pine(i % 2 ? '#6fa3b4' : '#5b8ea6', 1.1, true),
  small: () => prop.tuft('#a9bcdf'),
};

/** The whole wood, from the upper picture's top to the room's bottom; y 0 is where the two meet. */
function wood({ ground, clearing, tree, small }: Wood): string {
  const { x, y, rx, ry } = CLEARING;
  const trees = (y: number, row: number) =>
    Array.from({ length: 8 }, (_, i) =>
      group({ x: i * 110 - (row % 2) * 55 + 20, y: y + ((i * 37) % 30) }, tree(i + row)),
    );
  const undergrowth = Array.from({ length: 40 }, (_, i) =>
    group({ x: (i * 474.7) % SIZE.width, y: 790 + ((i * 53) % 220), scale: 1.2 }, small(i)),
  );
  return [
    draw(box(0, -SIZE.above, SIZE.width, SIZE.above + SIZE.height), {
      fill: down(shade(ground, 0.5), `${ground} 45%`, `${ground} 75%`, shade(ground, 0.35)),
    }),
    draw(oval(x, y + 8, rx, ry), { fill: shade(ground, 0.22) }),
    draw(oval(x, y, rx, ry), { fill: glow([tint(clearing, 0.35), `${clearing} 70%`, shade(clearing, 0.08)]) }),
    ...[-310, -200, -90, 20, 130, 235].flatMap(trees),
    ...undergrowth,
  ].join('');
}

function roomPictures(name: string, look: Wood): Record<string, [number, number, Recipe]> {
  return {
    [`art/res/forestMap/${name}`]: [SIZE.width, SIZE.height, () => wood(look)],
    [`art/res/forestMap/${name}_1`]: [SIZE.width, SIZE.above, () => group({ y: SIZE.above }, wood(look))],
  };
}

export default pictures({ files: asJpg({ ...roomPictures('glade', glade), ...roomPictures('frost', frost) }) });
