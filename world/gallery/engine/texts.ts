/*
 * Shows plain and rich text in many styles and languages. Language, text direction and translation
 * are static settings on the text classes, shared by the whole page. `under` therefore swaps them
 * in, builds and measures one example, and puts the earlier values back before returning. The
 * language table feeds both the plain and the rich group, so the two can be compared sentence by
 * sentence.
 */
import { HTMLDivElement, type Label, type Sprite, Text, View } from 'engine';
import { changed, type Example, type Groups, node } from '../example';

const HEAD = 'skins/skins_head.png';
const GROUND = '#3a4260';

const text = (words: string, props: object = {}) =>
  node('Label', { text: words, color: '#ffffff', fontSize: 22, ...props });

const rich = (markup: string, width = 260, style: Partial<HTMLDivElement['style']> = {}) =>
  changed<HTMLDivElement>(node('HTMLDivElement', { width, height: 30 }), (box) => {
    // Merged before the markup is assigned, so that the layout uses it. `style` comes last and
    // wins over the default colour and size.
    Object.assign(box.style, { color: '#ffffff', fontSize: 22, ...style });
    box.innerHTML = markup;
  });

/**
 * The first three are static fields of `Text`; `isGlobalPlat` belongs to `HTMLDivElement`, which
 * also gets a copy of `Language`.
 */
interface Rules {
  Language: string | null;
  RightToLeft: boolean;
  langPacks: Record<string, string> | null;
  isGlobalPlat: boolean;
}

/**
 * Writes to the classes themselves, so the effect reaches every text laid out from then on. It
 * takes the full set of rules, which lets the same function apply and restore.
 */
function setRules({ isGlobalPlat, ...rules }: Rules) {
  Object.assign(Text, rules);
  Object.assign(HTMLDivElement, { isGlobalPlat, Language: rules.Language });
}

/** Laid out by other rules than the rest of the page. */
const under =
  (rules: Partial<Rules>, example: Example): Example =>
  () => {
    const { Language, RightToLeft, langPacks } = Text;
    const before = { Language, RightToLeft, langPacks, isGlobalPlat: HTMLDivElement.isGlobalPlat };
    // Rules that the example does not name keep their present value: with `{ RightToLeft: true }`
    // the language stays as it was.
    setRules({ ...before, ...rules });
    // An example may be a builder or a description, and both have to be built here, while the
    // special rules are in force.
    const sprite: Sprite = typeof example === 'function' ? example() : View.createComp(example);
    // Called for its side effect; the result is dropped. Text is laid out when its measurements
    // are first needed, so without this line that could happen after the rules are back to normal.
    sprite.getBounds();
    // Everything since the rules were changed ran synchronously, so no other code of the page was
    // laid out in between.
    setRules(before);
    return sprite;
  };

/** A text of each language as markup. */
const languages: Record<string, [code: string, markup: string]> = {
  Chinese: ['zh', '森林深处的<u>铁匠铺</u>重新开张了，带上矿石来吧！'],
  'Chinese with words': ['zh', '获得一把<u>Dragon Sword</u>，攻击力提升250点'],
  'traditional Chinese': ['zh_tw', '森林深處的<u>鐵匠鋪</u>重新開張了，帶上礦石來吧！'],
  English: ['en', 'The <u>forge</u> in the deep forest has opened again.'],
  Vietnamese: ['vn', 'Lò rèn trong <u>rừng sâu</u> đã mở cửa trở lại, mời bạn ghé thăm.'],
  Thai: ['td', '<u>โรงตีเหล็ก</u>ในป่าลึก เปิดอีกครั้งแล้ว'],
  Japanese: ['jp', '森の奥の<u>鍛冶屋</u>がまた開きました。'],
};
/**
 * Turns one recipe into a group with an entry per language. `example(markup)` runs on import, but
 * the language is set only when the entry is built. The captions become object keys, so they have
 * to stay unique.
 */
const inAllLanguages = (example: (markup: string) => Example) =>
  Object.fromEntries(
    Object.entries(languages).map(
      ([name, [code, markup]]) => [name, under({ Language: code }, example(markup))] as const,
    ),
  );

/**
 * The box of 120 by 90 is larger than two lines of 22 pixel text, which leaves room for the
 * alignment to show.
 */
const aligned = (align: string, valign: string) =>
  text('两行\n文字', { width: 120, height: 90, align, valign, bgColor: GROUND });

/**
 * In 'several lines' the doubled backslash puts a backslash and the letter n into the string;
 * 'wide lines' contains a real line break. The plain language lines strip tags with a non-greedy
 * pattern: `The <u>forge</u> in` becomes `The forge in`, where a greedy one would swallow the word
 * as well.
 */
export const texts: Groups = {
  'Plain text': {
    'several lines': text('开启宝箱\\nOpen the box\\nMở rương báu\\nเปิดกล่องสมบัติ'),
    bold: text('第一章', { bold: true }),
    italic: text('第一章', { italic: true }),
    'the other family': text('第一章', { font: 'FZCuYuan-M03S' }),
    outlined: text('第一章', { fontSize: 34, stroke: 5, strokeColor: '#4a2a7a', color: '#ffe08a' }),
    underlined: text('查看详情', { underline: true, underlineColor: '#ffd35c' }),
    'ground, border, padding': text('背包已满', { bgColor: GROUND, borderColor: '#8a96c8', padding: '8,16,8,16' }),
    'picture letters': text('128.5万', { font: 'score' }),
    translated: under({ langPacks: { 开始: 'Start' } }, text('开始')),
    password: text('secret', { isPassword: true }),
    'left, top': aligned('left', 'top'),
    'center, middle': aligned('center', 'middle'),
    'right, bottom': aligned('right', 'bottom'),
    'wide lines': text('第一行\n第二行', { leading: 16 }),
    'overflow hidden': text('这一行太长了，放不下', { width: 140, height: 30, overflow: 'hidden', bgColor: GROUND }),
    'overflow scroll': changed<Label>(
      text('第一行\n第二行\n第三行\n第四行', { width: 140, height: 60, overflow: 'scroll', bgColor: GROUND }),
      (label) => (label.scrollY = 12),
    ),
    'shrinks into its box': node('AutoFitLabel', {
      text: '这段文字会自动缩小直到放得下',
      color: '#ffffff',
      bgColor: GROUND,
      width: 140,
      height: 44,
      fontSize: 30,
    }),
  },
  'Lines of plain text': inAllLanguages((markup) =>
    text(markup.replace(/<.*?>/g, ''), { width: 200, wordWrap: true, bgColor: GROUND }),
  ),
  'Lines of rich text': {
    ...inAllLanguages((markup) => rich(markup, 200)),
    'right to left': under({ RightToLeft: true }, rich('הנפחייה ביער העמוק נפתחה שוב', 200)),
  },
  'Rich text': {
    'colours and sizes': rich('<font color="#ffd35c">阿青</font>获得<font color="#6ce06c" size="30">翠玉戒指</font>'),
    'bold, italic, underlined': rich('<b>粗体</b> <i>斜体</i> <u>下划线</u>'),
    outlined: rich('<font stroke="4" strokeColor="#b03a4a">首领来袭</font>'),
    'kept spaces and signs': rich('攻击   +25 &lt;3&amp;4&gt;'),
    'spaces around colours': under({ isGlobalPlat: true }, rich('You get<font color="#ffd35c">25</font>coins')),
    link: rich('<a href="event:item"><font color="#8ad0ff"><u>点我看看</u></font></a>'),
    'coloured ground': rich('前往<span style="backgroundColor:#7a3a5a">迷雾森林东面的港口</span>集合', 200),
    'picture in a line': rich(`队长 <img src="${HEAD}" width="36" height="36"/> 上线了`),
    'linked picture': rich(`<a href="event:head"><img src="${HEAD}"/></a>`),
    'aligned blocks': rich('<p>左边</p><p align="center">中间</p><p align="right">右边</p>', 200),
    'wide letters and lines': rich('第一行<br/>第二行', 200, { letterSpacing: 8, leading: 20 }),
    'lines of one height': rich('小字<br/><font size="36">大字</font><br/>小字', 200, { lineHeight: 44, leading: 0 }),
    'small beside large': rich('<font size="36">大</font><font valign="top">上</font>下', 200, { valign: 'middle' }),
  },
};
