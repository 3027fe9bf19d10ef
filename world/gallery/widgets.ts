/*
 * Collects the widget examples and joins them with those of tabs and lists into one table.
 * Whatever properties alone can say is a plain description made with node; whatever needs a method
 * call, or can fail, is a function that builds the widget when it is shown. The small helpers hold
 * default properties, and an example names only what differs. Tabs and lists are spread in last,
 * so a group there with the same name would replace one from here.
 */
import type { GameButton } from 'com/common/component/GameButton';
import { GameHTMLDivElementEx } from 'com/common/component/GameHTMLDivElementEx';
import type { UILabelEx } from 'com/common/component/UILabelEx';
import { ImgNumber } from 'com/f1/ui/ImgNumber';
import { CommonQipaoModel } from 'com/game/common/CommonQipaoModel';
import { Handler, timer, View, type ViewDescription } from 'engine';
import { changed, type Groups, node } from './example';
import { lists } from './lists';
import { tabs } from './tabs';

/**
 * At font size 20 these 26 full-width characters need about 520 pixels. That is more than twice
 * the 240 given to the scrolling examples, so the text really overflows.
 */
const long = '森林试炼将于今晚八点准时开启，请各位勇士提前做好准备';
/**
 * Several sentences, so that wrapping gives more lines than a box of 80 can hold.
 */
const paragraph = `${long}。试炼期间每胜一场可得金币与声望，连胜三场另有宝箱奖励。`;
/**
 * Mixes colours, an underline, a larger size and a link in one line, so a single text covers all
 * of these.
 */
const markup =
  '<font color="#ffd35c">阿青</font>在<u>迷雾森林</u>击败了<font color="#ff6a5c" size="26">石甲巨人</font>，' +
  '获得<a href="event:item"><font color="#6ce06c">[翠玉戒指]</font></a>';

/**
 * Props replace the defaults, but a replaced key keeps its first position: text stays ahead of
 * width and layoutType even when an example names it last. Keys without a default keep the order
 * in which the example writes them, which is how the two 4AutoWH examples differ. The background
 * makes the extent of the label visible; null takes it away.
 */
const text = (props: object) =>
  node('UILabelEx', { color: '#ffffff', fontSize: 20, bgColor: '#3a4260', text: long, ...props });
/**
 * As in text, innerHTML remains the first key even when an example replaces it, so it precedes
 * width and layoutTypeEx.
 */
const rich = (props: object) => node('GameHTMLDivElementEx', { innerHTML: markup, ...props });
/**
 * An example without wording must pass an empty label, or it gets the default one. Further
 * arguments become children of the button.
 */
const button = (props: object, ...child: ViewDescription[]) =>
  node('GameButton', { label: '确定', ...props }, ...child);
/**
 * Skin comes first, and props may add to it or replace it.
 */
const picture = (skin: string, props: object = {}) => node('Image', { skin, ...props });

/**
 * The digits come from a method call, which a description cannot hold. Hence a function that makes
 * a new image and hands it to draw.
 */
const number = (draw: (number: ImgNumber) => void) => () => {
  const image = new ImgNumber();
  draw(image);
  return image;
};

/**
 * The extra attributes go inside the tag, before its end; left out, they leave only a space. The
 * clip tag must be registered before this markup is parsed, which main does at startup.
 */
const face = (id: string, attributes = '') =>
  `<clip skin="art/res/face/${id}.png" clipX="1" clipY="2" width="40" height="40" autoPlay="true" ${attributes}/>`;

/**
 * An answer may be empty, which shows the case of a bubble with nothing to say. Without a width,
 * undefined is passed on.
 */
const bubble = (answer: string, width?: number) => () => {
  const icon = picture('skins/allMassBtn1.png', { x: 40, y: 48 });
  // Built at once rather than returned as a description, because the bubble needs a living sprite
  // to attach to.
  const place = View.createComp(node('Box', { width: 200, height: 112 }, icon));
  // Child 0 is the icon, the only child of the box, so the bubble belongs to the icon and not to
  // the box. The handler gets false as its last argument and so can be asked for the answer more
  // than once.
  CommonQipaoModel.ins.addQipaoView(
    place.getChildAt(0)!,
    'gallery',
    Handler.create(null, () => answer, null, false),
    60,
    -48,
    width,
  );
  // The box is returned, not the icon, so that the gallery places both together.
  return place;
};

/**
 * The index starts at 0, so adding 1 gives c_style1 to c_style13.
 */
const colors = Array.from({ length: 13 }, (_, i) => `c_style${i + 1}`);
/**
 * Listed one by one, since the numbers have gaps and cannot be counted up like the colours.
 */
const sizes = ['size_1', 'size_4', 'size_7', 'size_8', 'size_11', 'size_12', 'size_13'];

/** The game's widgets in all their states: widget → state → example. */
export const widgets: Groups = {
  GameButton: {
    ...Object.fromEntries(colors.map((color) => [color, button({ color, sizeType: 'size_7' })])),
    ...Object.fromEntries(sizes.map((sizeType) => [sizeType, button({ color: 'c_style1', sizeType })])),
    pressed: changed<GameButton>(button({ color: 'c_style2', sizeType: 'size_1' }), (pressed) => {
      // The state belongs to the button inside the widget, so it is set on the built widget and
      // not through properties.
      pressed.btn.state = 2;
      pressed.TweenScale(false);
    }),
    disabled: button({ color: 'c_style2', sizeType: 'size_1', disabled: true }),
    'long label': button({ color: 'c_style2', sizeType: 'size_1', label: '一键领取全部奖励并返回' }),
    'picture only': button({ skin: 'skins/skins_btn_close1.png', width: 60, height: 60, label: '' }),
    'two states, own size': button({
      skin: 'comm/btn_1.png',
      stateNum: 2,
      width: 94,
      height: 48,
      label: '前往',
      labelSize: 22,
      labelColors: '#F1DFB1',
      labelStroke: 0,
    }),
    'content that shrinks too': button(
      { color: 'c_style1', sizeType: 'size_1', label: '' },
      node('Box', { name: 's_box' }, picture('skins/imgLabelSure.png', { x: 79, y: 20 })),
    ),
  },
  UILabelEx: {
    plain: text({ text: '第一行\\n第二行' }),
    'styled, aligned': text({
      text: '战力等级',
      width: 200,
      height: 50,
      align: 'center',
      valign: 'middle',
      font: 'FZCuYuan-M03S',
      fontSize: 28,
      bold: true,
      stroke: 4,
      strokeColor: '#5386c6',
      underline: true,
    }),
    'word wrap': text({ text: paragraph, width: 240, wordWrap: true, leading: 4 }),
    '1HScroll': text({ layoutType: '1HScroll', width: 240, height: 30 }),
    '2VScroll': text({ layoutType: '2VScroll', width: 240, height: 80, text: paragraph + paragraph }),
    '2VScroll, at the end': changed<UILabelEx>(
      text({ layoutType: '2VScroll', width: 240, height: 80, text: paragraph }),
      (label) => timer.frameOnce(3, label, label.scrollTo, [0, 999]),
    ),
    '3HorseLamp': text({ layoutType: '3HorseLamp', width: 240, height: 24 }),
    '3HorseLamp, centred': text({ layoutType: '3HorseLamp', width: 240, height: 24, align: 'center' }),
    '3HorseLamp, short': text({ layoutType: '3HorseLamp', width: 240, height: 24, text: '无需滚动' }),
    '4AutoWH': text({ layoutType: '4AutoWH', width: 240, height: 30 }),
    '4AutoWH, height first': text({ width: 240, height: 30, layoutType: '4AutoWH', text: '合适的文字' }),
    'shrinks to its text': text({ width: 240, height: 90, autoGoTop: true, text: '短文本' }),
  },
  GameHTMLDivElementEx: {
    plain: rich({ width: 260 }),
    centred: rich({ width: 260, align: 'center', leading: 4 }),
    '1HScroll': rich({ layoutTypeEx: 1, width: 260, height: 30 }),
    '2VScroll': rich({ layoutTypeEx: 2, width: 260, height: 60, innerHTML: `${markup}<br/>${markup}` }),
    '3HorseLamp': rich({ layoutTypeEx: 3, width: 260, height: 24 }),
    '4AutoWH': rich({ layoutTypeEx: 4, width: 260, height: 30, innerHTML: `${markup}，${markup}` }),
    'faces and a player': rich({
      width: 260,
      innerHTML:
        `<htmlplayerelement playername="小叶" playerid="123456789012345" fightnum="5000"/>：一起去冒险吧` +
        `${face('01', 'isClip="1" clipYOffset="-10"')}等你${face('03')}`,
    }),
    'markup that cannot be read': () => {
      // Made by hand, since a plain description would let an error from the markup escape and stop
      // the layout of the examples after it.
      const box = new GameHTMLDivElementEx();
      // Stands outside the try, so the box has its width even if the markup fails.
      box.width = 260;
      try {
        // The quote after the colour is not closed, so the rest of the text falls into the
        // attribute, and the closing tag is missing as well.
        box.innerHTML = '<font color="#ff0000>没有结尾的标签';
      } catch {
        // The text shows as it stands.
      }
      // Reached with or without an error, so the gallery gets a box in both cases.
      return box;
    },
  },
  GameHTMLDivElement: {
    plain: node('GameHTMLDivElement', { width: 260, height: 60, innerHTML: markup }),
  },
  ImgNumber: {
    gold: number((image) => image.setNumber('12580', 'gold', -3)),
    'battle score': number((image) => image.setNumber(128_560, 'comm/equip_preview_Tips', -20, false, '', false, 42)),
    'signs and units': number((image) => image.setNumber('+35%', 'gold')),
    'player level': number((image) => image.setNumber(86, 'skins/level_num', -3, false, '', false, 18, 22)),
    'to the left': number((image) => {
      // Set before the number, so that it is already in force when the digits are laid out.
      image.align = 'right';
      image.setNumber('12580', 'gold', -3);
    }),
    rolling: number((image) => image.setNumberScroll('305', 'gold', -3)),
  },
  HBox2: Object.fromEntries(
    ['none', 'top', 'middle', 'bottom'].map((align) => [
      align,
      node(
        'HBox2',
        { space: 6, align },
        picture('comm/icon_main_coin.png'),
        text({ text: '1280', width: 200 }),
        picture('comm/icon_main_diamond.png', { scaleX: -1 }),
        text({ text: '66', fontSize: 32 }),
      ),
    ]),
  ),
  AutoBox: {
    'ground behind a label': node(
      'Box',
      {},
      picture('skins/name_bg.png', { width: 20, height: 20, sizeGrid: '8,8,8,8' }),
      text({ x: 30, y: 10, text: '底图随文字变宽', bgColor: null }),
      node('AutoBox', {
        targetNode: 0,
        srcNode: 1,
        sRateWidth: 1,
        sRateHeight: 1,
        fixedWidth: 40,
        fixedHeight: 16,
      }),
    ),
  },
  MirrorImage: {
    'above and below': node('MirrorImage', { skin: 'skins/skins_arrow_up.png', isVertical: true }),
    'own width, grid': node('MirrorImage', { skin: 'skins/skins_btn_return.png', width: 200, sizeGrid: '0,20,0,20' }),
    'left and right': node('MirrorImage', { skin: 'skins/skins_btn_return.png' }),
  },
  UIImageEx: {
    'own size': node('UIImageEx', { skin: 'skins/skins_biaoti.png' }),
    stretched: node('UIImageEx', { skin: 'skins/skins_biaoti.png', width: 200, height: 30 }),
    rolling: node('UIImageEx', { skin: 'skins/skins_biaoti.png', width: 200, autoRoll: true }),
  },
  MaskBox: {
    Rect: node(
      'MaskBox',
      { width: 80, height: 80, maskVal1: 60, maskVal2: 50, maskOffsetX: 10, maskOffsetY: 10 },
      picture('skins/skins_head.png', { width: 80, height: 80 }),
    ),
    Circle: node(
      'MaskBox',
      { width: 80, height: 80, maskOffsetX: 40, maskOffsetY: 40, maskType: 'Circle' },
      picture('skins/skins_head.png', { width: 80, height: 80 }),
    ),
  },
  CommonQipaoView: {
    'with a text': bubble('可集结'),
    wide: bubble('联盟集结已经开启', 200),
    'nothing to say': bubble(''),
  },
  ...tabs,
  ...lists,
};
