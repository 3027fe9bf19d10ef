/*
 * Builds small live examples of the game's animations, filters, particles and sounds. Most helpers
 * take a file or settings and return a function, so that nothing is created until an example is
 * asked for and each call gets its own objects. What they create is mostly placed by show, which
 * puts the origin in the middle of a dark square. Effects that end by themselves go through
 * repeat, which starts them over while they can be seen.
 */
import { AppParticleShow } from 'app';
import { GugeAni } from 'com/f1/ui/GugeAni';
import { DanMuControl } from 'com/game/danmu/DanMuControl';
import { KovaAnimationView } from 'com/game/f1/animation/KovaAnimationView';
import { Effects } from 'com/game/f1/effect/Effects';
import { VMCView } from 'com/game/f1/vmc/VMCView';
import { GraphicEffectControl } from 'com/game/graphicEffect/GraphicEffectControl';
import { GSoundManager } from 'com/game/sound/control/GSoundManager';
import { UIAniCfg } from 'com/game/uiAni/cfg/UIAniCfg';
import type { UIAniEventCfg } from 'com/game/uiAni/cfg/UIAniEventCfg';
import { UIAniControl } from 'com/game/uiAni/UIAniControl';
import { BezierPath } from 'com/utils/BezierPath';
import { ColorMatrix } from 'com/utils/ColorMatrix';
import { TextureUtil } from 'com/utils/TextureUtil';
import { Box, ColorFilter, Handler, Rectangle, type Sprite, timer, View } from 'engine';
import type { Groups } from './example';

/**
 * The side of the square; the coordinates in the examples are chosen for it, so a change would
 * move them out of place.
 */
const SIZE = 200;

/** A dark square whose content lies around its middle. */
function show(...content: Sprite[]): Box {
  const box = new Box();
  box.setSize(SIZE, SIZE);
  box.graphics.drawRect(0, 0, SIZE, SIZE, '#2b3350');
  // Content is added to this inner box, whose origin lies at 100, 100, so a part at 0, 0 appears
  // in the centre.
  const middle = box.addChild(new Box());
  middle.pos(SIZE / 2, SIZE / 2);
  for (const part of content) middle.addChild(part);
  return box;
}

/** Begins the effect anew again and again while the sprite is there. */
function repeat(sprite: Sprite, ms: number, play: () => void): Sprite {
  const next = () => {
    // The loop goes on when the sprite has left the stage, but nothing is played for it then.
    if (sprite.isOnStage) play();
  };
  timer.loop(ms, sprite, next);
  // Without this the first play would wait a whole interval. It is put off with callLater, so that
  // it does not run inside the display event itself.
  sprite.once('display', null, () => timer.callLater(sprite, play));
  return sprite;
}

/**
 * All of it may be left out: the defaults are direction 90, scale 1 and timer type 1.
 */
interface FrameOptions {
  direction?: number;
  scale?: number;
  timerType?: number;
  change?: (view: VMCView) => void;
}
const frames =
  (file: string, { direction = 90, scale = 1, timerType = 1, change }: FrameOptions = {}) =>
  () => {
    const view = VMCView.createVMC(timerType);
    view.roleScale = scale;
    // Runs after the scale is set but before the pose is chosen, so a change can replace the scale
    // but finds no animation yet.
    change?.(view);
    view.updatePose(`art/res/${file}.json`, direction, null, true);
    view.play();
    return show(view);
  };

const figure =
  (file: string, play: (player: GugeAni) => void, scale = 1) =>
  () => {
    const player = GugeAni.createGugeAni();
    player.scale(scale, scale);
    // Puts the figure's origin at 180 of 200, near the lower edge, to leave room for the body
    // above it.
    player.y = 80;
    // The play function is handed over as a callback of the loading and not called here, since a
    // figure has no animations to play before its file is there.
    player.loadAni(`art/res/spine/${file}.sk`, true, Handler.create(null, play));
    return show(player);
  };

const timeline =
  (file: string, change: (view: KovaAnimationView) => void = () => {}) =>
  () => {
    const view = KovaAnimationView.createAnimationView();
    view.updatePose(`art/res/kovaFx/${file}.ani`, 0);
    // Unlike in frames, the change comes after the file is set and before playing starts.
    change(view);
    view.play();
    return show(view);
  };

/**
 * An offset of -40 with a side of 80 centres the picture on its origin. The props come last, so
 * they can replace any of these values.
 */
const picture = (skin = 'art/res/zk_icon/i10000.png', props = {}) =>
  View.createComp({ type: 'Image', props: { skin, x: -40, y: -40, width: 80, height: 80, ...props } });

/** A group on five pictures in a row, as a layout would bring it. */
const group =
  (...events: Partial<UIAniEventCfg>[]) =>
  () => {
    const row = new Box();
    // The pictures start at -92, -54, -16, 22 and 60. With a width of 32 the row reaches from -92
    // to 92, which fits the square with gaps of 6 between them. Passing undefined keeps the
    // default skin.
    for (let i = -2; i <= 2; i++) row.addChild(picture(undefined, { x: i * 38 - 16, y: -16, width: 32, height: 32 }));
    // The path 0 fits the row, which is the panel's sole child and so has index 0. It must stay
    // first if more children are added.
    const all = events.map((event) => ({ groupPath: '0', ...event }));
    // Prepared once and used again for each replay.
    const config = UIAniControl.fixUIAnisCfg({ anis: [Object.assign(new UIAniCfg(), { events: all })] });
    const panel = new Box();
    panel.addChild(row);
    return repeat(show(panel), 2000, () => {
      // The reset takes back what the last round changed, so that the next one starts from the
      // same state.
      UIAniControl.ins.reset(panel, config, 'open');
      UIAniControl.ins.play(panel, config, 'open');
    });
  };

/**
 * The change works on a new matrix, so examples do not affect one another. An empty change gives
 * the plain picture to compare with.
 */
const colored = (change: (matrix: ColorMatrix) => void) => () => {
  const matrix = new ColorMatrix();
  change(matrix);
  const image = picture();
  image.filters = [new ColorFilter(matrix.GetFlatArray()!)];
  return show(image);
};

/**
 * The directions from 150 to 210 spread evenly, 30 to either side of 180.
 */
const sparks = {
  url: 'img/fx_hlcs_lz.png',
  rangX: 60,
  rangY: 20,
  firstRoundCount: 5,
  intervalOfRound: 40,
  numOfRound: { begin: 1, end: 3 },
  lifeTime: { begin: 800, end: 1400 },
  sizeX: { start: { begin: 0.2, end: 0.4 } },
  sizeY: { start: { begin: 0.2, end: 0.4 } },
  moveDir: { start: { begin: 150, end: 210 } },
  moveSpeed: { start: { begin: 0.05, end: 0.12 } },
  rotation: { start: { begin: 0, end: 360 } },
  alpha: { start: { begin: 1, end: 1 }, timelife: { begin: 0, end: -1 } },
};

const sound = (label: string, eventId: number) => () => {
  const button = View.createComp({ type: 'GameButton', props: { label, color: 'c_style1', sizeType: 'size_7' } });
  // The sound belongs to the click, so showing the example stays silent. The button is returned
  // without the dark square.
  button.on('click', null, () => GSoundManager.ins.playSound(eventId));
  return button;
};

/** The game's animations and effects with pictures of the kit: player → what it shows → example. */
export const effects: Groups = {
  VMCView: {
    effect: frames('other/zk/hit_eff_01', { scale: 0.6 }),
    'button glow': frames('other/zk/main_hunlibutton'),
    finger: frames('other/zk/zhiyin_01'),
    mirrored: frames('other/zk/zhiyin_01', { direction: -90 }),
    'half as fast': frames('skillEff/fire', { change: (view) => (view.playInterMultiple = 2) }),
    'on the timer of fights': frames('skillEff/slash', { timerType: 2 }),
    'moved by 40, 40': frames('other/zk/ring_2', { change: (view) => view.move(40, 40) }),
  },
  GugeAni: {
    standing: figure('mainRole/mainRole_1_01', () => {}),
    'all animations in turn': figure('battle/archer', (player) => player.play()),
    'an attack, mirrored': figure('battle/slime_king', (player) => {
      // Set in the callback, after the helper has applied its own scale, and so not overwritten by
      // it.
      player.scaleX = -1;
      player.playAnim(3);
    }),
    'at double speed': figure('tuzi/tuzhi', (player) => player.playAnim(0, true, true, 2)),
  },
  DanMuControl: {
    'a bullet comment': () => {
      const lane = new Box();
      // Measured from the middle of the square: starting at -100 with a width of 200, it covers
      // the full width.
      const area = new Rectangle(-SIZE / 2, 0, SIZE, 0);
      const box = show(repeat(lane, 4000, () => DanMuControl.ins.play('Hello #05', lane, area, -20, 4)));
      // Cuts off what lies outside the square, so a comment that moves past the edge does not run
      // over its neighbours.
      box.scrollRect = new Rectangle(0, 0, SIZE, SIZE);
      return box;
    },
  },
  KovaAnimationView: {
    endless: timeline('starburst'),
    'to and fro': timeline('soulburst', (view) => (view.wrapMode = 2)),
    'first frames again and again': timeline('starburst', (view) => view.setLoopFrames(0, 6, 0)),
  },
  UIAniControl: {
    'one after the other': group(
      { aniType: 4, beginValue: '0', endValue: '1', anchorValue: '0.5', easeType: 6, delaySpace: 120, duration: 400 },
      { aniType: 0, beginValue: '0', endValue: '1', delaySpace: 120, duration: 200 },
    ),
    'falling in': group({
      aniType: 3,
      beginValue: '-80',
      endValue: '-16',
      easeType: 12,
      delaySpace: 80,
      duration: 900,
    }),
    'frame sequences': group({ aniType: 10, delaySpace: 150, tab: '{"url":"art/res/skillEff/hit.json","scale":0.4}' }),
  },
  Effects: {
    flash: () => {
      // Kept in a variable because the same image is needed twice: as content of the square and as
      // target of the effect.
      const image = picture();
      return repeat(show(image), 2000, () => Effects.flash(image, 1.3, 0.5, 100, 100, 10, 10));
    },
    blin: () => {
      const image = picture();
      return repeat(show(image), 600, () => Effects.blin(image));
    },
    shatter: () => {
      // The bare square is itself the target here, so the effect and its repetition both hang on
      // this box.
      const box = show();
      return repeat(box, 1500, () => GraphicEffectControl.ins.boomEffect.PlayRectExplode(box, 100, 100, 110, 130));
    },
    particles: () => {
      const emitter = new AppParticleShow();
      // Listens with on and not once, so the particles start again whenever the emitter is
      // displayed anew.
      emitter.on('display', null, () => emitter.play(sparks));
      return show(emitter);
    },
  },
  ColorMatrix: {
    plain: colored(() => {}),
    bright: colored((matrix) => matrix.SetBrightnessMatrix(60)),
    contrast: colored((matrix) => matrix.SetContrastMatrix(200)),
    grey: colored((matrix) => matrix.SetSaturationMatrix(0)),
    hue: colored((matrix) => matrix.SetHueMatrix(120)),
  },
  drawing: {
    'along a curve': () => {
      // Pairs of x and y in one flat list. The indices 0, 2, 4 and 6 below read them as -90, 90,
      // then -30, -160, then 30, 160 and last 90, -90.
      const controls = [-90, 90, -30, -160, 30, 160, 90, -90];
      const points = BezierPath.createBezierPoints(
        [0, 2, 4, 6].map((i) => ({ x: controls[i], y: controls[i + 1] })),
        30,
      );
      const box = show();
      // Drawn on the box itself, whose origin is the corner, so 100 is added to reach the middle:
      // an x of -90 lands at 10 and 90 at 190.
      for (const { x, y } of points) box.graphics.drawCircle(100 + x, 100 + y, 3, '#ffd35c');
      return box;
    },
    'snapshot of a figure': figure('npc/mage', (player) => {
      // The wait gives the figure time to be placed in the square and drawn; the parents read
      // below must exist by then.
      timer.once(300, player, () => {
        const after = player.parent as Sprite;
        // The figure's parent is the middle box and the parent of that is the square, so the
        // snapshot takes in the background too.
        const from = player.parent!.parent as Sprite;
        // The whole square is shrunk to a side of 60 and placed 2 from the upper left corner,
        // since the middle lies at 100, 100.
        after.graphics.drawTexture(TextureUtil.GetTexture(from, SIZE, SIZE), -98, -98, 60, 60);
      });
    }),
  },
  sounds: {
    click: sound('点击', 438),
    tab: sound('页签', 1001),
    attack: sound('攻击', 233),
  },
};
