/*
 * Requests the files of the ready screen and the pictures of the fish, all at one priority. Only
 * the fish pictures are remembered, so that one call can release them together.
 */
import { UIClearManager } from 'com/f1/ui/UIClearManager';
import { loader } from 'engine';

const URGENT = 0;
const READY_FILES = [
  ['res/unpack/_fishingReadyBg2.jpg', 'image'],
  ['res/unpack/_fishingReadyBg1.jpg', 'image'],
  ['art/res/spine/fishing/fishnpc.png', 'image'],
  ['res/_fishing.json', 'atlas'],
  ['art/res/spine/fishing/fishnpc.sk', 'arraybuffer'],
];

/** Loads a round's pictures ahead, and frees those of the fish together. */
export class FishingMapRes {
  private readonly pictures = new Set<string>();

  loadReady() {
    for (const [url, type] of READY_FILES) loader.load(url, null, null, type, URGENT);
  }

  loadFish(url: string) {
    if (this.pictures.has(url)) return;
    // Noted before the load is requested, so a second fish with this picture asks for nothing
    // more.
    this.pictures.add(url);
    loader.load(url, null, null, 'image', URGENT);
    UIClearManager.ins.useImg(url, this);
  }
  clearFish() {
    for (const url of this.pictures) {
      loader.clearRes(url, true);
      UIClearManager.ins.unuseImg(url, this);
    }
    this.pictures.clear();
  }
}
