/*
 * Builds panels and lists from descriptions and adjusts the finished widget in a callback passed
 * to `changed`. Panels share one large picture and differ in their scroll bar settings. Lists
 * combine a cell template with numbered data, and the data is assigned last so that the settings
 * apply from the first fill.
 */
import type { List, Panel, ViewDescription } from 'engine';
import { changed, type Groups, node } from '../example';

const SIZE = { width: 220, height: 220 };
/**
 * One description used by all panels, so treat it as read-only. At 800 pixels in a window of 220
 * it leaves 580 to scroll each way, enough for `scrollTo(200, 300)`.
 */
const SCENE = node('Image', { skin: 'res/unpack/main_bg_1_3.jpg', width: 800, height: 800 });

/**
 * `props` goes to both the box and its background, which keeps their sizes equal. The extra nodes
 * sit between background and label, so they cover the plate but not the text.
 */
const row = (props: object = {}, ...more: ViewDescription[]) =>
  node(
    'Box',
    { renderType: 'render', width: 200, height: 40, ...props },
    node('Image', { skin: 'skins/skins_di.png', sizeGrid: '14,14,14,14', width: 200, height: 40, ...props }),
    ...more,
    node('Label', { name: 'label', x: 14, y: 9, color: '#ffffff', fontSize: 22 }),
  );
const cell = (mark: ViewDescription[] = []) => row({ width: 64, height: 64 }, ...mark);

/**
 * Starts hidden, so the cell looks plain until the mark is made visible.
 */
const mark = (size: object) =>
  node('Image', { name: 'marked', visible: false, skin: 'skins/skins_di_3.png', sizeGrid: '20,20,20,20', ...size });

function list(template: ViewDescription, props: object, change: (list: List) => void = () => {}, count = 500) {
  return changed<List>(node('List', { ...SIZE, spaceX: 4, spaceY: 4, ...props }, template), (made) => {
    // Set before `change`, so an example can turn building over frames back on.
    made.isFraming = false;
    change(made);
    // The key `label` serves two templates: in a row it matches the child of that name, in a
    // button cell the button's own label.
    made.array = Array.from({ length: count }, (_, i) => ({ label: String(i + 1) }));
  });
}

const panel = (scrollDir: string, change: (panel: Panel) => void = () => {}) =>
  changed<Panel>(node('Panel', { ...SIZE, scrollDir }, SCENE), change);

/**
 * The `!` after a scroll bar holds because the scroll direction is part of the description and is
 * applied before the callback runs.
 */
export const scrolling: Groups = {
  Panels: {
    'in both directions': panel('both'),
    'with a bar': panel('vertical', ({ vScrollBar }) => (vScrollBar!.skin = 'comm/scroll.png')),
    'a bar while it scrolls': panel('vertical', ({ vScrollBar }) => {
      vScrollBar!.skin = 'comm/scroll.png';
      vScrollBar!.isAutoHide = true;
    }),
    'gives way at its ends': panel('vertical', ({ vScrollBar }) => (vScrollBar!.elasticDistance = 120)),
    'not by dragging': panel('vertical', ({ vScrollBar }) => (vScrollBar!.isStopScrol = true)),
    'scrolled by code': panel('both', (it) => it.scrollTo(200, 300)),
  },
  Lists: {
    '500 rows': list(row(), { scrollDir: 'vertical' }, ({ scrollBar }) => (scrollBar!.skin = 'comm/scroll.png')),
    'built over frames': list(row(), { scrollDir: 'vertical' }, (it) => (it.isFraming = true)),
    'cells that grow in': list(cell(), { scrollDir: 'vertical', repeatX: 3 }, (it) => {
      it.isFraming = true;
      it.frameEffType = 1;
    }),
    sideways: list(cell(), { scrollDir: 'horizontal' }),
    'one cell selected': list(cell([mark({ width: 64, height: 64 })]), { repeatX: 3 }, (it) => {
      it.selectEnable = true;
      // Counted from zero: with three columns, 4 is the middle cell of the second line, labelled
      // 5.
      it.selectedIndex = 4;
    }),
    'keeps all lines': list(row(), { scrollDir: 'vertical', cacheContent: true }),
    'buttons as cells': list(
      node('Button', { renderType: 'render', skin: 'comm/btn_1.png', stateNum: 2, labelSize: 22 }),
      { repeatX: 2 },
      (it) => {
        it.selectEnable = true;
        it.selectedIndex = 0;
      },
      6,
    ),
    'less than it could show': list(row(), { scrollDir: 'vertical' }, () => {}, 2),
  },
};
