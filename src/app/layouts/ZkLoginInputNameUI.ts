/*
 * Lays out a small account form as a tree of plain nodes: a centred window with text rows and a
 * confirm button, and a grey box of server fields that starts hidden. The tree is built once, when
 * the module loads, and `getUIView` hands that same object to the base class. The `var` names in
 * the tree have to match the declared fields, because code finds the widgets by them.
 */
import type { Box, TextInput, ViewDescription } from 'engine';
import { BasePanel, designSize } from '../BasePanel';
import { box, button, image, input, label, rect, view } from './nodes';
import type { PressButton } from './PressButton';
import { headFont, shade } from './parts';

const WIDTH = 440;
const white = { color: '#ffffff', fontSize: 24, stroke: 2, strokeColor: '#2b2155' };
const written = { fontSize: 24, color: '#2b2155', valign: 'middle' as const, padding: [0, 10, 0, 10] };

/**
 * Caption, picture and input share one box, so `visible` hides all three. Only the input gets a
 * `var`; the box itself has no field.
 */
const row = (y: number, name: string, field: string, visible = true) =>
  box(
    { x: 36, y, width: 368, height: 46, visible },
    label({ text: name, y: 9, ...white }),
    image({ skin: 'img/loginWin1.png', sizeGrid: '14,14,14,14', x: 90, width: 278, height: 46 }),
    input({ var: field, x: 90, width: 278, height: 46, maxChars: 12, ...written }),
  );

/**
 * The index from `map` sets the height: fields 0 to 3 stand at y 20, 80, 140 and 200. `fontSize`
 * has to follow the spread of `written`, or its 24 would win.
 */
const serverField = (name: string, i: number) =>
  input({ var: name, x: 20, y: 20 + i * 60, width: 160, height: 40, ...written, fontSize: 22, bgColor: '#ffffff' });

/** The developers' account form. */
export class ZkLoginInputNameUI extends BasePanel {
  static uiView: ViewDescription = view(
    { width: designSize.width, height: designSize.height },
    shade(),
    box(
      { width: WIDTH, height: 330, centerX: 0, centerY: 0 },
      image({ skin: 'zk_login/server_field.png', sizeGrid: '18,18,18,18', width: WIDTH, height: 330, alpha: 0.85 }),
      label({ y: 22, width: WIDTH, align: 'center', text: '登录界面', ...white, fontSize: 28, font: headFont }),
      row(82, '账号：', 'username'),
      row(82, '密码：', 'password', false),
      row(146, '选角：', 'isnewuserTxt'),
      button({ var: 'btnOk', skin: 'zk_login/skins_comp_btn_2.png', centerX: 0, y: 226, width: 214, height: 76 }),
    ),
    box(
      { var: 'boxServer', x: 300, y: 70, width: 200, height: 260, visible: false },
      rect(0, 0, 200, 260, '#808080'),
      ...['m_ipInput', 'm_portInput', 'm_serverIdInput', 'm_nameIdInput'].map(serverField),
    ),
  );

  declare username: TextInput;
  /**
   * Its row has the same y of 82 as the username's and starts hidden, so only one of the two
   * should show at a time.
   */
  declare password: TextInput;
  /** "1" and "2" choose the road of a new player. */
  declare isnewuserTxt: TextInput;
  declare btnOk: PressButton;

  /** A server of the tester's choice. */
  declare boxServer: Box;
  declare m_ipInput: TextInput;
  declare m_portInput: TextInput;
  declare m_serverIdInput: TextInput;
  declare m_nameIdInput: TextInput;

  protected override getUIView(): ViewDescription {
    return ZkLoginInputNameUI.uiView;
  }
}
