import { type Button, Handler, loader } from 'engine';

/** The skin that a button gets when its picture arrives. */
const awaitedSkins = new WeakMap<Button, string>();

/** Gives a button its skin once the picture is there; the latest call counts. */
export function setButtonSkin2(button: Button, skin: string | null) {
  if (!skin) {
    awaitedSkins.delete(button);
    button.skin = skin;
    return;
  }
  if (awaitedSkins.get(button) === skin) return;
  awaitedSkins.delete(button);
  // A panel that loads the atlas sets its skins itself.
  if (loader.uiLoadingAtlas[`res/${skin.split('/')[0]}.json`]) return;
  if (loader.getRes(skin)) showSkin(button, skin);
  else {
    awaitedSkins.set(button, skin);
    loader.load(skin, Handler.create(null, skinLoaded, [button, skin]), null, 'image');
  }
}

function skinLoaded(button: Button, skin: string) {
  if (awaitedSkins.get(button) !== skin) return;
  awaitedSkins.delete(button);
  if (!button.destroyed) showSkin(button, skin);
}

/** Clearing it first has the button draw the same skin again. */
function showSkin(button: Button, skin: string) {
  button.skin = '';
  button.skin = skin;
}
