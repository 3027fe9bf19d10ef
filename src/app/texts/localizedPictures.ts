/**
 * Builds a lookup from picture path to true; a path without an entry counts as having no copy per
 * language. `numbered` writes out a run with both ends included: "dezarBg" from 2 to 5 gives
 * `img/dezarBg2.jpg` to `img/dezarBg5.jpg`, so the first background is left out.
 */
const numbered = (name: string, from: number, to: number, extension: string) =>
  Array.from({ length: to - from + 1 }, (_, i) => `img/${name}${from + i}.${extension}`);

/** Launcher pictures, atlases and effects that have a copy for each overseas language. */
// biome-ignore format: a table
export const localizedPictures: Record<string, true> = Object.fromEntries(
  [
    ...['_notice', 'createRole', 'createRole2', 'createRoleNew', 'xtmhl'].map((name) => `img/${name}.json`),
    ...['btn_gamecircle', 'btn_notice', 'btn_service', 'btn_wechat'].map((name) => `img/${name}.png`),
    'img/denglu_img_logo.png', 'img/imgLogo.png', 'img/bg.jpg',
    'img/setting_skins_iconn_2.png', 'img/setting_skins_iconn_5.png',
    ...numbered('settingDezarName', 1, 5, 'png'),
    ...numbered('dezarAttr', 1, 5, 'png'),
    ...numbered('dezarBg', 2, 5, 'jpg'),
    ...numbered('zcomicview', 1, 10, 'png'),
    'createRoleNew/btn2.png',
    ...['setting_skins_iconn_1', 'setting_skins_iconn_3', 'setting_skins_iconn_4', 'skins_comp_btn_2'].map(
      (name) => `zk_login/${name}.png`,
    ),
  ].map((path) => [path, true]),
);
