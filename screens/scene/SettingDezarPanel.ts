/*
 * Lets the player pick one of six icons and, on the button, closes the panel and asks
 * MainRoleControl to bring him to the chosen one. The same list of ids makes the icons in the
 * layout, fills their skins, wires their clicks and dims them, so the two sides stay in step.
 * Opening and clicking both go through one method, which sets the choice, the brightness, the hint
 * and the button together.
 */
import type { GameButton } from 'com/common/component/GameButton';
import { BaseBox } from 'com/f1/ui/BaseBox';
import { MainRoleControl } from 'com/game/mainTop/control/MainRoleControl';
import { PlayerControl } from 'com/game/player/control/PlayerControl';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import type { Image, Label, ViewDescription } from 'engine';
import { button, frame, text, well } from '../kit/parts';

const souls = [1, 2, 3, 4, 5, 6];
/**
 * Steps the icons from x 58 to 136, 214 and so on up to 448; each is 72 wide, so a gap of 6 is
 * left.
 */
const PITCH = 78;
const DULL = 0.45;

/** The player chooses the hero that he wants to be, and walks there. */
export class SettingDezarPanel extends BaseBox {
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024 },
    child: [
      frame('CommonAlert3'),
      well({ x: 42, y: 366, width: 494, height: 190 }),
      ...souls.map((id, i) => ({
        type: 'Image',
        props: { var: `soul${id}`, x: 58 + i * PITCH, y: 392, width: 72, height: 72, mouseEnabled: true },
      })),
      text({ var: 'hint', x: 62, y: 490, width: 452, align: 'center' }),
      button({ var: 'goButton', x: 203, y: 580, label: '出发' }),
    ],
  };

  declare hint: Label;
  declare goButton: GameButton;
  declare private chosen: number;

  protected override initFields() {
    super.initFields();
    this.title = '更换英雄';
    this.layerKind = 580;
    this.chosen = 0;
  }

  override onFirstLoad() {
    for (const id of souls) {
      this.iconOf(id).skin = PlayerControl.ins.getDezarIcon(id);
      this.iconOf(id).on('click', this, this.choose, [id]);
    }
    this.goButton.on('click', this, this.go);
  }
  /**
   * An id given at opening is preselected. Without one, or with 0, it is the player's present
   * hero, which leaves the button disabled.
   */
  override onOpen() {
    this.choose(this.openParam || PlayerModel.ins.dezarId);
  }

  /**
   * The fields soul1 to soul6 exist only through the var names in the layout, hence the cast.
   */
  private iconOf(id: number): Image {
    return this[`soul${id}` as keyof this] as Image;
  }
  private choose(id: number) {
    this.chosen = id;
    for (const other of souls) this.iconOf(other).alpha = other === id ? 1 : DULL;
    const isOwn = id === PlayerModel.ins.dezarId;
    this.hint.text = isOwn ? '这就是你现在的样子' : '走到他的工作台，就能成为他';
    this.goButton.disabled = isOwn;
  }
  private go() {
    this.close();
    MainRoleControl.ins.gotoPlayerExchange(this.chosen);
  }
}
