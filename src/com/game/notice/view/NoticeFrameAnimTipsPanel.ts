import { NoticeFrameAnimTipsPanelUI } from 'com/ui/NoticeFrameAnimTipsPanelUI';
import { ZkUtil } from 'com/utils/ZkUtil';
import { ClassUtils, Handler, loader, timer } from 'engine';

/** It closes by then, whatever becomes of its animation. */
const LONGEST_STAY = 10_000;

/** Plays one animation over the screen and closes. */
export class NoticeFrameAnimTipsPanel extends NoticeFrameAnimTipsPanelUI {
  declare private url: string;

  protected override $initFields() {
    super.$initFields();
    this.layerKind = 700;
    this.isNeedMask = false;
    // Others may open while it plays.
    this.isNoTop = true;
    this.url = '';
  }

  override onOpen() {
    const [url, x, y] = this.openParam;
    this.setUrl(url, x, y);
  }
  override onClose() {
    this.url = '';
    timer.clear(this, this.close);
    ZkUtil.playSimpleVmc(this.container, null);
  }

  setUrl(url: string, x = 0, y = 0) {
    ZkUtil.playSimpleVmc(this.container, null);
    this.url = url;
    timer.once(LONGEST_STAY, this, this.close);
    loader.load(url, Handler.create(this, this.play, [url, x, y]), null, 'atlas');
  }

  private play(url: string, x: number, y: number, file?: object) {
    if (url !== this.url) return;
    if (file) ZkUtil.playSimpleVmc(this.container, url, x, y, 1, false, Handler.create(this, this.close, []));
    else this.close();
  }
}

ClassUtils.register('com.game.notice.view.NoticeFrameAnimTipsPanel', NoticeFrameAnimTipsPanel);
