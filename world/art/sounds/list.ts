import { sounds } from './effects';
import { encodeMp3 } from './mp3';
import { compose, tunes } from './music';

/** Where each sound lies. Those of the login pages are asked for under "img/". */
const loginSounds = ['fishing', 'shovel', 'UI15', 'rabbit', 'angel', 'creat_cv', 'creatball'];

export const soundPaths: Record<string, string> = Object.fromEntries([
  ...Object.keys(tunes).map((name) => [name, `img/${name}`]),
  ...Object.keys(sounds).map((name) => [name, loginSounds.includes(name) ? `img/${name}` : `art/res/sound/${name}`]),
]);

export const buildSound = (name: string): Uint8Array =>
  encodeMp3(
    (tunes[name] ? compose(tunes[name]) : sounds[name]()).level(tunes[name] ? 0.7 : 0.85),
    tunes[name] ? 64 : 96,
  );
