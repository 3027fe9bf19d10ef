/*
 * Follows markup from parsed nodes through styles to the place of single characters, and checks
 * links, pictures and coloured grounds on top of that. Most cases build a box with boxOf and read
 * its characters back through wordsOf, linesOf or textsOf. With characters of 20 by 20 the
 * expected numbers can be worked out by hand: the third character of a plain line stands at x 40,
 * the second line at y 20. Static settings, the stage and the timer are shared between cases, so
 * the hooks below reset the settings and empty the stage.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import {
  Browser,
  CSSStyle,
  HTMLChar,
  HTMLDivElement,
  HTMLElement,
  HTMLImageElement,
  Layout,
  type LayoutEntry,
  Loader,
  type MarkupElement,
  Rectangle,
  Sprite,
  stage,
  Text,
  Texture,
  timer,
} from '../index';
import { parseMarkup } from './parseMarkup';

// Nothing measures here: a character is 20 by 20.

beforeEach(() => {
  vi.spyOn(Browser, 'now').mockReturnValue(0);
});

// These settings are static and outlive a case. A language or RightToLeft left behind would change
// how the next case breaks and places its lines.
afterEach(() => {
  vi.restoreAllMocks();
  HTMLDivElement.Language = null;
  HTMLDivElement.isGlobalPlat = false;
  Text.langPacks = null;
  Text.RightToLeft = false;
  stage.removeChildren();
  stage.clearListeners('link');
});

/**
 * The style is set before the markup because elements inherit their look while they are built.
 * Leading is 0 unless a case passes its own, which wins as the later source of the assign. A width
 * of 0 leaves the box without a width of its own.
 */
function boxOf(markup: string, width = 0, style: Partial<CSSStyle> = {}): HTMLDivElement {
  const box = new HTMLDivElement();
  box.setSize(width, 0);
  Object.assign(box.style, { leading: 0 }, style);
  box.innerHTML = markup;
  return box;
}

/** The characters of all elements in it, in reading order. */
function wordsOf(element: HTMLElement): HTMLChar[] {
  // An element's own characters come before those of its children. That is reading order, since an
  // element holds only the text it begins with, and buildElements wraps later texts in elements of
  // their own.
  const inner = element._children.filter((child) => child instanceof HTMLElement);
  return [...(element._getWords() ?? []), ...inner.flatMap(wordsOf)];
}

/** The text as it stands in lines, each with the x of its first character. */
function linesOf(box: HTMLElement): [string, number][] {
  // Characters with the same y count as one line, and the map keeps the lines in the order they
  // were first met. Items of one line that stand at different heights would come out as separate
  // lines here.
  const lines = new Map<number, [string, number]>();
  for (const { char, x, y } of wordsOf(box)) {
    const line = lines.get(y);
    if (line) line[0] += char;
    else lines.set(y, [char, x]);
  }
  return [...lines.values()];
}

const textsOf = (box: HTMLElement) => linesOf(box).map(([text]) => text);

describe('markup', () => {
  const node = (tag: string, attributes: Record<string, string>, ...children: unknown[]) => ({
    tag,
    attributes: Object.entries(attributes),
    children,
  });

  // In the tag left open, the end of b also closes the i inside it, so c lands beside b and not in
  // it. In the entities, an unknown name and a number beyond the last code point stay as written.
  it.each([
    [
      'quotes and blanks',
      `<FONT color = '#fff' size="20">a</FONT>`,
      [node('font', { color: '#fff', size: '20' }, 'a')],
    ],
    ['a tag left open', '<b>a<i>b</b>c', [node('b', {}, 'a', node('i', {}, 'b')), 'c']],
    ['a stray end tag', 'a</font></br>b', ['a', 'b']],
    ['a break in any form', 'a<br>b<br/>c', ['a', node('br', {}), 'b', node('br', {}), 'c']],
    ['entities', '&lt;b&gt; &amp;&quot;&#20013;&#x4e2d;&bad;&#9999999999;', ['<b> &"中中&bad;&#9999999999;']],
    ['white space', 'a \t b&nbsp;&#160; c \n\n d', ['a b   c\nd']],
    ['a sign that opens no tag', '1 < 2 <3 a<<b>c', ['1 < 2 <3 a<', node('b', {}, 'c')]],
    ['an end sign in an attribute', `<a href="event:a>b">c</a>`, [node('a', { href: 'event:a>b' }, 'c')]],
    ['a comment', 'a<!-- <b> -->b', ['ab']],
  ])('reads %s', (_, markup, nodes) => {
    expect(parseMarkup(markup)).toEqual(nodes);
  });

  // A quote without its partner fits no part of the tag pattern, so even the second text is
  // refused, although an end sign follows later.
  it.each(["a<font color='#fff", "<font color='#fff>a</font>", '<b'])('refuses %s', (markup) => {
    expect(() => new HTMLDivElement().appendHTML(markup)).toThrow('unfinished tag');
  });

  // The attributes aim at methods, tree links and the prototype. The good colour in the same style
  // text must still arrive, and isClip must stay readable as a plain value. Layout and emptying
  // the box afterwards show that the methods and the child list survived.
  it('sets looks, and never methods, inner members or what the tree relies on', () => {
    const box = boxOf(
      `<span layout='x' destroy='x' _children='x' parent='x' destroyed='true' graphics='x' timer='x' __proto__='x'` +
        ` constructor='x' isClip='1' onclick='x' style='color:#ff0000;layout:x;owner:x;constructor:x'>a</span>`,
    );
    const [span] = box._children as HTMLElement[];
    expect([span.parent, span.destroyed, span.color, span.getValue('isClip')]).toEqual([box, false, '#ff0000', '1']);
    expect(() => box.layout()).not.toThrow();
    box.innerHTML = '';
    expect([box.childCount, box.contextHeight]).toEqual([0, 0]);
  });

  it('passes the look on to inner elements', () => {
    const box = boxOf(`<font color='#00ff00' size='30'>a<b size='' color='undefined'>b</b></font><u>c</u>d`);
    // The b has an empty size and a colour that is no colour, so it keeps the 30 and the green of
    // the font around it and adds only bold.
    const looks = wordsOf(box).map(({ style }) => [style.color, style.fontSize, style.bold, style.underLine]);
    expect(looks).toEqual([
      ['#00ff00', 30, false, 0],
      ['#00ff00', 30, true, 0],
      ['#000000', 20, false, 1],
      ['#000000', 20, false, 0],
    ]);
    // The fourth character is d, which set no colour of its own, so a later change of the box
    // still reaches it.
    box.style.color = '#0000ff';
    expect(wordsOf(box)[3].style.color).toBe('#0000ff');
  });

  it.each([
    ['fontSize', 30, ['', 'big', 'undefined']],
    ['stroke', 2, ['', 'thick']],
    ['lineHeight', 40, ['', 'normal']],
    ['bold', true, ['', 'heavy']],
    ['wordWrap', true, ['']],
    ['color', '#00ff00', ['', '#ff', 'undefined', 'null', '00ff00']],
    ['strokeColor', 'rgb(1, 2, 3)', ['', '#12345']],
    ['fontFamily', 'Arial', ['', ' ']],
    ['align', 'right', ['', 'justify']],
    ['float', 'left', ['', 'up']],
    ['padding', [1, 2, 3, 4], ['', '1 auto']],
    ['hitAddHight', new Rectangle(1, 6, 2, 6), ['', 'wide']],
  ] as const)('reads a %s, and lets a text that is none change nothing', (name, value, unreadable) => {
    const style = new CSSStyle();
    const text = value instanceof Rectangle ? '1,6,2,6' : String(value);
    // One style serves the whole loop: the readable text comes first and sets the value, and each
    // unreadable text after it must leave that value standing. The text is part of the comparison
    // so that a failure shows which one broke it.
    for (const markup of [text, ...unreadable]) {
      style.setValue(name, markup);
      expect([markup, style[name]]).toEqual([markup, value]);
    }
  });

  it('shows the translation of a whole markup', () => {
    // The key is the markup with its tags, not the bare text, so the lookup has to happen before
    // parsing.
    Text.langPacks = { '<b>开始</b>': 'Start' };
    expect(textsOf(boxOf('<b>开始</b>'))).toEqual(['Start']);
  });

  it('gives tags to classes of others', () => {
    // It extends Sprite and not HTMLElement, which shows that a registered class needs only the
    // members of MarkupElement.
    class Face extends Sprite implements MarkupElement {
      style = new CSSStyle();
      URI = null;
      innerTEXT = '';
      skin = '';
      $isShown = false;
      _addToLayout(list: LayoutEntry[]) {
        list.push(this);
      }
      _layoutLater() {}
    }
    HTMLElement.registerTag('Face', Face);
    const box = boxOf(`ab<face skin='1.png' $isShown='true' width='40' height='40' isClip='1' clipYOffset='5'/>c`);
    const face = box._children.find((child) => child instanceof Face)!;
    expect([face.skin, face.$isShown]).toEqual(['1.png', false]);
    // The face follows two characters, hence x 40, and clipYOffset puts it at y 5. As a flat box
    // it counts in width, 40 + 40 + 20 = 100, but its height of 40 leaves the line at 20.
    expect([face.x, face.y, box.contextWidth, box.contextHeight]).toEqual([40, 5, 100, 20]);
  });
});

describe('spaces', () => {
  it('keeps every one of them', () => {
    expect(textsOf(boxOf(' a   b <b> c</b> '))).toEqual([' a   b  c ']);
  });

  // A space is added only where a font or span touches other text: none after a colon or before an
  // opening bracket, none between two runs, none around a b, and no second one where a space
  // already stands.
  it.each([
    ['get<font>5</font>gold', 'get&nbsp;<font>5</font>&nbsp;gold'],
    ['cost:<font>5</font>(max)', 'cost:<font>5</font>(max)'],
    ['<span>a</span><span>b</span>)', '<span>a</span><span>b</span>&nbsp;)'],
    ['a&nbsp;<font>5</font> b', 'a&nbsp;<font>5</font>&nbsp;b'],
    ['&nbsp;a<font>5</font>', '&nbsp;a&nbsp;<font>5</font>'],
    ['a\u00a0<font>5</font>', 'a&nbsp;<font>5</font>'],
    ['a<b>5</b>c', 'a<b>5</b>c'],
  ])('parts coloured runs: %s', (given, expected) => {
    HTMLDivElement.isGlobalPlat = true;
    expect(HTMLDivElement.blackReplace(given)).toBe(expected);
    HTMLDivElement.isGlobalPlat = false;
    // With the setting off nothing is added; the spaces already there merely become entities.
    expect(HTMLDivElement.blackReplace(given)).toBe(given.replace(/[ \u00a0]/g, '&nbsp;'));
  });
});

describe('lines', () => {
  // The number is the line width in characters. For "hello world" at 8, "hello " takes 6 and
  // "world" would need 5 more, so the word moves down whole. In the row of the sign, abc does not
  // fit behind two signs and pulls the second one down with it. A line feed stays as the last
  // character of the line it ends.
  it.each([
    ['a word moves down, its space stays', 'en', 'hello world', 8, ['hello ', 'world']],
    ['an apostrophe parts no word', 'en', "I don't know", 6, ['I ', "don't ", 'know']],
    ['a word longer than the line is cut', 'en', 'abcdefgh', 5, ['abcde', 'fgh']],
    ['Chinese breaks anywhere', 'zh', '获得经验装备', 4, ['获得经验', '装备']],
    ['a sign takes the word after it along', 'zh', '获得abc', 4, ['获', '得abc']],
    ['Vietnamese words stay whole', 'vn', 'xin chữệữ', 7, ['xin ', 'chữệữ']],
    ['by its second code too', 'aaa', 'xin chữệữ', 7, ['xin ', 'chữệữ']],
    ['other languages part them', 'en', 'xin chữệữ', 7, ['xin chữ', 'ệữ']],
    ['breaks and line feeds', 'zh', 'a<br/>b\nc', 9, ['a', 'b\n', 'c']],
  ])('%s', (_, language, markup, characters, lines) => {
    HTMLDivElement.Language = language;
    expect(textsOf(boxOf(markup, characters * 20))).toEqual(lines);
  });

  it('hangs out the space that starts a line', () => {
    expect(linesOf(boxOf('获得经 验', 60))).toEqual([
      ['获得经', 0],
      [' 验', -10],
    ]);
  });

  // "abc " fills the 80 with its space, so the first line never moves. "ab" leaves 40 free, which
  // gives 20 when centred and 40 at the right. Two lines with leading 5 are 20 + 5 + 20 = 45 high,
  // and aligning adds the last 5.
  it('aligns, and then counts the leading after the last line', () => {
    const at = (align: CSSStyle['align']) => linesOf(boxOf('abc ab', 80, { align, leading: 5 })).map(([, x]) => x);
    expect([at('left'), at('center'), at('right')]).toEqual([
      [0, 0],
      [0, 20],
      [0, 40],
    ]);
    expect(boxOf('a<br/>b', 80, { leading: 5 }).contextHeight).toBe(45);
    expect(boxOf('a<br/>b', 80, { leading: 5, align: 'center' }).contextHeight).toBe(50);
  });

  it('reads an alignment that it does not know as none', () => {
    expect(linesOf(boxOf(`<p align='justify' valign='baseline'>ab</p>`, 200))).toEqual([['ab', 0]]);
  });

  // The widest line, 80, serves as the width, so the line of 40 is shifted by (80 - 40) / 2 = 20.
  it('centres a text that has no width of its own on itself', () => {
    expect(linesOf(boxOf('abcd<br/>ab', 0, { align: 'center' }))).toEqual([
      ['abcd', 0],
      ['ab', 20],
    ]);
  });

  it.each([
    ['top', 0],
    ['middle', 20],
    ['bottom', 20],
  ])('stands small text at the %s of its line', (valign, y) => {
    const box = boxOf(`<img width='40' height='40'/><font valign='${valign}'>a</font>`, 200, { valign: 'middle' });
    expect(wordsOf(box)[0].y).toBe(y);
  });

  it('gives blocks lines of their own, with room to align in', () => {
    const box = boxOf(`ab<p align='center'>cd</p>ef<p>gh</p>`, 200);
    const blocks = box._children.filter((child) => child instanceof HTMLElement && child.style.block) as HTMLElement[];
    expect(blocks.map(({ x, y }) => [x, y])).toEqual([
      [0, 20],
      [0, 60],
    ]);
    // The block takes the full 200 although its text is 40 wide, so centring gives (200 - 40) / 2
    // = 80.
    expect(wordsOf(blocks[0])[0].x).toBe(80);
    expect([wordsOf(box)[4].y, box.contextHeight]).toEqual([40, 80]);
  });

  it('adds nothing above and below blocks but the leading between them', () => {
    const box = boxOf(`<p>ab</p><p align='center'>cd</p><p>ef</p>`, 200, { leading: 10 });
    // Three lines of 20 and two gaps of 10 make 80. The centred block brings no leading of its own
    // after its last line.
    expect([...(box._children as Sprite[]).map(({ y }) => y), box.contextHeight]).toEqual([0, 30, 60, 80]);
  });

  it('adds no line for a line feed where one starts anyway', () => {
    // Four lines and three gaps: 4 * 20 + 3 * 5 = 95. Either line feed would add another 25 if it
    // opened a line.
    expect(boxOf('<p>a</p>\n<p>b</p>c<br/>\nd', 200, { leading: 5 }).contextHeight).toBe(95);
  });

  it('gives flat boxes the least line height', () => {
    const face = `<img isClip='1' width='40' height='40'/>`;
    expect([boxOf(face).contextHeight, boxOf(face, 0, { minLineHeight: 20 }).contextHeight]).toEqual([0, 20]);
  });

  it('grows in height and keeps its width', () => {
    // Made without boxOf, so the default leading stays, and ten lines come to 300, or 30 each.
    const box = new HTMLDivElement();
    expect([box.width, box.height]).toEqual([200, 200]);
    box.innerHTML = 'a<br/>'.repeat(10);
    expect([box.width, box.height, box.contextWidth, box.contextHeight]).toEqual([200, 300, 20, 300]);
  });

  it('mirrors right-to-left lines', () => {
    Text.RightToLeft = true;
    expect(wordsOf(boxOf('ab', 100)).map(({ x }) => x)).toEqual([80, 60]);
  });

  it('lays out once more at the end of a frame in which the look changed', () => {
    const box = boxOf('ab', 200);
    // Runs the layout that building the box may have asked for, so that the spy counts only what
    // the two changes below cause.
    timer.update();
    const layout = vi.spyOn(Layout, '_multiLineLayout');
    box.style.letterSpacing = 5;
    box.width = 100;
    timer.update();
    expect([layout.mock.calls.length, wordsOf(box)[1].x]).toEqual([1, 25]);
  });
});

describe('links, pictures, colours', () => {
  it('raises the address and runs nothing', () => {
    const heard: string[] = [];
    stage.on('link', null, (address: string) => heard.push(address));
    const box = stage.addChild(boxOf(`a<a href='javascript:alert(1)'><font style='hitAddHight:1,6,2,6'>b</font></a>`));
    const [plain, linked] = wordsOf(box);
    // The area grows by 1 left, 6 above, 2 right and 6 below the character: 20 + 1 + 2 = 23 wide
    // and 20 + 6 + 6 = 32 high, starting at -1, -6.
    expect([plain.sprite, linked.sprite!.x, linked.sprite!.hitArea]).toEqual([null, 20, new Rectangle(-1, -6, 23, 32)]);
    linked.sprite!.event('click');
    expect(heard).toEqual(['javascript:alert(1)']);
    linked.style.hitAddHight = new Rectangle(5, 5, 5, 5);
    timer.update();
    expect(linked.sprite!.hitArea).toEqual(new Rectangle(-5, -5, 30, 30));
  });

  it('takes the size of a picture where markup gives none', () => {
    const picture = new Texture(null, 0, 0, 60, 30);
    Loader.cacheRes('a.png', picture);
    const box = boxOf(`<img src='a.png'/><img src='a.png' width='40'/>b`);
    const pictures = box._children as HTMLImageElement[];
    // The second picture gives only a width, and its height still comes from the texture: 30, not
    // scaled down along with the width.
    expect(pictures.slice(0, 2).map(({ x, width, height }) => [x, width, height])).toEqual([
      [0, 60, 30],
      [60, 40, 30],
    ]);
    expect(pictures[1].graphics.commands).toMatchObject([{ texture: picture, width: 40, height: 30 }]);
    expect(box.contextWidth).toBe(120);
  });

  it('fills the ground of a coloured run line by line, behind the text', () => {
    const box = boxOf(`a<span style='backgroundColor:#ff0000'>获得经</span>`, 60);
    // The ground is the first child, which puts it behind the text. Its first outline starts at x
    // 20, behind the a; the second covers the one character that moved down.
    const bounds = (box._children[0] as Sprite).graphics.commands.map(
      (command) => 'points' in command && command.points,
    );
    expect(bounds).toEqual([
      [20, 0, 60, 0, 60, 20, 20, 20],
      [0, 20, 20, 20, 20, 40, 0, 40],
    ]);
    box.innerHTML = 'a';
    expect(box.childCount).toBe(1);
    box.innerHTML = `a<p style='backgroundColor:#ff0000'>b</p>`;
    expect(box._bgClrLayer!.graphics.getBounds()).toEqual(new Rectangle(0, 20, 20, 20));
  });
});
