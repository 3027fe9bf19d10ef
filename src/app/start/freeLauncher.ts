import { Loader, loader, Texture } from 'engine';
import { LangControl } from '../LangControl';

const souls = [1, 2, 3, 4, 5];
/** Atlases, and what the intro used: not all of it counts as whole pictures. */
const files = [
  'img/_notice.json',
  'img/createRoleNew.json',
  ...souls.flatMap((id) => [`img/role_${id}.sk`, `img/role_${id}.png`]),
  'img/tai3.png',
  ...souls.map((id) => `img/settingDezarIcon${id}.png`),
  ...souls.map((id) => `img/dezarBg${id}.jpg`),
];

/** Frees the pictures that only the launcher shows. */
export function freeLauncherFiles() {
  for (const url of Object.keys(Loader.loadedMap)) {
    const resource = Loader.loadedMap[url];
    if (!url.startsWith('img/') || !(resource instanceof Texture) || !resource.isWhole) continue;
    free(url);
    console.log(`回收了:${url}`);
  }
  for (const file of files) free(LangControl.getImgPath(file));
}

function free(url: string) {
  loader.clearRes(url);
  loader.cancelLoadByUrl(url);
}
