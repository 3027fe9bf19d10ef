import { ChatUtil } from 'com/game/chat/model/ChatUtil';
import { Handler, Pool, type Rectangle, type Sprite, single, Tween } from 'engine';
import { DanMuItem } from './item/DanMuItem';

const POOL = 'com.game.danmu.item.DanMuItem';
export const EVERY_CHANNEL = -1;

/** Bullet comments: texts that fly across an area. */
export class DanMuControl {
  static get ins() {
    return single(DanMuControl);
  }

  readonly playingList: DanMuItem[] = [];
  /** Lines of the chat fly only while this is set, and only those of that channel. */
  isOpen = false;
  checkPlayChannel = EVERY_CHANNEL;

  admits(channel: number): boolean {
    return this.isOpen && (this.checkPlayChannel === EVERY_CHANNEL || this.checkPlayChannel === channel);
  }

  play(
    markup: string,
    parent: Sprite | null,
    area: Rectangle,
    y: number,
    seconds = 5,
    isLeftward = true,
    faceId = 0,
    skin = '',
  ) {
    if (!parent) return;
    const item = Pool.getItemByClass(POOL, DanMuItem);
    item.setContent(ChatUtil.parse(markup), faceId, skin);
    const [left, right] = [area.x - item.width, area.x + area.width];
    item.pos(isLeftward ? right : left, y);
    this.playingList.push(parent.addChild(item));
    Tween.to(
      item,
      { x: isLeftward ? left : right },
      seconds * 1000,
      null,
      Handler.create(this, this.onPlayEnd, [item]),
    );
  }

  onPlayEnd(item: DanMuItem) {
    Tween.clearAll(item);
    const place = this.playingList.indexOf(item);
    if (place >= 0) this.playingList.splice(place, 1);
    // It goes down with a parent that is destroyed.
    if (item.destroyed) return;
    item.clear();
    item.removeSelf();
    Pool.recover(POOL, item);
  }

  clearAll() {
    for (const item of [...this.playingList]) this.onPlayEnd(item);
  }
}
