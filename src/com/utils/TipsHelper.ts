import { App, Params } from 'app';
import type { GameHTMLDivElementEx } from 'com/common/component/GameHTMLDivElementEx';
import { Lan } from 'com/lan/Lan';
import { type CSSStyle, type HTMLDivElement, Image, type Node } from 'engine';
import { textFont } from './fonts';
import { HtmlTextUtil } from './HtmlTextUtil';
import { ZkUtil } from './ZkUtil';

type Align = CSSStyle['align'];

const iconWidth = 35.1;
const iconHeight = 36;
const markupFails = 12825;

/**
 * Builds the rows of tips. Callers keep a pool of idle elements of each kind and a list of all that they show; both may
 * be left out.
 */
export class TipsHelper {
  static createLine(
    parent: Node,
    x: number,
    y: number,
    pool?: Image[] | null,
    shown?: Node[] | null,
    skin = 'comm/line.png',
    width = 387,
    height = 2,
    sizeGrid = '0,50,0,50',
    alpha = 1,
  ): Image {
    const line = parent.addChild(pool?.shift() ?? new Image());
    shown?.push(line);
    return Object.assign(line, { skin, sizeGrid, width, height, x, y, alpha });
  }

  /** Mode 2 takes place and size as they are. */
  static createIcon(
    parent: Node,
    x: number,
    y: number,
    mode = 0,
    pool?: Image[] | null,
    shown?: Node[] | null,
    skin = 'comm/content_new_13.png',
    width = 0,
    height = 0,
    scale = 1,
    grey = false,
  ): Image {
    const icon = parent.addChild(pool?.shift() ?? new Image());
    shown?.push(icon);
    const place =
      mode === 2
        ? { x, y, width, height }
        : { x, y: y + 3, width: width > 0 ? width : iconWidth, height: height > 0 ? height : iconHeight };
    return Object.assign(icon, { skin, ...place, scaleX: scale, scaleY: scale, grey, sizeGrid: '0,0,0,0' });
  }

  /** Rows are stacked by the height of their content. */
  static createText(
    parent: Node,
    x: number,
    y: number,
    color: string,
    strokeColor: string,
    markup: string,
    align: Align = 'left',
    pool?: HTMLDivElement[] | null,
    shown?: Node[] | null,
    fontSize = 24,
    width = 400,
    stroke = 0,
    leading = 10,
    mouseEnabled = false,
    italic = false,
    bold = true,
  ): HTMLDivElement {
    const text = parent.addChild(pool?.shift() ?? HtmlTextUtil.getHtmlTextElement());
    shown?.push(text);
    text.pos(x, y);
    text.mouseEnabled = mouseEnabled;
    HtmlTextUtil.setHtmlTextStyle(text, fontSize, color, strokeColor, align);
    Object.assign(text.style, { leading, italic, bold, fontFamily: textFont, stroke, strokeColor });
    text.width = width;
    if (Params.isDebugMode) tryMarkup(text, markup);
    else text.innerHTML = markup;
    text.height = text.contextHeight + 3;
    return text;
  }

  /** A text in a box of its own, by default one that rolls when it is too long. */
  static createTextEx(
    parent: Node,
    x: number,
    y: number,
    color: string,
    strokeColor: string,
    markup: string,
    align: Align = 'left',
    pool?: GameHTMLDivElementEx[] | null,
    shown?: Node[] | null,
    fontSize = 24,
    width = 400,
    stroke = 0,
    leading = 10,
    mouseEnabled = true,
    layoutType = 3,
    wordWrap = false,
    height = -1,
  ): GameHTMLDivElementEx {
    const idle = pool?.shift();
    if (idle) Object.assign(idle, { innerHTML: '', width: 0, wordWrap, layoutTypeEx: layoutType });
    const box = idle ?? HtmlTextUtil.getHtmlTextElementEx();
    shown?.push(box);
    box.pos(x, y);
    Object.assign(box, { leading, mouseEnabled, stroke, wordWrap, fontSize, color, strokeColor, align, width });
    if (height > 0) box.height = height;
    box.layoutTypeEx = layoutType;
    tryMarkup(box, markup);
    return parent.addChild(box);
  }
}

/** Developers hear of markup that cannot be read. */
function tryMarkup(field: { innerHTML: string }, markup: string) {
  const isRead = ZkUtil.trySetHtml(field, markup);
  if (!isRead && Params.isDebugMode) App.alert2(Lan.getLan(markupFails) + markup);
}
