/*
 * Collects small examples of what the engine draws, keyed by group and then by caption. An entry
 * is either a plain description made by `node` or a function that builds the display object when
 * it is called. Sprites, images and rich text therefore come into being when a viewer asks for
 * them, while the descriptions are created as data on import. The helpers put default sizes and
 * styles in place first, and the entries then change what makes them different.
 */
import {
  BlurFilter,
  ColorFilter,
  HTMLDivElement,
  Image,
  List,
  Panel,
  Rectangle,
  Sprite,
  Tween,
  View,
  type ViewDescription,
} from 'engine';
import type { Example } from './widgets';

const HERO = 'art/res/createRole/settingDezarIcon2.png';
/**
 * Four rows of five numbers, one row per output channel: factors for red, green, blue and alpha,
 * then an offset. The first three rows are equal, so the channels come out alike; pure red 255
 * gives 0.3 × 255 = 76.5 in each. The factors add up to 1, which keeps white white.
 */
const GREY = [0.3, 0.59, 0.11, 0, 0, 0.3, 0.59, 0.11, 0, 0, 0.3, 0.59, 0.11, 0, 0, 0, 0, 0, 1, 0];
/**
 * Same layout as `GREY`. A grey of 100, 100, 100 becomes 1.2 × 100 + 30 = 150 red, 110 green and
 * 70 blue.
 */
const WARM = [1.2, 0, 0, 0, 30, 0, 1, 0, 0, 10, 0, 0, 0.7, 0, 0, 0, 0, 0, 1, 0];

/**
 * The cast lets any property through, so a misspelt property name here is not caught by the type
 * checker.
 */
const node = (type: string, props: Record<string, unknown>, ...child: ViewDescription[]): ViewDescription => ({
  type,
  props: props as ViewDescription['props'],
  child,
});

/**
 * Two calls deep: the first fixes the drawing and size, the second builds a new sprite. The size
 * is set by hand, so a drawing that goes past 120 by 100 needs its own width and height.
 */
const drawing =
  (draw: (sprite: Sprite) => void, width = 120, height = 100) =>
  () => {
    const sprite = new Sprite();
    sprite.setSize(width, height);
    draw(sprite);
    return sprite;
  };

const picture = (change: (image: Image) => void) => () => {
  const image = new Image();
  image.skin = HERO;
  image.setSize(100, 100);
  // Runs last so that an example can override the skin and size set above.
  change(image);
  return image;
};

const text = (words: string, props: Record<string, unknown> = {}) =>
  node('Label', { text: words, color: '#ffffff', fontSize: 22, ...props });

const rich =
  (markup: string, width = 260) =>
  () => {
    const box = new HTMLDivElement();
    // Colour, font size and width are in place before the markup is assigned, so that it is laid
    // out with them.
    box.style.color = '#ffffff';
    box.style.fontSize = 22;
    box.setSize(width, 120);
    box.innerHTML = markup;
    return box;
  };

/**
 * The key `label` has to match the name of the text inside the list cell, which is how the value
 * finds its target. `rows(2)` gives 第 1 行 and 第 2 行.
 */
const rows = (count: number) => Array.from({ length: count }, (_, i) => ({ label: { text: `第 ${i + 1} 行` } }));

function list(building: boolean) {
  return () => {
    const box = View.createComp(
      node(
        'List',
        { width: 220, height: 220, repeatX: 1, spaceY: 4, scrollDir: 'vertical' },
        node(
          'Box',
          { renderType: 'render', width: 220, height: 40 },
          node('Image', { skin: 'skins/skins_bg_chat.png', width: 220, height: 40 }),
          text('', { name: 'label', x: 14, y: 9 }),
        ),
      ),
    ) as List;
    // Has to come before the data, because assigning the array is what makes the list fill its
    // cells. With `building` true the list's own setting stays as it is.
    if (!building) box.isFraming = false;
    // A row takes 40 plus a gap of 4, so 220 pixels show about five of the 500 rows and the rest
    // is reached by scrolling.
    box.array = rows(500);
    return box;
  };
}

/** What the engine layer draws by itself: group → what it shows → example. */
export const engineParts: Record<string, Record<string, Example>> = {
  Drawing: {
    rectangle: drawing((s) => s.graphics.drawRect(5, 5, 100, 70, '#ffb347', '#7a4a12', 4)),
    circle: drawing((s) => s.graphics.drawCircle(50, 50, 40, '#6cc4ff', '#1f4f7a', 3)),
    sector: drawing((s) => s.graphics.drawSector(50, 50, 44, -90, 150, '#7ddc6c')),
    polygon: drawing((s) =>
      s.graphics.drawPolygon(
        50,
        50,
        [0, -45, 12, -14, 44, -14, 18, 6, 28, 38, 0, 18, -28, 38, -18, 6, -44, -14, -12, -14],
        '#ffd35c',
      ),
    ),
    line: drawing((s) => s.graphics.drawLine(5, 90, 110, 10, '#ff7a90', 6)),
    text: drawing((s) =>
      s.graphics.drawText('宝箱 Box', 0, 30, 'bold 26px FZCuYuan-M03S', '#ffffff', 'left', 4, '#3a2a6a'),
    ),
  },
  'Filters and masks': {
    plain: picture(() => {}),
    grey: picture((image) => (image.filters = [new ColorFilter(GREY)])),
    warm: picture((image) => (image.filters = [new ColorFilter(WARM)])),
    blurred: picture((image) => (image.filters = [new BlurFilter(4)])),
    added: picture((image) => (image.blendMode = 'add')),
    'half seen': picture((image) => (image.alpha = 0.5)),
    'masked by a shape': picture((image) => {
      const mask = new Sprite();
      // Given in the picture's own coordinates: the centre of the 100 by 100 image, leaving 14
      // pixels between circle and edge.
      mask.graphics.drawCircle(50, 50, 36, '#ffffff');
      image.mask = mask;
    }),
    'cut to a region': picture((image) => (image.scrollRect = new Rectangle(20, 10, 60, 60))),
    'cached and turning': picture((image) => {
      image.cacheAs = 'bitmap';
      // Puts the pivot in the middle; otherwise the picture would swing around its top left
      // corner.
      image.anchorX = image.anchorY = 0.5;
      // 3600 degrees in 60 seconds is ten turns of six seconds, after which the picture stands
      // still.
      Tween.to(image, { rotation: 3600 }, 60_000);
    }),
  },
  'Plain text': {
    'four languages': text('开启宝箱\nOpen the box\nMở rương báu\nเปิดกล่องสมบัติ'),
    outlined: text('第一章', { fontSize: 34, stroke: 5, strokeColor: '#4a2a7a', color: '#ffe08a' }),
    underlined: text('查看详情', { underline: true }),
    'wrapped Chinese': text('森林深处的铁匠铺重新开张了，带上矿石来吧！', { width: 200, wordWrap: true }),
    'wrapped English': text('The forge in the deep forest has opened again.', {
      width: 200,
      wordWrap: true,
      leading: 6,
    }),
    centred: text('居中的文字', { width: 200, height: 60, align: 'center', valign: 'middle', bgColor: '#3a4260' }),
    'cut off': text('这一行太长了，放不下的部分不显示', { width: 200, height: 30, overflow: 'hidden', wordWrap: true }),
    'fits its box': node('AutoFitLabel', {
      text: '自动缩小的文字',
      width: 100,
      height: 30,
      fontSize: 30,
      color: '#ffffff',
      layoutType: '4AutoWH',
    }),
    input: node('TextInput', {
      width: 200,
      height: 40,
      placeholder: '点这里输入',
      color: '#ffffff',
      bgColor: '#3a4260',
      fontSize: 22,
    }),
  },
  'Rich text': {
    'colours and sizes': rich('<font color="#ffd35c">阿青</font>获得<font color="#6ce06c" size="30">翠玉戒指</font>'),
    'links and lines': rich('第一行<br/><a href="event:item">点我看看</a><br/><b>粗体</b> <i>斜体</i> <u>下划线</u>'),
    'a picture in line': rich(`队长 <img src="${HERO}" width="36" height="36"/> 上线了`),
    'centred block': rich('<p align="center">大家好<br/>欢迎来到港口</p>'),
  },
  'Lists and scrolling': {
    '500 rows': list(false),
    'built over frames': list(true),
    'panel in both directions': () => {
      const panel = new Panel();
      panel.setSize(220, 220);
      panel.scrollDir = 'both';
      const scene = new Image();
      scene.skin = 'res/unpack/main_bg_1_3.jpg';
      panel.addChild(scene);
      return panel;
    },
    slider: node('Slider', { skin: 'comm/slider.png', width: 200, value: 40 }),
    'combo box': node('ComboBox', {
      skin: 'comm/dropdown.png',
      labels: '普通,精良,稀有,史诗',
      selectedIndex: 1,
      width: 160,
    }),
    'check box': node('CheckBox', { skin: 'skins/skins_btn_select.png', label: '自动出售', labelColors: '#ffffff' }),
  },
};
