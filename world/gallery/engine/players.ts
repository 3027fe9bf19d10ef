/*
 * Plays skeletons, timeline files, tweens and sounds in squares of 160 by 160. The timeline and
 * tween examples start when their middle sprite comes on stage and stop when it leaves, so nothing
 * keeps running for a hidden example. Skeletons start once their file has loaded, and the sound
 * and status entries are buttons that act on a click.
 */
import {
  Animation,
  Ease,
  type EaseFunction,
  Handler,
  type Skeleton,
  SoundManager,
  Sprite,
  StatusDisplay,
  Templet,
  Tween,
  TweenSequence,
  timer,
} from 'engine';
import { changed, type Groups, node } from '../example';

const SIZE = 160;

const square = (change: (middle: Sprite) => void) => () => {
  const ground = new Sprite();
  ground.setSize(SIZE, SIZE);
  ground.graphics.drawRect(0, 0, SIZE, SIZE, '#2b3350');
  // The example receives a child in the centre, so its coordinates run from -80 to 80 in both
  // directions.
  change(ground.addChild(new Sprite()).pos(SIZE / 2, SIZE / 2));
  return ground;
};

const figure = (play: (skeleton: Skeleton) => void) =>
  square((middle) => {
    const templet = new Templet();
    // Registered before loading starts, so the completion cannot slip by. Until it comes, the
    // square stays empty.
    templet.once('complete', null, () => {
      // The skeleton's origin lands at 80 + 60 = 140, 20 pixels above the lower edge.
      const skeleton = middle.addChild(templet.buildArmature()).pos(0, 60);
      play(skeleton);
    });
    templet.loadAni('art/res/spine/battle/archer.sk');
  });

/** The drawings of a timeline file in turn. */
const timeline = (file: string) =>
  square((middle) => {
    const animation = new Animation();
    let frame = 0;
    // The counter only grows and the remainder wraps it: with three frames it picks 0, 1, 2, 0.
    // Being kept outside the timer, it carries on from the same frame after a pause.
    const showNext = () => (middle.graphics = animation.frames[frame++ % animation.count]);
    const run = () => {
      // Loading and display can come in either order, and both call `run`. The first call finds
      // one condition unmet and does nothing; the second starts the loop. The count check also
      // keeps `showNext` from dividing by zero.
      if (middle.isOnStage && animation.count > 0) timer.loop(animation.interval, middle, showNext);
    };
    middle.on('display', null, run);
    middle.on('undisplay', null, () => timer.clearAll(middle));
    animation.load(`art/res/kovaFx/${file}.ani`, Handler.create(null, run), `art/res/kovaFx/${file}.json`);
  });

function ball(middle: Sprite): Sprite {
  // Starts off centre on purpose: `moving` negates x, and from 0 it would go nowhere.
  const made = middle.addChild(new Sprite()).pos(-50, 0);
  made.graphics.drawCircle(0, 0, 12, '#ffd35c');
  return made;
}

const moving = (ease: EaseFunction) =>
  square((middle) => {
    const target = ball(middle);
    // Reads x at the start of each trip, so -50 leads to 50 and 50 back to -50. Each trip waits
    // 300 ms, lasts 1200 ms and then calls `move` again.
    const move = () => Tween.to(target, { x: -target.x }, 1200, ease, Handler.create(null, move), 300);
    middle.on('display', null, move);
    // Clearing the tween also ends the repetition, because the next trip is started by the
    // completion of the current one.
    middle.on('undisplay', null, () => Tween.clearAll(target));
  });

const action = (label: string, act: () => void) =>
  changed(node('Button', { label, skin: 'comm/btn_1.png', stateNum: 2, labelSize: 20 }), (button) =>
    button.on('click', null, act),
  );

/**
 * `play` takes a number as position and a string as name, so `play(3, …)` and `play('3', …)` need
 * not mean the same animation.
 */
export const players: Groups = {
  Animations: {
    'skeleton, again and again': figure((skeleton) => skeleton.play(0, true)),
    'twice as fast': figure((skeleton) => {
      skeleton.setRate(2);
      skeleton.play(1, true);
    }),
    'once, then still': figure((skeleton) => skeleton.play('3', false)),
    'mirrored, on hold': figure((skeleton) => {
      skeleton.scaleX = -1;
      skeleton.play(0, true);
      // Comes after `play`, which would set the skeleton going again.
      skeleton.paused();
    }),
    'one frame of it': figure((skeleton) => {
      skeleton.play(3, true);
      // The frame index refers to the animation chosen by `play`, so it is set afterwards.
      skeleton.index = 8;
    }),
    timeline: timeline('starburst'),
    'another timeline': timeline('soulburst'),
  },
  Tweens: {
    'even speed': moving(Ease.linearNone),
    sine: moving(Ease.sineInOut),
    cubic: moving(Ease.cubicOut),
    back: moving(Ease.backOut),
    elastic: moving(Ease.elasticOut),
    bounce: moving(Ease.bounceOut),
    'one after another': square((middle) => {
      const target = ball(middle);
      target.pos(-50, -50);
      // Four sides of 400 ms each, 1.6 seconds a round. The last step ends on the starting corner,
      // so playing again shows no jump.
      const round = new TweenSequence();
      for (const [x, y] of [
        [50, -50],
        [50, 50],
        [-50, 50],
        [-50, -50],
      ]) {
        round.to(target, { x, y }, 400, Ease.sineInOut);
      }
      round.on('complete', null, () => round.play());
      middle.on('display', null, () => round.play());
      middle.on('undisplay', null, () => Tween.clearAll(target));
    }),
  },
  'Sound and figures': {
    sound: action('声音', () => SoundManager.playSound('art/res/sound/coin.mp3')),
    music: action('音乐', () => SoundManager.playMusic('img/main_forest.mp3')),
    'music off': action('停止', () => SoundManager.stopMusic()),
    'frame rate, draws, nodes': action('显示', () => StatusDisplay.show(8, 900)),
    'hidden again': action('隐藏', () => StatusDisplay.hide()),
  },
};
