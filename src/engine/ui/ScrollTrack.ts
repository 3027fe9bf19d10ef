import { Box } from './Box';
import { Image } from './Image';
import { Slider } from './Slider';
import { loadedSkin } from './skins';

/** Small enough to show that there is much more, large enough for a finger. */
const MIN_THUMB = 24;

/** The visible part of a scroll bar: a slider between two arrows. Arrows without a picture are left out. */
export class ScrollTrack extends Box {
  declare slider: Slider;
  /** Arrow towards the start. */
  declare back: Image;
  /** Arrow towards the end. */
  declare forth: Image;

  protected override createChildren() {
    this.slider = this.addChild(new Slider());
    this.back = this.addChild(new Image());
    this.forth = this.addChild(new Image());
    this.slider.showLabel = false;
    this.slider.step = 0;
  }

  set skin(skin: string) {
    this.slider.skin = skin;
    showIfLoaded(this.back, skin.replace('.png', '$up.png'));
    showIfLoaded(this.forth, skin.replace('.png', '$down.png'));
  }

  /** Fills a length, with a thumb for the visible share. */
  arrange(isVertical: boolean, length: number, share: number) {
    const { slider, back, forth } = this;
    const side = isVertical ? 'height' : 'width';
    const place = isVertical ? 'y' : 'x';
    const room = Math.max(0, length - back[side] - forth[side]);
    slider.isVertical = isVertical;
    slider[side] = room;
    slider[place] = back[side];
    forth[place] = length - forth[side];
    slider.bar[side] = Math.min(room, Math.max(MIN_THUMB, room * share));
    slider.placeBar();
  }
}

function showIfLoaded(image: Image, skin: string) {
  image.skin = loadedSkin(skin) ? skin : '';
}
