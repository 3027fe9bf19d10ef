/*
 * Compares, in a browser, the pixels of pictures with words along three ways of loading: alone,
 * alone with the atlas following, and from the atlas. One function does this in the page for all
 * atlases and returns the drawings as text, which the test then compares for each edition,
 * together with the address the picture came from.
 */
import type * as Engine from 'engine';
import { expect, it } from 'vitest';
import { spokenAtlases } from 'world/art/englishCopies';
import { fileName } from 'world/art/kit/catalogue';
import { visit } from './visit';

declare const engine: typeof Engine;

/** Each atlas with its pictures that have words. */
const atlases = spokenAtlases.map(({ path, spoken }): [string, string[]] => [
  `${path}.json`,
  Object.keys(spoken).map((name) => `${path.replace('res/', '')}/${fileName(name)}`),
]);

it.concurrent.each([
  ['Morvik', false],
  ['global', true],
  // Borrows the English pictures.
  ['lorathai', true],
])('the edition %s shows the same words whether a picture or its atlas is asked for first', (edition, isEnglish) =>
  visit({ edition }, async ({ client }) => {
    const pictures = await client.page.evaluate(look, atlases);
    // Guards the two filters below, which would also pass on an empty list.
    expect(pictures.length).toBeGreaterThan(50);
    expect(pictures.filter(({ alone, later, inAtlas }) => alone !== inAtlas || later !== inAtlas)).toEqual([]);
    expect(pictures.filter(({ address }) => address.includes('/en/') !== isEnglish)).toEqual([]);
  }),
);

/** Runs in the page: how each picture looks when it is loaded alone, when its atlas comes later, and from the atlas. */
async function look(all: typeof atlases) {
  const { Handler, Loader, loader } = engine;
  const load = (url: string, type: string) =>
    new Promise((done) => loader.load(url, Handler.create(null, done), null, type));
  // Without this the loader could serve the next step from what it already holds. The atlas has to
  // be asked for its pictures before its own entry is deleted.
  const forget = (atlas: string, names: string[]) => {
    for (const url of [atlas, ...names, ...(Loader.getAtlas(atlas) ?? [])]) delete Loader.loadedMap[url];
    delete Loader.atlasMap[atlas];
  };
  const draw = (name: string) => {
    const { bitmap, x, y, width, height }: Engine.Texture = Loader.getRes(name);
    const canvas = Object.assign(document.createElement('canvas'), { width, height });
    // Cuts the picture's area out of its bitmap and draws it at the origin, so its position within
    // an atlas makes no difference to the result.
    canvas.getContext('2d')?.drawImage(bitmap?.source as HTMLImageElement, x, y, width, height, 0, 0, width, height);
    return canvas.toDataURL();
  };
  const found = [];
  for (const [atlas, names] of all) {
    forget(atlas, names);
    await Promise.all(names.map((name) => load(name, 'image')));
    // Drawn before the atlas is loaded, because that may replace the textures under the same
    // names.
    const alone = names.map((name) => ({ name, address: Loader.getRes(name).bitmap.url as string, alone: draw(name) }));
    await load(atlas, 'atlas');
    // Nothing is forgotten before this step: it shows what the names stand for once the atlas has
    // joined the single pictures.
    const later = names.map(draw);
    forget(atlas, names);
    await load(atlas, 'atlas');
    // The lists run in the order of the names, so the same index means the same picture.
    found.push(...alone.map((picture, i) => ({ ...picture, later: later[i], inAtlas: draw(picture.name) })));
  }
  return found;
}
