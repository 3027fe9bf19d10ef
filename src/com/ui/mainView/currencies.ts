/*
 * Lays out a row of currencies and a single currency cell as static view trees. The `var` names in
 * each tree match the fields declared on its class. The row refers to its cells by the class name
 * in `cell`, not by an import, and both layouts are registered by name as soon as the module
 * loads.
 */
import type { UILabelEx } from 'com/common/component/UILabelEx';
import { type Button, ClassUtils, type Image, type List, type ViewDescription } from 'engine';
import { image } from '../frameParts';
import { part, text } from '../hudParts';
import { LayoutView } from '../LayoutView';

/** A row of currencies, and one of them. */

const cell = 'com.game.mainTop.view.CurrencyCell';

export class CurrencyBarItemUI extends LayoutView {
  /**
   * One row only: five cells of 143 with four gaps of 4 take 731 of the 753 pixels, so a sixth
   * would not fit whole.
   */
  static override uiView: ViewDescription = {
    type: 'View',
    props: { height: 28 },
    child: [
      {
        type: 'List',
        props: { var: 'list', width: 753, height: 28, repeatY: 1, spaceX: 4 },
        child: [part(cell, 'mainView/CurrencyCell.ui', { renderType: 'render' })],
      },
    ],
  };

  /**
   * `declare` emits no field, so the class does not reset to undefined what a base constructor may
   * already have put here.
   */
  declare list: List;
}

export class CurrencyCellUI extends LayoutView {
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 143, height: 28 },
    child: [
      image({ var: 'bg', x: 3, y: 3, width: 130, height: 26, skin: 'skins/skins_currency_bg1.png' }),
      {
        type: 'Button',
        props: { var: 'imgAddSign', x: 110, y: 6, width: 17, height: 18, stateNum: 1, skin: 'skins/skins_btn_add.png' },
      },
      image({ var: 'imgIcon', width: 30, height: 31 }),
      // Above the sign, so that a tap on it counts as one on the cell.
      { type: 'Button', props: { var: 'btnClick', width: 143, height: 28 } },
      text({ var: 'txtNum', x: 31, y: 6, width: 54, height: 18, fontSize: 18 }),
      text({
        var: 'txtChangeNum',
        x: 30,
        y: 26,
        width: 54,
        height: 18,
        fontSize: 18,
        color: '#8dff7a',
        visible: false,
      }),
    ],
  };

  declare bg: Image;
  declare imgAddSign: Button;
  declare imgIcon: Image;
  declare btnClick: Button;
  declare txtNum: UILabelEx;
  /**
   * Hidden at first. It starts at y 26 and is 18 high, so it reaches 16 pixels below the cell's
   * 28.
   */
  declare txtChangeNum: UILabelEx;
}

ClassUtils.register('com.ui.mainView.CurrencyBarItemUI', CurrencyBarItemUI);
ClassUtils.register('com.ui.mainView.CurrencyCellUI', CurrencyCellUI);
