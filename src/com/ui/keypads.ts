/*
 * Builds two number keypads of different size from one table of key names. Each pad hands its
 * column and row positions, a common look and exceptions for single keys to one function, which
 * returns the twelve buttons. The two classes share a base that only declares members, and are
 * registered by name when the module loads.
 */
import { type Button, ClassUtils, type Image, type ViewDescription, type ViewProps } from 'engine';
import { image } from './frameParts';
import { LayoutView } from './LayoutView';

/** The keypads for numbers: three columns of digits, and one with the other keys. */

const displayFont = 'FZCuYuan-M03S';
/**
 * The place in this table picks the position: btnOK, in row 2 and column 3, gets x 257 and y 177
 * on the large pad. Labels are the names without their first three letters, so btn7 shows 7 and a
 * renamed key changes its text too.
 */
const keyNames = [
  ['btn1', 'btn2', 'btn3', 'btnC'],
  ['btn4', 'btn5', 'btn6', 'btn0'],
  ['btn7', 'btn8', 'btn9', 'btnOK'],
];

interface Grid {
  /**
   * Needs four entries, and rows needs three, to match the table of names; a shorter list leaves
   * keys without a position.
   */
  columns: readonly number[];
  rows: readonly number[];
  /** Look of all keys, and what single ones have of their own. */
  look: ViewProps;
  /**
   * Goes by the key's name and is applied last, so it wins over both look and grid: on the small
   * pad btn7 stands at x 13 instead of the column's 12.
   */
  special: Record<string, ViewProps>;
}

/** Digits are labelled with themselves. */
function keys({ columns, rows, look, special }: Grid): ViewDescription[] {
  // biome-ignore format: a layout tree
  return keyNames.flatMap((names, row) =>
    names.map((name, column) => ({
      type: 'Button',
      props: {
        var: name, x: columns[column], y: rows[row], stateNum: 2,
        label: name.slice(3), labelFont: displayFont, labelBold: true, ...look, ...special[name],
      },
    })),
  );
}

/**
 * Has no layout of its own; each subclass brings one. The digit keys have vars as well but aren't
 * declared here.
 */
export class KeypadUI extends LayoutView {
  declare arrowBg: Image;
  declare btnC: Button;
  declare btnOK: Button;
}

/**
 * Becomes a child of btnC on the large pad only. The key is copied to add it, and the other eleven
 * pass through unchanged.
 */
const clearKeySign = image({ name: 's_box', x: 14, y: 18, skin: 'skins/skins_key_delete.png' });

/** The large one. */
export class InputNumPanelUI extends KeypadUI {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 340, height: 260 },
    child: [
      image({ var: 'arrowBg', width: 340, height: 260, skin: 'skins/skins_key_bg.png', sizeGrid: '20,20,20,20' }),
      ...keys({
        columns: [17, 97, 177, 257],
        rows: [17, 97, 177],
        look: {
          skin: 'skins/skins_key2.png', sizeGrid: '10,10,10,10', labelSize: 34,
          labelColors: '#FFFFF2,#FFFFF2', labelStroke: 4, labelStrokeColor: '#3F7D9B',
        },
        special: {
          btnC: { label: '' },
          btnOK: { skin: 'skins/skins_key1.png', labelStrokeColor: '#9B713F' },
        },
      }).map((key) => (key.props?.var === 'btnC' ? { ...key, child: [clearKeySign] } : key)),
    ],
  };
}

/** The small one. */
export class InputNumPanel2UI extends KeypadUI {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 227, height: 150 },
    child: [
      image({
        var: 'arrowBg', x: -6, y: -1, width: 237, height: 143,
        skin: 'skins/skins_beijing1.png', sizeGrid: '20,20,20,20',
      }),
      ...keys({
        columns: [12, 64, 115, 166],
        rows: [15, 54, 93],
        look: {
          width: 48, height: 36, skin: 'skins/skins_tabs_1.png', sizeGrid: '10,10,10,10',
          labelSize: 24, labelColors: '#2A3940,#e0ddd7',
        },
        special: { btn7: { x: 13 } },
      }),
    ],
  };
}

ClassUtils.register('com.ui.InputNumPanelUI', InputNumPanelUI);
ClassUtils.register('com.ui.InputNumPanel2UI', InputNumPanel2UI);
