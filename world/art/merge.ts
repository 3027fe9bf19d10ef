/*
 * Joins the pictures of several sources into one table per kind. A single Claims sees the paths of
 * every kind, so icons, files and effects are checked against each other, and clashes are raised
 * together after the last source.
 */
import { Claims } from '../Claims';
import type { Pictures } from './declare';
import { type Catalogue, icon } from './kit/catalogue';

export type AllPictures = Required<Omit<Pictures, 'icons'>>;

const ICON_SIZE = 80;

/** Joins sources, which are named by their files. A path that two of them draw is refused. */
export function mergePictures(sources: Iterable<[file: string, Pictures]>): AllPictures {
  const all: AllPictures = { files: {}, atlases: {}, effects: {}, timelines: {}, figures: {}, bitmapFonts: {} };
  const claims = new Claims();
  for (const [file, source] of sources) {
    const add = <T>(to: Record<string, T>, entries: Record<string, T> = {}, folder = '') => {
      for (const [name, entry] of Object.entries(entries))
        if (claims.claim(folder + name, file, entry)) to[name] = entry;
    };
    add(all.files, iconFiles(source.icons));
    add(all.files, source.files);
    add(all.effects, source.effects);
    add(all.timelines, source.timelines);
    add(all.figures, source.figures);
    add(all.bitmapFonts, source.bitmapFonts);
    for (const [path, entries] of Object.entries(source.atlases ?? {})) {
      // Several sources may add frames to the same atlas, so an existing table is kept.
      all.atlases[path] ??= {};
      // The claim carries the atlas path, but the frame is stored under its bare name.
      add(all.atlases[path], entries, `${path}/`);
    }
  }
  claims.refuseClashes();
  return all;
}

const iconFiles = (icons: Pictures['icons'] = {}): Catalogue =>
  Object.fromEntries(
    Object.entries(icons).map(([name, drawing]) => [
      `art/res/zk_icon/${name}`,
      [ICON_SIZE, ICON_SIZE, icon(drawing, 0.04)],
    ]),
  );
