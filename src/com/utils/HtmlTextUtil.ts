import { GameHTMLDivElementEx } from 'com/common/component/GameHTMLDivElementEx';
import { HtmlTextParam } from 'com/f1/ui/HtmlTextParam';
import { type CSSStyle, HTMLDivElement, type Node } from 'engine';
import { bracketsToMarkup } from './colorMarks';
import { textFont } from './fonts';

type Align = CSSStyle['align'];

/** What all rich-text elements have, the engine's and the game's. */
interface StyledElement {
  readonly style: Pick<CSSStyle, 'fontFamily' | 'fontSize' | 'color' | 'align' | 'wordWrap'>;
  /** Text outside of markup. */
  innerTEXT?: string;
}

/** Writes markup, and makes the elements that show it. The texts given are markup themselves. */
export class HtmlTextUtil {
  /** Names and texts of players are no markup. */
  static escape(text: string): string {
    return text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');
  }

  /** The text of markup, also of such as cannot be read. */
  static withoutTags(markup: string): string {
    return markup.replace(/<\/?[a-z][^>]*(?:>|$)/gi, '');
  }

  /** Markup as a plain label shows it: without tags, with plain spaces, and no longer escaped. */
  static plainText(markup: string): string {
    return HtmlTextUtil.withoutTags(markup).replaceAll('&nbsp;', ' ').replaceAll('&lt;', '<').replaceAll('&amp;', '&');
  }

  static wrapCue(text: string): string {
    return `<font color = '#ffffff'>${text}</font>`;
  }
  /** Dark text for message boxes. */
  static addCue(text: string): string {
    return `<font color = '#092836'>${text}</font>`;
  }

  static fontSize(text: string, size = 22): string {
    return `<font size='${size}'>${text}</font>`;
  }
  static font(text: string, color: string, size = 22): string {
    return `<font color='${color}' size='${size}'>${text}</font>`;
  }
  static fontBr(text: string, color: string, size = 22): string {
    return `${HtmlTextUtil.font(text, color, size)}\n`;
  }
  static font2(text: string, color: string, strokeColor = '#1e150a'): string {
    return `<span style='color:${color};strokeColor:${strokeColor}'>${text}</span>`;
  }
  static span(text: string, color: string, size = 22, valign: CSSStyle['valign'] = 'top'): string {
    return `<span color='${color}' size='${size}' valign='${valign}' >${text}</span>`;
  }
  static leading(text: string, spacing = 4): string {
    return `<textformat leading='${spacing}'>${text}</textformat>`;
  }
  static color(text: string | number, color: string): string {
    return `<font color='${color}'>${text}</font>`;
  }

  static br(text: string): string {
    return `${text}<br/>`;
  }
  static bold(text: string): string {
    return `<b>${text}</b>`;
  }
  static under(text: string): string {
    return `<u>${text}</u>`;
  }
  static center(text: string): string {
    return `<p align='center'>${text}</p>`;
  }
  static right(text: string): string {
    return `<p align='right'>${text}</p>`;
  }
  static left(text: string): string {
    return `<p align='left'>${text}</p>`;
  }

  /** A link that raises the event text. */
  static link(text: string, event = '', _flag = false): string {
    return `<a href='event:${event}'>${text}</a>`;
  }
  /** A run in a style of its own; with a record, a link that asks for what the record says. */
  static styledLink(text: string, style: string, target: Record<string, string> | null): string {
    const href = target ? ` href='${JSON.stringify(target)}'` : '';
    return `<span style='${style}'${href}>${text}</span>`;
  }
  static linkcolor(text: string, event = '', _flag = true, color = '#00ff00', size = 22): string {
    return HtmlTextUtil.link(HtmlTextUtil.font(text, color, size), event);
  }

  /** Colour marks of config texts. */
  static replaceTableHtml(text: string): string {
    return bracketsToMarkup(text);
  }

  static getHtmlTextElement(param = new HtmlTextParam()): HTMLDivElement {
    const element = new HTMLDivElement();
    const { font, fontSize, wordWrap, color, align } = param;
    Object.assign(element.style, { fontFamily: font, fontSize, wordWrap, color, align });
    return element;
  }

  /** A box that can scroll: layout 1 sideways, 2 up and down, 3 as a marquee; 4 fits its text instead. */
  static getHtmlTextElementEx(param = new HtmlTextParam(), layoutType = 0): GameHTMLDivElementEx {
    const { font, fontSize, wordWrap, color, align } = param;
    const box = Object.assign(new GameHTMLDivElementEx(), { font, fontSize, wordWrap, color, align });
    box.layoutTypeEx = layoutType;
    return box;
  }

  static createHtmlText(
    x: number,
    y: number,
    width: number,
    height: number,
    parent: Node,
    fontSize: number,
    color: string,
    strokeColor: string,
    markup = '',
    align: Align = 'left',
    wordWrap = true,
    font = textFont,
  ): HTMLDivElement {
    const element = HtmlTextUtil.getHtmlTextElement();
    element.pos(x, y);
    element.setSize(width, height);
    HtmlTextUtil.setHtmlTextStyle(element, fontSize, color, strokeColor, align, wordWrap, font);
    element.innerHTML = markup;
    return parent.addChild(element);
  }

  /** Callers that want an outline set it on the style themselves. */
  static setHtmlTextStyle(
    element: StyledElement,
    fontSize: number,
    color: string,
    _strokeColor: string,
    align: Align | '',
    wordWrap = true,
    font = textFont,
  ) {
    Object.assign(element.style, { fontFamily: font, fontSize, color });
    if (align) element.style.align = align;
    if (element.innerTEXT) element.innerTEXT = '';
    element.style.wordWrap = wordWrap;
  }
}
