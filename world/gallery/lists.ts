/*
 * Makes the examples for lists, an object editor and a typed-in field, as functions that build a
 * new widget at every call. The row classes create their parts in createChildren and get their
 * content later through dataSource, so parts must exist before data. Subclasses of Row reach those
 * parts by child index: the ground is 0 and the label is 1. The helpers tree, combo, editor and
 * input take what differs between examples and return the function that the gallery calls.
 */
import { ComboList } from 'com/f1/ui/ComboList';
import { FieldBox, FieldBoxField } from 'com/f1/ui/FieldBox';
import { NormalTextInput } from 'com/f1/ui/NormalTextInput';
import { TreeList } from 'com/f1/ui/TreeList';
import { Box, Button, Handler, Image, Label, TextInput } from 'engine';
import type { Groups } from './example';

const WIDTH = 260;

/** A row with its text, on paper. */
class Row extends Box {
  /**
   * Only declared, so the class creates no field here. A real field could be set to undefined once
   * the base constructor returns, which would lose a label that createChildren had stored by then.
   */
  declare private text: Label;

  protected override createChildren() {
    const ground = { skin: 'skins/name_bg.png', sizeGrid: '8,8,8,8', width: WIDTH, height: 38 };
    this.addChild(Object.assign(new Image(), ground));
    this.text = this.addChild(Object.assign(new Label(), { x: 16, y: 8, fontSize: 20, color: '#ffffff' }));
    // The ground is 38 high and the row 40, which leaves 2 pixels between the grounds of
    // neighbouring rows.
    this.setSize(WIDTH, 40);
  }

  /**
   * Null and undefined clear the label, so a reused row does not keep its former text.
   */
  override set dataSource(value: any) {
    this.text.text = value ?? '';
  }
}

/** Tells by its colour whether it is open. */
class Chapter extends Row {
  onOpen(isOpen: boolean) {
    // Index 1 holds only because Row adds the ground before the label.
    (this.getChildAt(1) as Label).color = isOpen ? '#ffd35c' : '#ffffff';
  }
}

class Entry extends Row {
  protected override createChildren() {
    // Must run first: the two lines below change children that do not exist before it.
    super.createChildren();
    (this.getChildAt(0) as Image).alpha = 0.5;
    (this.getChildAt(1) as Label).x = 40;
  }
}

const tree = (isOpen: boolean) => () => {
  const list = new TreeList(WIDTH, 300);
  Object.assign(list, { itemRenderClass: [Chapter, Chapter, Entry], itemSpaces: [0, 4], itemParentSpaces: [0, 10] });
  // Each inner array starts with the chapter's name, followed by its three entries: 森林, 森林第1关,
  // 森林第2关, 森林第3关.
  list.array = ['森林', '雪山', '沙漠', '海岸'].map((name) => [name, ...[1, 2, 3].map((n) => `${name}第${n}关`)]);
  // Comes after the array, which supplies the nodes that can be opened.
  if (isOpen) list.openOneNodeByIndex([1]);
  return list;
};

const combo = (selected: number, props: Partial<ComboList> = {}) => {
  return () => {
    const details = new Box().setSize(WIDTH, 100);
    const ground = { skin: 'comm/content3.png', sizeGrid: '30,30,30,30', width: WIDTH, height: 96 };
    details.addChild(Object.assign(new Image(), ground));
    details.addChild(Object.assign(new Label('详细信息'), { x: 80, y: 36, fontSize: 22, color: '#ffd35c' }));
    const list = new ComboList();
    const size = { itemTemplate: Row, width: WIDTH, height: 300, scrollDir: 'vertical', selectEnable: true };
    // Props are spread last, so an example can replace any value given before them.
    Object.assign(list, size, { combox: details, ...props });
    // Twelve rows of 40 need at least 480 pixels while the list is 300 high, so index 11 lies
    // outside the first view.
    list.array = Array.from({ length: 12 }, (_, i) => `第${i + 1}名`);
    list.selectedIndex = selected;
    return list;
  };
};

/** The parts stand where the editor looks for them. */
class FieldRow extends Box {
  /**
   * The input sits in a box inside the name label, not beside it. It spans 90 to 220, the buttons
   * 230 to 290 and 296 to 356, all within the row's 360.
   */
  protected override createChildren() {
    const name = this.addChild(Object.assign(new Label(), { fontSize: 20, color: '#ffffff', width: 90, height: 40 }));
    name
      .addChild(Object.assign(new Box(), { x: 90 }))
      .addChild(
        Object.assign(new TextInput(), { width: 130, height: 30, fontSize: 20, color: '#ffd35c', bgColor: '#1b2038' }),
      );
    const look = { stateNum: 2, width: 60, height: 32, labelSize: 16 };
    this.addChild(Object.assign(new Button('comm/btn_1.png'), look, { x: 230 }));
    this.addChild(Object.assign(new Button('comm/btn_1.png'), look, { x: 296 }));
    this.setSize(360, 40);
  }
}

const editor = (object: object) => () => {
  // Three rows of 40 take 120, so the three values of hero fit into 130.
  const box = Object.assign(new FieldBox(), { itemTemplate: FieldRow, width: 360, height: 130 });
  box.setObject(object);
  return box;
};
const hero = { name: '阿青', level: 12, speed: 3.5 };
/**
 * False as the last argument keeps the handler after its first run, so the button can be pressed
 * again.
 */
const zero = Handler.create(null, (edited: typeof hero) => (edited.level = 0), null, false);

const input = (props: Partial<NormalTextInput>) => () =>
  Object.assign(new NormalTextInput(), { width: 240, height: 36, fontSize: 22, bgColor: '#1b2038' }, props);

/** Lists with a life of their own, and what is typed into. */
export const lists: Groups = {
  TreeList: { closed: tree(false), 'one chapter open': tree(true) },
  ComboList: {
    folded: combo(-1),
    'box after the row': combo(1),
    'box before the row': combo(1, { isFont: true }),
    'last row, scrolled to': combo(11),
  },
  FieldBox: {
    'any object': editor({ ...hero }),
    'rows of its own': editor({
      ...hero,
      // Names only two of the three values; speed is not listed. The field objects are new at
      // every call, while the handler zero is shared.
      getFields: () => [
        new FieldBoxField('name', '名字', true),
        new FieldBoxField(
          'level',
          '等级',
          false,
          null,
          '清零',
          zero,
          '说明',
          FieldBoxField.desc('等级越高，战力越强。'),
        ),
      ],
    }),
  },
  NormalTextInput: {
    empty: input({ defaultString: '请输入名字' }),
    centred: input({ defaultAlign: 'center', defaultString: '请输入名字' }),
    typed: () => {
      const field = input({ defaultString: '请输入名字' })();
      field.resetInitSet();
      field.text = '阿青';
      return field;
    },
    'own colours': input({ defaultColor: '#ff9a8a', color: '#6ce06c', defaultString: '请输入名字' }),
  },
};
