import type { GameButton } from 'com/common/component/GameButton';
import type { UILabelEx } from 'com/common/component/UILabelEx';
import { ClassUtils, View, type ViewDescription, type ViewProps } from 'engine';
import { button, text } from '../kit/parts';

interface Choice {
  label: string;
  color?: string;
}

const arrow = { width: 38, height: 38, labelSize: 24, color: 'c_style9', sizeType: '' };

/** One of several choices, with an arrow on each side to the others. Raises "change". */
export class Chooser extends View {
  declare lessButton: GameButton;
  declare moreButton: GameButton;
  declare label: UILabelEx;
  declare private choices: readonly Choice[];
  declare private _index: number;

  protected override $initFields() {
    super.$initFields();
    this.choices = [];
    this._index = 0;
  }
  protected override createChildren() {
    super.createChildren();
    this.createView({
      type: 'View',
      child: [
        button({ var: 'lessButton', left: 0, ...arrow, label: '‹' }),
        text({ var: 'label', left: 40, right: 40, y: 9, align: 'center', fontSize: 18, autoChangeFontSize: true }),
        button({ var: 'moreButton', right: 0, ...arrow, label: '›' }),
      ],
    });
    this.lessButton.on('click', this, this.step, [-1]);
    this.moreButton.on('click', this, this.step, [1]);
  }

  show(choices: readonly Choice[], index: number) {
    this.choices = choices;
    this.index = index;
  }
  get index(): number {
    return this._index;
  }
  set index(value: number) {
    this._index = Math.max(0, Math.min(value, this.choices.length - 1));
    this.label.text = this.choices[this._index]?.label ?? '';
  }

  private step(by: number) {
    const { length } = this.choices;
    this.index = (this._index + by + length) % length;
    this.event('change');
  }
}
ClassUtils.register('sub.box.Chooser', Chooser);

export function chooser(props: ViewProps): ViewDescription {
  return { type: 'Chooser', props: { runtime: 'sub.box.Chooser', height: 38, ...props } };
}
