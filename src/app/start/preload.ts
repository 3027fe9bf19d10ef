import { Browser, Handler, loader } from 'engine';
import { LangControl } from '../LangControl';

/** What the choice of a martial soul shows first. */
export const introFiles = ['img/createRoleNew.json', 'img/dezarBg3.jpg', 'img/role_3.sk', 'img/role_3.png'];

/** Loads pictures, atlases and skeletons ahead of other files; each begins when the one before has come or failed. */
export function loadInTurn(files: readonly string[], done: () => void = () => {}) {
  const [file, ...rest] = files;
  if (!file) return done();
  const next = Handler.create(null, () => loadInTurn(rest, done));
  loader.load(LangControl.getImgPath(file), next, null, file.endsWith('.json') ? 'atlas' : undefined, 0);
}

/** The game's typefaces, which it will find loaded. Apps and mini-game hosts bring theirs. */
export function loadFonts() {
  if (Browser.native || Browser.antiMiniGame) return;
  const fonts = ['img/FZZhunYuan-M02S.ttf', 'img/FZCuYuan-M03S.ttf'].map(LangControl.getImgPath);
  loader.load(fonts, null, null, 'ttf', 4);
}
