/*
 * Shows a level as a row of number, word and dot, with the title's picture below it or by itself.
 * The setters first decide through `$showTitle` which parts are visible, and `updateChildPos` then
 * places the visible ones. Pictures load later than they are asked for, so the layout runs again
 * whenever one arrives.
 */
import { ImgNumber } from 'com/f1/ui/ImgNumber';
import { MiracleManualControl } from 'com/game/miracleManual/control/MiracleManualControl';
import { UserObj } from 'com/game/model/UserObj';
import { LangType } from 'com/lan/LangType';
import { ClassUtils, Image, View } from 'engine';

const HEIGHT = 26;
const DIGITS = { font: 'skins/level_num', gap: -3, width: 18, height: 22 };
const CHINESE = 1;
/** Place of the title: under the level, or alone. */
const TITLE_Y = { underLevel: 25, alone: 1 };

/** The player's level, and the title of his rebirth stage. */
export class PlayerLvItem extends View {
  /**
   * `declare` creates no field at run time, so no initializer can reset these after
   * `createChildren` has filled them.
   */
  declare private ui_job: Image;
  declare private ui_dian: Image;
  declare private ui_ji: Image;
  declare private ui_lv: ImgNumber;

  protected override createChildren() {
    this.height = HEIGHT;
    this.ui_lv = new ImgNumber();
    this.ui_lv.y = 2;
    this.ui_ji = new Image('skins/ch_level.png');
    this.ui_dian = new Image('skins/dot.png');
    this.ui_dian.y = 10;
    this.ui_job = new Image();
    this.ui_job.name = 'ui_job';
    // Chinese has the word behind the number.
    const level = LangType.checkShowType(CHINESE) ? [this.ui_lv, this.ui_ji] : [this.ui_ji, this.ui_lv];
    // The order of adding is the order in the row, since `updateChildPos` walks the children from
    // left to right.
    for (const part of [...level, this.ui_dian, this.ui_job]) this.addChild(part);
    // The width of a picture may change once it has loaded, which moves whatever stands after it.
    for (const picture of [this.ui_ji, this.ui_dian, this.ui_job]) picture.on('loaded', this, this.updateChildPos);
  }

  /** Title 0 is none. */
  setLv(level: number, title: number) {
    this.ui_lv.setNumber(level, DIGITS.font, DIGITS.gap, false, '', false, DIGITS.width, DIGITS.height);
    this.$showTitle(title, true);
    // Has to follow `$showTitle`, because hidden parts take no room in the row.
    this.updateChildPos();
  }
  /** The player's own. */
  updateLv() {
    const stage = MiracleManualControl.ins.curConvertCareerResource;
    // Moves the stage up by one, so that 0 stays free for no title: stage 0 shows title 1.
    this.setLv(UserObj.ins.playerInfo.level, stage ? stage.id + 1 : 0);
  }
  /** Only the title. */
  setTitle(title: number) {
    this.$showTitle(title, false);
  }

  /** The level in a row, with the title under its middle. */
  updateChildPos() {
    // With a number 36 wide, a word of 20 and a dot of 8, the parts stand at 0, 36 and 56 and the
    // width is 64. A title 40 wide then goes to (64 - 40) / 2 = 12. A title alone has an empty
    // row, so it is centred on 0.
    let x = 0;
    for (const part of this._children as (Image | ImgNumber)[]) {
      if (part === this.ui_job || !part.visible) continue;
      part.x = x;
      x += part.width;
    }
    this.ui_job.x = (x - this.ui_job.width) / 2;
    this.width = x;
  }

  private $showTitle(title: number, hasLevel: boolean) {
    for (const part of [this.ui_lv, this.ui_ji]) part.visible = hasLevel;
    this.ui_dian.visible = hasLevel && title > 0;
    this.ui_job.visible = title > 0;
    this.ui_job.y = hasLevel ? TITLE_Y.underLevel : TITLE_Y.alone;
    // Without a title the old picture stays set but hidden, and no file is asked for.
    if (title > 0) this.ui_job.skin = `art/res/title/title_${title}.png`;
  }
}

ClassUtils.register('com.game.player.view.PlayerLvItem', PlayerLvItem);
