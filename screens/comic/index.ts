/*
 * Builds the dialog that shows a feature's comic: its pictures as rows and one button that leads
 * into the feature. The function id given on opening selects the title, the pictures and the
 * screen to go to. The same id is handed to saveComic when the dialog closes.
 */
import type { COMICRESOURCE } from 'ResourceSystem/csv';
import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { ComicResourceCfgObj } from 'ResourceSystem/data/ComicResourceCfgObj';
import { LangControl } from 'app';
import { CommonControl } from 'com/game/common/control/CommonControl';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { Image } from 'engine';
import { dialog, drawn, type Screens, say } from '../kit';

const PAGE = { width: 474, height: 210 };

/** Tells the story of a feature once, and leads into it. */
const ComicMainPanel = dialog(({ close }, functionId: number) => {
  // An id without a button row gives an empty title and type 0, where destructuring undefined
  // would throw.
  const { name = '', type = 0 } = ButtonSortCfgObj.ins.getButtonById(functionId) ?? {};
  const goIn = () => {
    close();
    UIOperUtil.openUIByType(type, functionId);
  };
  return {
    title: name,
    rows: ComicResourceCfgObj.ins.getCfgsByFuncId(functionId).map(pageOf),
    buttons: [{ label: say('进去看看', 'Go in'), tap: goIn }],
    onClose: () => CommonControl.ins.saveComic(functionId),
  };
});

function pageOf({ resPath }: COMICRESOURCE) {
  return drawn(Image, PAGE.height, (page) => Object.assign(page, PAGE, { skin: LangControl.getImgPath(resPath) }));
}

export default { 'sub.comic.view.ComicMainPanel': ComicMainPanel } satisfies Screens;
