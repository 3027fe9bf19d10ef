/*
 * Shows layout, pictures, buttons, input fields and sliders, mostly as plain descriptions. Small
 * helpers spread shared defaults first and the example's own properties last, so an example can
 * override any default. Where something can be set only on the finished widget, such as a button
 * state or the items of a tab bar, `changed` passes that widget to a callback.
 */
import { type Button, type ComboBox, Handler, type Slider, type Tab } from 'engine';
import { changed, type Example, type Groups, node } from '../example';

/**
 * The grid keeps 14 pixels on each side unstretched. At 160 by 60 the stretched middle is 132 by
 * 32; a height of 16 is less than the 28 that the two borders need, which is the case 'smaller
 * than its corners' shows.
 */
const PLATE = { skin: 'skins/skins_di.png', sizeGrid: '14,14,14,14' };
/**
 * Cuts the picture into twelve frames of 40 pixels, one below the other. Index 3 is the fourth and
 * starts 120 pixels down; at 80 ms a frame, a full round takes 960 ms.
 */
const FACE = { skin: 'art/res/face/02.png', clipY: 12, clipHeight: 40, width: 40, height: 40 };

const image = (props: object) => node('Image', props);
const digits = (props: object) => node('PictureNumber', { skin: 'skins/clip_level.png', value: 20480, ...props });

/**
 * The four colours belong to the states normal, over, pressed and disabled, in that order.
 */
const label = { labelSize: 22, labelColors: '#ffffff,#ffffff,#ffe08a,#cccccc', labelStroke: 3 };
/**
 * `...label` spreads the style object above and has no key called `label`, so the caption 出发
 * survives unless `props` replaces it.
 */
const button = (props: object, change: (button: Button) => void = () => {}) =>
  changed<Button>(node('Button', { skin: 'comm/combo.png', label: '出发', ...label, ...props }), change);
const checkBox = (props: object) =>
  node('CheckBox', { skin: 'skins/skins_checkbox_add1.png', stateNum: 2, label: '自动出售', ...label, ...props });
const tab = (props: object) =>
  changed<Tab>(
    node('Tab', { skin: 'skins/skins_tabs_1.png', labels: '一,二,三', selectedIndex: 1, space: 6, ...props }),
    ({ items }) => {
      // The items are made from `labels` by the tab bar, so the number of states in the skin can
      // be set on them only after it is built.
      for (const item of items) item.stateNum = 2;
    },
  );
/**
 * The caption style goes to the button inside the box. Its padding runs top, right, bottom, left,
 * so 40 pixels stay free on the right. `labels` is one string split at commas, which is why the
 * long list can use `join()` without a separator.
 */
const combo = (props: object) =>
  changed<ComboBox>(
    node('ComboBox', { skin: 'comm/combo.png', labels: '普通,精良,稀有,史诗', width: 180, height: 44, ...props }),
    (box: ComboBox) => Object.assign(box.button, { ...label, labelPadding: '0,40,0,18' }),
  );
const input = (props: object) =>
  node('TextInput', {
    width: 180,
    height: 40,
    valign: 'middle',
    padding: '0,10,0,10',
    fontSize: 22,
    color: '#ffffff',
    bgColor: '#3a4260',
    placeholder: '点这里输入',
    ...props,
  });
/**
 * The starting value of 40 is a default like the others; the stepped example replaces it with 50,
 * a multiple of its step of 25.
 */
const slider = (props: object, change: (slider: Slider) => void = () => {}) =>
  changed<Slider>(node('Slider', { skin: 'comm/slider.png', width: 200, value: 40, ...props }), change);

/** A pane of 200 by 120 with a plate in it that is held by its edges. */
const held = (edges: object): Example =>
  node(
    'Box',
    { width: 200, height: 120 },
    node('Rect', { width: 200, height: 120, fill: '#343c60' }),
    image({ ...PLATE, width: 60, height: 40, ...edges }),
  );

/**
 * Edge distances place the 60 by 40 plate in a pane of 200 by 120: `right: 10, bottom: 10` puts it
 * at 130, 70, and centring at 70, 40. Opposite edges given together set the size instead, so 10
 * left and right with 30 above and below make it 180 by 60.
 */
export const widgets: Groups = {
  'Placing widgets': {
    'left, top': held({ left: 10, top: 10 }),
    'right, bottom': held({ right: 10, bottom: 10 }),
    'in the middle': held({ centerX: 0, centerY: 0 }),
    'between the edges': held({ left: 10, right: 10, top: 30, bottom: 30 }),
    'turned around its middle': held({ x: 100, y: 60, anchorX: 0.5, anchorY: 0.5, rotation: 30 }),
    'drawn by a layout': node(
      'Box',
      { width: 200, height: 120 },
      node('Rect', { width: 200, height: 120, fill: '#343c60', line: '#8a96c8', lineWidth: 3 }),
      node('Circle', { x: 50, y: 60, radius: 30, fill: '#ffb347' }),
      node('Line', { x1: 100, y1: 20, x2: 100, y2: 100, line: '#8a96c8', lineWidth: 2 }),
      node('Poly', { x: 150, y: 60, points: '0,-30,30,30,-30,30', fill: '#7ddc6c' }),
    ),
  },
  Pictures: {
    'own size': image({ skin: 'skins/skins_di.png' }),
    stretched: image({ skin: 'skins/skins_di.png', width: 160, height: 60 }),
    'corners kept': image({ ...PLATE, width: 160, height: 60 }),
    'smaller than its corners': image({ ...PLATE, width: 100, height: 16 }),
    grey: image({ skin: 'skins/skins_head.png', grey: true }),
    'a frame': node('Clip', { ...FACE, index: 3 }),
    'all frames in turn': node('Clip', { ...FACE, autoPlay: true, interval: 80 }),
    number: digits({}),
    'number on the right': digits({ width: 140, align: 'right' }),
    'number with gaps': digits({ spaceX: 6 }),
  },
  Buttons: {
    normal: button({}),
    over: button({}, (it) => (it.state = 1)),
    pressed: button({}, (it) => (it.state = 2)),
    disabled: button({ disabled: true }),
    'stays pressed': button({ toggle: true, selected: true }),
    'own size': button({ width: 240, height: 44, sizeGrid: '12,50,12,16' }),
    'label alone': button({ skin: '' }),
    'counts its clicks': button({ label: '0' }, (it) => {
      // The count lives in the caption, so it has to start as a number: '0' becomes '1', then '2'.
      // The handler is made with `new`, since one from `Handler.create` is by default used up
      // after a single call.
      it.clickHandler = new Handler(null, () => (it.label = String(Number(it.label) + 1)));
    }),
    'check box': checkBox({}),
    ticked: checkBox({ selected: true }),
    'check box, disabled': checkBox({ disabled: true }),
    tabs: tab({}),
    'tabs in a column': tab({ isVertical: true }),
  },
  'Input and choice': {
    'empty field': input({}),
    filled: input({ text: '阿青' }),
    centred: input({ text: '阿青', align: 'center' }),
    'four characters at most': input({ maxChars: 4, text: '一二三四' }),
    password: input({ text: 'secret', isPassword: true }),
    'read only': input({ text: '不能修改', editable: false }),
    'combo box': combo({ selectedIndex: 1 }),
    'nothing chosen': combo({}),
    'a long list': combo({ labels: Array.from({ length: 20 }, (_, i) => `第${i + 1}章`).join(), selectedIndex: 0 }),
    slider: slider({}),
    'in steps of 25': slider({ step: 25, value: 50 }),
    'bar locked': slider({ barEnabled: false }),
    upright: slider({ skin: 'comm/scroll.png', isVertical: true, width: 16, height: 140 }),
  },
};
