/*
 * Swaps picture paths for those of the first skin set whose gids contain the given id.
 * `initReplace` builds the map once and then drops `page.skins`; `replacedPath` looks paths up
 * without their version number and gives back unchanged what has no entry.
 */
import { Params } from '../Params';
import { page } from '../page';

/** Fills the map of replaced pictures from the skin set that holds the game id. */
export function initReplace(gidText: string) {
  const { skins } = page;
  if (Params.isReplace || !skins) return;
  const found = Object.entries(skins).find(([, { gids }]) => gids.some((gid) => String(gid) === gidText));
  if (found) {
    const [name, { pics }] = found;
    const folder = `skins/${name}/`;
    Params.isReplace = true;
    // With the folder `skins/x/`, the path `skins/x/img/a_1234567.png` is stored under
    // `img/a.png`.
    Params.replaceUrls = Object.fromEntries(pics.map((path) => [withoutVersion(path.replace(folder, '')), path]));
  }
  page.skins = null;
}

export function replacedPath(path: string): string {
  if (!path || !Params.isReplace || !Params.replaceUrls) return path;
  const key = (page.isHwWai === undefined ? '' : 'wai/') + withoutVersion(path);
  return Params.replaceUrls[key] ?? path;
}

/** "a_1234567.png" → "a.png" */
function withoutVersion(path: string): string {
  return path.replace(/_\d{6,}(?=\.(jpg|jpeg|png|json)$)/i, '');
}
