import { Zk_TopMenuBubbleViewUI } from 'com/ui/mainMenus';
import { ClassUtils } from 'engine';

const MARGIN = 16;

/** The words beside a button of the top row. */
export class TopMenuBubbleView extends Zk_TopMenuBubbleViewUI {
  setData(text: string) {
    this.txt.text = text;
    this.bg.width = this.txt.width + MARGIN;
  }
}

ClassUtils.register('com.game.mainview.topbtn.TopMenuBubbleView', TopMenuBubbleView);
