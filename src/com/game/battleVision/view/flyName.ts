import type { BATTLEFLYNUMBERRESOURCE } from 'ResourceSystem/csv';
import { CCTween1 } from 'app';
import { Handler, Image, loader, type Sprite, type Texture } from 'engine';

const BUFF_NAME = 1;
const FIRST_PRIORITY = 0;

export function namePictureOf({ type, imgName }: BATTLEFLYNUMBERRESOURCE): string {
  return `art/res/battleFlyNumber/${type === BUFF_NAME ? 'buffTypeName' : 'skillName'}/${imgName}.png`;
}

/** Lets a picture rise from a point and fade. The layer is asked for when the picture is there: it may be gone by then. */
export function flyName(url: string, x: number, y: number, findLayer: () => Sprite | null | undefined) {
  const show = (picture?: Texture) => {
    const layer = picture && findLayer();
    if (!layer) return;
    const image = layer.addChild(new Image(url));
    image.setSize(picture.width, picture.height).pos(x, y);
    image.anchorX = 0.5;
    image.anchorY = 1;
    image.alpha = 0;
    CCTween1.get(image)
      .to({ y: y - 7, alpha: 1, duration: 150 })
      .to({ y: y - 10, duration: 550 })
      .to({ y: y - 13, alpha: 0, duration: 250 })
      .call(() => image.destroy());
  };
  loader.load(url, Handler.create(null, show), null, 'image', FIRST_PRIORITY);
}
