import { MainRoleControl } from 'com/game/mainTop/control/MainRoleControl';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { Handler, type Image, type List, timer, type UIComponent } from 'engine';

/** The player sees his own stretch first; the pictures of the others follow a moment later. */
const OTHERS_DELAY = 100;

/** The pictures behind the strip, one cell a stretch. They follow the camera. */
export class StretchPictures {
  private isOwnOnly = true;

  constructor(private readonly list: List) {
    const { dezarMapIdArr } = MainRoleControl.ins;
    list.isFraming = false;
    list.mouseEnabled = false;
    // As many columns as stretches: each cell keeps its picture.
    list.repeatX = dezarMapIdArr.length;
    list.scrollDir = 'horizontal';
    Object.assign(list.scrollBar!, { skin: '', elasticDistance: 0, elasticBackTime: 0, rollRatio: 1 });
    list.renderHandler = Handler.create(this, this.showPicture, null, false);
    list.array = [...dezarMapIdArr];
    timer.once(OTHERS_DELAY, this, this.showAll);
  }

  scrollTo(x: number) {
    this.stopScroll();
    this.list.scrollBar!.value = x;
  }
  stopScroll() {
    this.list.scrollBar!.stopScroll();
  }
  destroy() {
    timer.clear(this, this.showAll);
  }

  private showAll() {
    this.isOwnOnly = false;
    this.list.refresh();
  }

  private showPicture(cell: UIComponent, index: number) {
    const dezarId = this.list.getItem(index);
    if (this.isOwnOnly && dezarId !== PlayerModel.ins.dezarId) return;
    for (const name of ['sky', 'bg']) (cell.getChildByName(name) as Image).skin = `res/unpack/main_bg_1_${dezarId}.jpg`;
  }
}
