import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { Params } from 'app';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { NoticeModel } from 'com/game/notice/model/NoticeModel';
import { SystemNoticeItem } from 'com/game/notice/view/item/SystemNoticeItem';
import { Handler, Image, Rectangle, Sprite, single, Tween } from 'engine';

const TOP = 55;
const barLook = { skin: 'skins/comp_noticebg.png', sizeGrid: '7,0,12,0', width: 476, height: 40 };
/** Where the text shows, in the coordinates of its container, and where that lies on the bar. */
const opening = { x: 60, width: 436, left: 20 };
const TEXT_Y = 9;
/** Value for the speed in percent; at 100 a pixel takes 50 ms. */
const SPEED = 10912;
const PIXEL_TIME = 50;

/** The marquee at the top: each text scrolls through once. */
export class SystemNoticeShowControl {
  static get ins() {
    return single(SystemNoticeShowControl);
  }

  private readonly bar = Object.assign(new Image(), barLook);
  private readonly container = new Sprite();
  private readonly item = new SystemNoticeItem();
  private isRunning = false;

  constructor() {
    const { bar, container, item } = this;
    container.name = 'SystemNoticeLayer';
    container.scrollRect = new Rectangle(opening.x, 0, opening.width, barLook.height);
    container.addChild(item);
    for (const part of [bar, container]) part.mouseEnabled = false;
  }

  /** A marquee that runs finds its next text by itself. */
  handleAdd() {
    if (this.isRunning) return;
    this.isRunning = true;
    for (const part of [this.bar, this.container]) {
      part.y = TOP + Params.LiuHai_ADD_HEIGHT;
      LayerManager.ins.noticeLayer.addChild(part);
    }
    this.playNext();
  }

  private playNext() {
    const { item, container } = this;
    const notice = NoticeModel.ins.systemNotices.popShift();
    if (!notice) {
      this.stop();
      return;
    }
    item.setText(notice.label);
    this.bar.x = (FrameworkGlobal.viewWidth - barLook.width) / 2;
    container.x = this.bar.x + opening.left;
    item.pos(barLook.width, TEXT_Y);
    const percent = ConfigCfgObj.ins.getContenIntById(SPEED);
    const time = (item.width * PIXEL_TIME) / ((percent > 0 ? percent : 100) / 100);
    Tween.to(item, { x: -item.width }, time, null, Handler.create(this, this.playNext), 0, true);
  }

  private stop() {
    this.isRunning = false;
    this.item.rest();
    this.bar.removeSelf();
    this.container.removeSelf();
  }
}
