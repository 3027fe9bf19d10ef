/*
 * Draws each ride as a slime, once as a head icon and twice as an animation of six frames, where
 * standing and walking differ only in pace.
 */
import { icon, pictures } from '../../art/declare';
import type { Effect } from '../../art/effects/frames';
import { still } from '../../art/figures/still';
import { slime } from '../../art/figures/things';
import { green, red } from '../../art/kit/palette';
import { group } from '../../art/kit/svg';
import { rides } from './content';

/**
 * Matched to the rides by place, so a ride added to the content needs a beast at the same place
 * here.
 */
const beasts = [slime(green, 'leaf'), slime(red, 'horn')];
/**
 * The icon leaves out the moment and gets the first one, while the animations pass their own.
 */
const drawn = (place: number, moment = 0) => still(beasts[place], beasts[place].motions[0], moment);
const bobbing = (place: number, pace: number): Effect => ({
  frames: 6,
  pace,
  size: [200, 260],
  draw: (t) => drawn(place, t),
});

export default pictures({
  files: Object.fromEntries(
    rides.map(({ art }, place) => [
      `art/res/head/${art}_2`,
      [70, 70, icon(() => group({ x: 50, y: 92, scale: 0.8 }, drawn(place)))],
    ]),
  ),
  // Pose 0 stands, pose 3 walks.
  effects: Object.fromEntries(
    rides.flatMap(({ art }, place) => [
      [`art/res/frameAnime/horse/${art}/0`, bobbing(place, 160)],
      [`art/res/frameAnime/horse/${art}/3`, bobbing(place, 60)],
    ]),
  ),
});
