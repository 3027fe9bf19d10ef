import { Ease, Image, single, Tween, timer } from 'engine';
import { LangControl } from './LangControl';
import { ComicViewUI, pageWidth } from './layouts/ComicViewUI';

/** One picture of the comic: from where to where it slides. */
interface ComicPage {
  id: number;
  startX: number;
  startY: number;
  endX: number;
  endY: number;
  url: string;
  /** Milliseconds until the next page starts. */
  nexT?: number;
  /** Milliseconds that the slide takes. */
  tweenT?: number;
}

const NEXT_MS = 1000;
const SLIDE_MS = 800;
/** With this page the second sheet begins, on an empty ground. */
const SECOND_SHEET = 6;

const fromLeft = (endX: number, y: number, nexT?: number) => ({ startX: -pageWidth, endX, y, nexT });
const fromRight = (endX: number, y: number, nexT?: number) => ({ startX: pageWidth, endX, y, nexT });
// biome-ignore format: a table
const slides = [
  fromLeft(0, 0), fromLeft(0, 242), fromRight(233, 242), fromLeft(0, 483), fromRight(0, 752, 2000),
  fromLeft(0, 0), fromRight(341, 0), fromLeft(0, 217), fromRight(0, 458), fromLeft(0, 702, 2500),
];

/** The comic that opens the intro. It runs by itself and then closes. */
export class ComicView extends ComicViewUI {
  static ins(): ComicView {
    return single(ComicView);
  }

  /** Runs when the comic has closed. */
  declare completeFun: (() => void) | null;
  declare comicObj: ComicPage[];
  /** The pages on show, by id. */
  declare imgs: Map<number, Image>;
  declare private index: number;

  protected override $initFields() {
    super.$initFields();
    this.completeFun = null;
    this.comicObj = [];
    this.imgs = new Map();
    this.index = 0;
  }

  protected override needAutoResize(): boolean {
    return true;
  }

  protected override onOpen() {
    this.comicObj = slides.map(({ y, ...slide }, i) => {
      const url = LangControl.getImgPath(`img/zcomicview${i + 1}.png`);
      return { ...slide, id: i + 1, startY: y, endY: y, url };
    });
    this.startComic();
  }

  protected override onClose() {
    timer.clear(this, this.nextComic);
    this.clearEff();
    this.completeFun?.();
  }

  startComic() {
    this.showMove(0);
  }

  nextComic() {
    this.showMove(this.index + 1);
  }

  /** Lets a page slide in; after the last one the comic closes. */
  showMove(index: number) {
    this.index = index;
    const page = this.comicObj[index];
    if (!page) return this.close();
    if (page.id === SECOND_SHEET) this.clearEff();
    const picture = this.imgs.get(page.id) ?? new Image();
    this.imgs.set(page.id, picture);
    picture.pos(page.startX, page.startY);
    picture.skin = page.url;
    this.effBox.addChild(picture);
    Tween.to(picture, { x: page.endX, y: page.endY }, page.tweenT ?? SLIDE_MS, Ease.linearNone);
    timer.once(page.nexT ?? NEXT_MS, this, this.nextComic);
  }

  clearEff() {
    for (const picture of this.imgs.values()) {
      Tween.clearAll(picture);
      picture.destroy();
    }
    this.imgs.clear();
  }
}
