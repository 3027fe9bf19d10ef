/*
 * Provides the row that both equipment panels use for one way of raising a slot, and the helpers
 * that word its texts. A panel places it in its layout with `raiseRow`, listens to `raiseButton`,
 * and calls `show` with a `Raise` at each change. The row knows neither slot nor piece, so
 * everything it displays comes from that one object.
 */
import type { GameButton } from 'com/common/component/GameButton';
import type { UILabelEx } from 'com/common/component/UILabelEx';
import { AttributeType } from 'com/game/attribute/AttributeType';
import type { ConfigAttr } from 'com/game/attribute/AttributeType';
import type { BaseItem } from 'com/game/bag/view/BaseItem';
import type { RewardDefines } from 'com/game/missionEnd/model/RewardDefines';
import { ClassUtils, View, type ViewDescription, type ViewProps } from 'engine';
import { button, cell, text, well } from '../kit/parts';

export interface Raise {
  title: string;
  /** From one level to the next. */
  step: string;
  /** What the next level gives, or what is missing for it. */
  gains: string;
  /**
   * The row has two cells, so only the first two costs are shown.
   */
  costs: readonly RewardDefines[];
  canRaise: boolean;
  buttonLabel: string;
}

const smallCell = { scaleX: 0.76, scaleY: 0.76 };

/** One way to raise a slot: what it gives, what it costs, and the button for it. */
export class RaiseRow extends View {
  declare titleLabel: UILabelEx;
  declare stepLabel: UILabelEx;
  declare gainsLabel: UILabelEx;
  declare cost0: BaseItem;
  declare cost1: BaseItem;
  declare raiseButton: GameButton;

  protected override createChildren() {
    super.createChildren();
    this.createView({
      type: 'View',
      props: { width: 490, height: 152 },
      child: [
        well({ width: 490, height: 152 }),
        text({ var: 'titleLabel', x: 18, y: 12, width: 120, fontSize: 24, color: '#b4632a' }),
        text({ var: 'stepLabel', x: 144, y: 12, width: 176, fontSize: 24, color: '#b4632a' }),
        text({ var: 'gainsLabel', x: 18, y: 46, width: 296, height: 96, fontSize: 18, leading: 4, wordWrap: true }),
        cell({ var: 'cost0', x: 328, y: 12, ...smallCell }),
        cell({ var: 'cost1', x: 406, y: 12, ...smallCell }),
        button({ var: 'raiseButton', x: 338, y: 92, sizeType: 'size_8' }),
      ],
    });
  }

  /**
   * Sets every part anew, so nothing of the piece shown before remains.
   */
  show({ title, step, gains, costs, canRaise, buttonLabel }: Raise) {
    this.titleLabel.text = title;
    this.stepLabel.text = step;
    this.gainsLabel.text = gains;
    // With a single cost, the second cell is hidden because 1 < 1 is false, and its data is set to
    // undefined. With no costs both are hidden.
    [this.cost0, this.cost1].forEach((item, i) => {
      item.visible = i < costs.length;
      item.setRewardDefineData(costs[i]);
    });
    this.raiseButton.label = buttonLabel;
    this.raiseButton.disabled = !canRaise;
  }
}
// The name must equal the `runtime` in `raiseRow`. Importing that function runs this line too, so
// the class is registered before a layout can use it.
ClassUtils.register('sub.equip.RaiseRow', RaiseRow);

/**
 * The given props are spread last, so they win over the default `runtime`.
 */
export function raiseRow(props: ViewProps): ViewDescription {
  return { type: 'RaiseRow', props: { runtime: 'sub.equip.RaiseRow', ...props } };
}

/**
 * Level 4 gives "+4 → +5", or just "+4" at the highest level. The name stands in a label of its
 * own.
 */
export function levelStep(level: number, isHighest: boolean): string {
  return isHighest ? `+${level}` : `+${level} → +${level + 1}`;
}

/** What a level gives, a line for each attribute. */
export function gainsOf(row: { attrs: ConfigAttr[] } | undefined): string {
  // `Number` turns the configured value into a number before it is formatted for its type.
  const display = ({ type, value }: ConfigAttr) => AttributeType.translateToDisplayValue(type, Number(value));
  // No row, as after the last level, gives an empty text. Two attributes give two lines, each with
  // name, plus sign and value.
  return (row?.attrs ?? []).map((gain) => `${AttributeType.GetAttrName(gain.type)} +${display(gain)}`).join('\n');
}
