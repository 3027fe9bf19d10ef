/*
 * Turns the catalogue in `everything` into one flat list of products, each with its output paths,
 * a key and a `make` to call later. The SVG text is drawn while the list is built, because the key
 * is taken from it; rendering, packing and encoding wait inside `make`. The store hashes the key
 * and calls `make` only when it lacks a file for it. So whatever can alter the output must show in
 * the key, or an old file would be used again.
 */
import { ENGLISH_FILES } from '../../server/language';
import { buildEffect, drawEffect } from '../effects/frames';
import { buildTimeline, drawTimeline } from '../effects/timeline';
import { ENGLISH_FOLDER, spokenAtlases, spokenEffects, spokenFiles } from '../englishCopies';
import { everything } from '../everything';
import { buildFigure, drawFigure, writeMotions } from '../figures/rig';
import { type Catalogue, drawEntry, fileName } from '../kit/catalogue';
import { inLanguage, otherLanguages } from '../kit/language';
import { buildBitmapFont, drawLetters } from '../pictures/bitmapFonts';
import { localized, loginAtlases, loginPictures } from '../pictures/login';
import { soundPaths } from '../sounds/list';
import { encodePng, pack } from './pixels';
import { renderSvg } from './raster';
import type { Workers } from './workers';

/** Files that are made together. */
export interface Product {
  /**
   * Relative to the output folder and with extension. The store pairs these by index with what
   * `make` returns, so both must keep the same order and length.
   */
  paths: string[];
  /** Changes whenever the content would: the drawings, and the names that stand in the files. */
  key: string;
  make: () => Promise<(Uint8Array | string)[]>;
  /** Made by other processes, so it need not wait its turn here. */
  elsewhere?: boolean;
}

const { files, atlases, effects, timelines, figures, bitmapFonts } = everything;
/**
 * The part after the last slash: "img/xtmhl" gives "xtmhl". A path without a slash comes back
 * whole, as -1 + 1 is 0.
 */
const last = (path: string) => path.slice(path.lastIndexOf('/') + 1);

/**
 * The path is not in the key, so equal drawings under different paths share one stored file.
 */
function pictureFile(path: string, svg: string): Product {
  return { paths: [path], key: svg, make: async () => [await encodePng(await renderSvg(svg))] };
}

/** One atlas: the description and its picture. */
function atlasFile(path: string, folder: string, pictures: Catalogue): Product {
  // Drawn here and not in `make`, which runs after the `inLanguage` callback around this call has
  // returned.
  const drawings = Object.entries(pictures).map(([name, entry]) => ({
    name: fileName(name),
    svg: drawEntry(entry),
  }));
  // The path belongs in the key because the description names its image after it.
  return {
    paths: [`${path}.json`, `${path}.png`],
    key: [path, ...drawings.map(({ name, svg }) => name + svg)].join(),
    make: async () => {
      const images = await Promise.all(drawings.map(async ({ name, svg }) => ({ ...(await renderSvg(svg)), name })));
      const { pages, placed } = pack(images);
      // The description has room for one image name only, so a second page could not be referred
      // to.
      if (pages.length > 1) throw new Error(`${path} needs ${pages.length} pages: move large pictures out of it`);
      // Pictures are packed untrimmed, hence the zero offset and a source size equal to the frame.
      const frames = placed.map(({ item: { name, width: w, height: h }, x, y }) => [
        name,
        { frame: { x, y, w, h, idx: 0 }, spriteSourceSize: { x: 0, y: 0 }, sourceSize: { w, h } },
      ]);
      // For "res/_arena" with folder "_arena" this gives the image "_arena.png" and the prefix
      // "_arena/".
      const meta = { image: `${last(path)}.png`, prefix: `${folder}/` };
      return [JSON.stringify({ frames: Object.fromEntries(frames), meta }), await encodePng(pages[0])];
    },
  };
}

/**
 * Folder and name are simply joined, so a folder must end in a slash; an empty one leaves the bare
 * name.
 */
const cataloguePictures = (folder: string, pictures: Catalogue) =>
  Object.entries(pictures).map(([name, entry]) => pictureFile(folder + fileName(name), drawEntry(entry)));

/** The pictures with words once more for every other language. */
const translatedPictures = () =>
  otherLanguages.flatMap((language) =>
    inLanguage(language, () => {
      // Only the first "img/" is replaced: "img/xtmhl" becomes this folder followed by "xtmhl".
      const folder = `img/hwResource/${language}/`;
      const moved = (path: string) => path.replace('img/', folder);
      return [
        ...localized.files.map((name) => pictureFile(moved(fileName(name)), drawEntry(loginPictures[name]))),
        ...localized.atlases.map((path) => atlasFile(moved(path), last(path), loginAtlases[path])),
        ...Object.entries(localized.frames).flatMap(([path, names]) =>
          names.map((name) =>
            pictureFile(`${folder}ArtFont/${last(path)}/${name}.png`, drawEntry(loginAtlases[path][name])),
          ),
        ),
        effectFile(moved('img/xtmhl'), 'img/xtmhl'),
      ];
    }),
  );

const englishCopies = () =>
  inLanguage('en', () => [
    ...cataloguePictures(ENGLISH_FOLDER, spokenFiles),
    ...spokenAtlases.flatMap(({ path, pictures, spoken }) => [
      atlasFile(ENGLISH_FOLDER + path, last(path), pictures),
      ...cataloguePictures(`${ENGLISH_FOLDER}${last(path)}/`, spoken),
    ]),
    ...spokenEffects.map((path) => effectFile(ENGLISH_FOLDER + path, path)),
    // The launcher asks for no other version of this one, yet shows its account form and its age mark everywhere.
    atlasFile(`${ENGLISH_FILES}img/zk_login`, 'zk_login', loginAtlases['img/zk_login']),
  ]);

/**
 * `source` is the name in `effects`; it differs from `path` when a copy goes to a language folder,
 * which has no entry there.
 */
function effectFile(path: string, source = path): Product {
  const effect = effects[source];
  const drawings = drawEffect(effect);
  // Pace and scale are written into the description, so they stand in the key beside the drawings.
  return {
    paths: [`${path}.json`, `${path}.png`],
    key: `${last(path)} ${effect.pace} ${effect.scale} ${drawings.join()}`,
    make: () => buildEffect(effect, drawings, last(path)),
  };
}

/** Everything but fonts. `sources` stands for the code that makes the sounds. */
export function products(workers: Workers, sources: string): Product[] {
  return [
    ...Object.entries(soundPaths).map(([name, path]) => ({
      paths: [`${path}.mp3`, `${path}.ogg`],
      key: `${name} ${sources}`,
      elsewhere: true,
      make: async () => {
        // One result fills both paths, so each sound is computed once.
        const sound = await workers.run({ sound: name });
        return [sound, sound];
      },
    })),
    ...Object.entries(figures).map(([path, figure]) => {
      // Bones, size and motions join the drawings in the key, since they can change while no
      // drawing does.
      const drawings = drawFigure(figure);
      return {
        paths: [`${path}.sk`, `${path}.png`],
        key: JSON.stringify([drawings, figure.bones, figure.size, writeMotions(figure)]),
        make: () => buildFigure(figure, drawings),
      };
    }),
    ...cataloguePictures('', files),
    ...Object.entries(atlases).flatMap(([path, pictures]) => [
      atlasFile(path, last(path), pictures),
      ...cataloguePictures(`${last(path)}/`, pictures),
    ]),
    ...Object.keys(effects).map((path) => effectFile(path)),
    ...Object.entries(timelines).map(([path, timeline]) => {
      const drawings = drawTimeline(timeline);
      // The name is in the key because `buildTimeline` receives it.
      return {
        paths: [`${path}.ani`, `${path}.json`, `${path}.png`],
        key: JSON.stringify([last(path), drawings, timeline]),
        make: () => buildTimeline(timeline, drawings, last(path)),
      };
    }),
    ...Object.entries(bitmapFonts).map(([path, font]) => {
      const drawings = drawLetters(font);
      return {
        paths: [`${path}.fnt`, `${path}.png`],
        key: JSON.stringify(drawings),
        make: () => buildBitmapFont(font, drawings),
      };
    }),
    ...translatedPictures(),
    ...englishCopies(),
  ];
}
