/*
 * Shows a scrolling list of buttons of which the player takes one. A subclass supplies the choices
 * through offer, the list has showChoice fill its cells, and a click closes the panel and then
 * runs the choice.
 */
import type { GameButton } from 'com/common/component/GameButton';
import { BaseBox } from 'com/f1/ui/BaseBox';
import { Handler, type List, type ViewDescription } from 'engine';
import { button, frame, well } from '../kit/parts';

export interface Choice {
  label: string;
  isPresent: boolean;
  choose(): void;
}

/** One of several, the present one marked. */
export abstract class ChoicePanel extends BaseBox {
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024 },
    child: [
      frame('CommonWindow4'),
      well({ x: 68, y: 240, width: 440, height: 540 }),
      {
        type: 'List',
        props: { var: 'choices', x: 98, y: 262, width: 380, height: 496, spaceY: 12, scrollDir: 'vertical' },
        child: [button({ renderType: 'render', width: 380, height: 64 })],
      },
    ],
  };

  declare choices: List;

  protected override initFields() {
    super.initFields();
    this.layerKind = 580;
  }

  override onFirstLoad() {
    this.choices.isFraming = false;
    // The false at the end keeps the handler alive after its first call, as it is needed again for
    // further cells.
    this.choices.renderHandler = Handler.create(this, this.showChoice, null, false);
  }
  override onOpen() {
    this.choices.array = this.offer();
  }

  /**
   * Asked at each opening, so the marks are up to date; the order returned is the order shown.
   */
  protected abstract offer(): Choice[];

  private showChoice(cell: GameButton, index: number) {
    const choice: Choice | undefined = this.choices.getItem(index);
    if (!choice) return;
    cell.label = choice.label;
    cell.color = choice.isPresent ? 'c_style2' : 'c_style1';
    cell.on('click', this, this.take, [choice]);
  }
  private take(choice: Choice) {
    // Closes before choosing, so a choice that opens something or restarts finds this panel gone.
    // Taking the present one merely closes.
    this.close();
    if (!choice.isPresent) choice.choose();
  }
}
