import { App } from 'app';
import { PlayerControl } from 'com/game/player/control/PlayerControl';
import { type Handler, Loader, type LoadItem, loader, single } from 'engine';

/** The kind of martial soul whose icon the first screens show. */
const shownSoul = 3;

/** Loads what the game needs before it is entered. */
export class PreloadControl {
  /** Atlases that stay for good; panels do not count them. */
  static readonly s_preloadEnterAltas = ['res/skins.json'];

  static get ins() {
    return single(PreloadControl);
  }

  /** `hasLoadEnterRes` tells afterwards whether it went well. */
  preloadEnter(done: Handler) {
    App.send('10037');
    const atlases = PreloadControl.s_preloadEnterAltas;
    loader.load(
      atlases.map((url) => ({ url, type: 'atlas' })),
      done,
    );
    if (App.isNewUser) loader.load(firstPictures());
    console.log(`[MSG]开始预加载资源：${atlases}`);
  }

  hasLoadEnterRes(): boolean {
    const [first] = PreloadControl.s_preloadEnterAltas;
    return !first || Boolean(Loader.getRes(first));
  }
}

/** What a new player sees first. */
function firstPictures(): LoadItem[] {
  const role = 'art/res/spine/mainRole/mainRole_1_01';
  return [
    { url: 'res/unpack/main_bg_1_3.jpg', type: 'image' },
    { url: PlayerControl.ins.getDezarIcon(shownSoul), type: 'image' },
    { url: `${role}.sk`, type: 'arraybuffer' },
    { url: `${role}.png`, type: 'image' },
  ];
}
