/*
 * Shows drawing commands, sprite placement, masks and filters on squares of 110 by 110. Nearly all
 * entries go through `square`, which returns a builder; `drawn` narrows it to the graphics and
 * `picture` adds a centred image on a dark ground. Each call of a builder makes new sprites, so
 * two showings of one example share no state. Examples that run timers or hold a snapshot tie the
 * clean-up to the moment they leave the stage.
 */
import {
  BlurFilter,
  ColorFilter,
  Graphics,
  HitArea,
  Image,
  loader,
  Matrix,
  Rectangle,
  Sprite,
  type Texture,
  timer,
} from 'engine';
import type { Groups } from '../example';

const SIZE = 110;
const HEAD = 'skins/skins_head.png';
const GREY = [0.3, 0.59, 0.11, 0, 0, 0.3, 0.59, 0.11, 0, 0, 0.3, 0.59, 0.11, 0, 0, 0, 0, 0, 1, 0];
const WARM = [1.2, 0, 0, 0, 30, 0, 1, 0, 0, 10, 0, 0, 0.7, 0, 0, 0, 0, 0, 1, 0];
/**
 * Ten points as x, y pairs around the centre 0, 0, outer tips alternating with inner corners. The
 * x and y passed along with it move the whole star.
 */
const STAR = [0, -45, 12, -14, 44, -14, 18, 6, 28, 38, 0, 18, -28, 38, -18, 6, -44, -14, -12, -14];

/**
 * A function, so the lookup happens when an example is built and not on import. The cast checks
 * nothing: the picture has to be loaded by then.
 */
const head = () => loader.getRes(HEAD) as Texture;

const square = (change: (square: Sprite) => void) => () => {
  const sprite = new Sprite();
  sprite.setSize(SIZE, SIZE);
  change(sprite);
  return sprite;
};
const drawn = (draw: (graphics: Graphics) => void) => square((sprite) => draw(sprite.graphics));

/** A picture in the middle of a dark square. */
const picture = (change: (image: Image, ground: Sprite) => void) =>
  square((ground) => {
    ground.graphics.drawRect(0, 0, SIZE, SIZE, '#343c60');
    const image = new Image(HEAD);
    // With the pivot at half its size, the image sits centred at 55, 55 and turns, mirrors and
    // slants around that point.
    image.anchorX = image.anchorY = 0.5;
    image.pos(SIZE / 2, SIZE / 2);
    ground.addChild(image);
    // Called after the image is on the ground, so children added here lie above the image.
    change(image, ground);
  });

function masked(image: Image, fill: (mask: Sprite) => void) {
  // The mask is drawn in the image's own coordinates, which start at its top left corner and not
  // at the pivot.
  image.mask = new Sprite();
  fill(image.mask);
}

function card(parent: Sprite, x: number, y: number, colour: string): Sprite {
  // `addChild` and `pos` hand back the sprite, and `card` returns it too, so callers can go on to
  // set `zOrder`.
  const sprite = parent.addChild(new Sprite()).pos(x, y);
  sprite.graphics.drawRect(0, 0, 50, 50, colour, '#ffffff', 2);
  return sprite;
}

/**
 * The bent picture lists six corners in two rows of three, then their places in the texture from 0
 * to 1, then the triangles as triples of corner numbers. The first triple 0, 1, 3 joins 5,30 with
 * 55,5 and 5,100.
 */
export const drawing: Groups = {
  Drawing: {
    rectangle: drawn((g) => g.drawRect(5, 15, 100, 70, '#ffb347', '#7a4a12', 4)),
    'half seen': drawn((g) => g.drawRect(5, 15, 100, 70, '#ffb347', null, 0, 0.5)),
    circle: drawn((g) => g.drawCircle(55, 55, 45, '#6cc4ff', '#1f4f7a', 3)),
    ring: drawn((g) => g.drawCircle(55, 55, 45, null, '#6cc4ff', 8)),
    sector: drawn((g) => g.drawSector(55, 55, 48, -90, 150, '#7ddc6c')),
    polygon: drawn((g) => g.drawPolygon(55, 55, STAR, '#ffd35c', '#9a6a12', 3)),
    line: drawn((g) => g.drawLine(5, 95, 105, 15, '#ff7a90', 6)),
    'texts at a line': drawn((g) => {
      // Marks x = 55, the x given to all three texts: one starts there, one is centred on it and
      // one ends there.
      g.drawLine(55, 5, 55, 105, '#5a6698');
      g.drawText('left', 55, 10, '20px FZCuYuan-M03S', '#ffffff');
      g.drawText('中间', 55, 42, 'bold 24px FZCuYuan-M03S', '#ffe08a', 'center', 4, '#4a2a7a');
      g.drawText('right', 55, 76, 'italic 20px FZCuYuan-M03S', '#8ad0ff', 'right');
    }),
    'hollow text': drawn((g) => g.drawText('宝箱', 5, 30, 'bold 46px FZCuYuan-M03S', null, 'left', 2, '#ffe08a')),
    picture: drawn((g) => g.drawTexture(head(), 20, 20)),
    'picture that it loads': square((sprite) => sprite.drawImage('comm/btn_close_1.png', 25, 25)),
    'stretched picture': drawn((g) => g.drawTexture(head(), 5, 35, 100, 40)),
    'turned picture': drawn((g) => {
      // The order of the steps matters. The picture's point 35,35 first moves to 0,0, stays there
      // during the turn of 0.6 radians, and then lands on 55,55. Turning first would swing it off
      // the square. The zeros leave width and height to the texture.
      g.drawTexture(head(), 0, 0, 0, 0, new Matrix().translate(-35, -35).rotate(0.6).translate(55, 55), 0.7);
    }),
    'bent picture': drawn((g) =>
      g.drawTriangles(
        head(),
        [5, 30, 55, 5, 105, 30, 5, 100, 55, 75, 105, 100],
        [0, 0, 0.5, 0, 1, 0, 0, 1, 0.5, 1, 1, 1],
        [0, 1, 3, 1, 4, 3, 1, 2, 4, 2, 5, 4],
      ),
    ),
    'one drawing, shown thrice': square((sprite) => {
      // The three sprites share this one object, so a change to it would show in all of them.
      // Place and scale belong to the sprites: at 0.5 the star reaches 22 pixels to either side of
      // 54, at 0.35 about 15.
      const star = new Graphics();
      star.drawPolygon(0, 0, STAR, '#ffd35c');
      for (const [x, size] of [
        [16, 0.35],
        [54, 0.5],
        [92, 0.35],
      ]) {
        const copy = sprite.addChild(new Sprite()).pos(x, 55).scale(size, size);
        copy.graphics = star;
      }
    }),
  },
  'Placing and showing': {
    plain: picture(() => {}),
    turned: picture((image) => (image.rotation = 30)),
    mirrored: picture((image) => image.scale(-1.3, 0.8)),
    slanted: picture((image) => (image.skewX = 20)),
    'half seen': picture((image) => (image.alpha = 0.5)),
    'added to the light': picture((image, ground) => {
      // Gives the blend something bright to add to, since adding changes little over a dark
      // ground.
      ground.graphics.drawCircle(55, 55, 50, '#4a6ab0');
      image.blendMode = 'add';
    }),
    'erased from a cached picture': picture((_, ground) => {
      // Caching draws the ground into a picture of its own, so the erasing circle cuts that
      // picture and not what lies behind it on the page.
      ground.cacheAs = 'bitmap';
      const hole = ground.addChild(new Sprite());
      hole.graphics.drawCircle(55, 55, 20, '#ffffff');
      hole.blendMode = 'erase';
    }),
    'cached and turning': picture((image) => {
      image.cacheAs = 'bitmap';
      image.setCacheAsHd();
      // Turns one degree a frame, 360 frames for a full turn. The timer is registered under
      // `image`, which is how `clearAll(image)` finds it without a reference to the arrow
      // function.
      image.on('display', null, () => timer.frameLoop(1, image, () => (image.rotation += 1)));
      image.on('undisplay', null, () => timer.clearAll(image));
    }),
    'first child on top': square((sprite) => {
      // The cards overlap by 25 pixels and later children normally cover earlier ones. A `zOrder`
      // of 1 lifts this one above its neighbours, which stay at 0.
      card(sprite, 5, 5, '#ff7a90').zOrder = 1;
      card(sprite, 30, 30, '#7ddc6c');
      card(sprite, 55, 55, '#6cc4ff');
    }),
    'children out of view': square((sprite) => {
      card(sprite, 5, 5, '#ff7a90');
      card(sprite, 55, 55, '#6cc4ff');
      // The first card spans 5 to 55 and reaches into the 40 by 40 view; the second starts at 55
      // and lies outside.
      sprite.viewport = new Rectangle(0, 0, 40, 40);
    }),
    'a region of it': picture((image) => (image.scrollRect = new Rectangle(15, 15, 40, 40))),
    'masked by a shape': picture((image) => masked(image, (mask) => mask.graphics.drawCircle(35, 35, 24, '#ffffff'))),
    'masked by a picture': picture((image) => {
      image.graphics.drawRect(0, 0, 70, 70, '#ffb347');
      masked(image, (mask) => (mask.scale(2.2, 2.2).texture = loader.getRes('comm/icon_main_diamond.png')));
    }),
    'its own snapshot': picture((image, ground) =>
      timer.frameOnce(2, image, () => {
        const small = ground.addChild(new Sprite()).scale(0.4, 0.4);
        // `small` is already a child of the ground but has no texture yet, so the snapshot does
        // not contain itself.
        small.texture = ground.snapshot();
        // The snapshot belongs to this example alone, so it is released when the small copy leaves
        // the stage.
        small.once('undisplay', null, () => small.texture?.destroy());
      }),
    ),
    'only the ring takes taps': square((sprite) => {
      const [ring, hole] = [new Graphics(), new Graphics()];
      ring.drawCircle(55, 55, 50, '#ffffff');
      hole.drawCircle(55, 55, 25, '#ffffff');
      // A tap counts inside the first shape and outside the second, so between 25 and 50 pixels
      // from the centre. These two shapes are not displayed; the visible ring has radius 37 and
      // width 25, which covers about the same band.
      sprite.hitArea = new HitArea(ring, hole);
      let isLit = false;
      const paint = () => {
        // Without clearing, every click would add another circle to the drawing list.
        sprite.graphics.clear();
        sprite.graphics.drawCircle(55, 55, 37, null, isLit ? '#ffd35c' : '#5a6698', 25);
        // Flipped after drawing, so the flag holds the look of the next call: the first paint is
        // dim, the first click lights the ring.
        isLit = !isLit;
      };
      paint();
      sprite.on('click', null, paint);
    }),
  },
  Filters: {
    none: picture(() => {}),
    grey: picture((image) => (image.filters = [new ColorFilter(GREY)])),
    warm: picture((image) => (image.filters = [new ColorFilter(WARM)])),
    blurred: picture((image) => (image.filters = [new BlurFilter(4)])),
    'grey and blurred': picture((image) => (image.filters = [new ColorFilter(GREY), new BlurFilter(2)])),
  },
};
