import type { GameButton } from 'com/common/component/GameButton';
import { BaseBox } from 'com/f1/ui/BaseBox';
import { CommonMissionEnd } from 'com/game/missionEnd/view/CommonMissionEnd';
import type { Label, Panel, ViewDescription } from 'engine';
import { say } from '../kit';
import { button, text } from '../kit/parts';

/** Above dialogs, below the reward pop-up. */
const RESULT_KIND = 600;
export const LIST = { x: 48, y: 404, width: 480, height: 304 };

/** What the screens after a fight share: the frame, a line of text, a list and the button that closes. */
export abstract class ResultPanel extends BaseBox {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'BaseBox', props: { width: 576, height: 1024 }, child: [
      text({ var: 'heading', x: LIST.x, y: 358, width: LIST.width, align: 'center', fontSize: 24, color: '#ffe9a8' }),
      { type: 'Panel', props: { var: 'list', ...LIST, scrollDir: 'vertical' } },
      button({ var: 'okButton', centerX: 0, y: 718 }),
    ],
  };

  declare heading: Label;
  declare list: Panel;
  declare okButton: GameButton;

  /** The kind is that of the frame's title: 1 a win, 2 a defeat. */
  constructor(private readonly titleKind: number) {
    super();
    this.layerKind = RESULT_KIND;
  }

  override onFirstLoad() {
    const frame = this.addChildAt(new CommonMissionEnd(), 0);
    frame.setTitle(this.titleKind);
    frame.btnBack.visible = false;
    this.okButton.label = say('确定', 'OK');
    this.okButton.on('click', this, () => this.close());
  }

  protected emptyList() {
    for (const cell of [...this.list.content._children]) cell.destroy();
  }
}
