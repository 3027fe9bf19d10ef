import { DisguiseControl } from 'com/game/disguise/DisguiseControl';
import { ZkUtil } from 'com/utils/ZkUtil';
import { Box, Image } from 'engine';

const PICTURE_Y = -170;
const EFFECT_Y = -190;

/** The title that the character wears above its head: a picture, or an animation where there is none. */
export class RoleTitle {
  readonly picture = new Image();
  readonly effect = new Box();

  constructor(place: Box) {
    this.picture.anchorX = 0.5;
    this.picture.anchorY = 0.5;
    place.addChild(this.picture).y = PICTURE_Y;
    place.addChild(this.effect).y = EFFECT_Y;
  }

  /** Title 0 is none. */
  show(title: number, dezarId: number) {
    const { ins } = DisguiseControl;
    const picture = title ? ins.getTitleById(title, dezarId) : '';
    this.picture.skin = picture;
    ZkUtil.playSimpleVmc(this.effect, title && !picture ? ins.getEffById(title) : '', 0, 0, 1, true);
  }
}
