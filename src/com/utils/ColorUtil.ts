import { displayFont, textFont } from './fonts';
import { replaceInfos } from './placeholders';

/** Names of this quality are nearly black, and need a light ground. */
export const DARK_QUALITY = 4;
const fallback = '#FFFFFF';

/** Text and outline colour by name. */
const colors: Readonly<Record<string, readonly [text: string, outline: string]>> = {
  white: ['#E3E0CF', '#5c5c5c'],
  yellow: ['#FFEF64', '#B46824'],
  purple: ['#C173EA', '#5822E2'],
  black: ['#404040', '#929292'],
  red: ['#FA7575', '#853B3B'],
  orange: ['#ff9d4b', '#b46824'],
  golden: ['#ffce39', '#b46b24'],
  cyan: ['#70ffff', '#2479b4'],
  pink: ['#FF9ACA', '#CF0B63'],
  green_tip: ['#5EF553', '#165300'],
  red_tip: ['#FF2E2E', '#4E0000'],
};
/** Text colours on bright ground. */
const darkColors: Readonly<Record<string, string>> = { green_tip: '#0A9900', red_tip: '#FF5353' };

/** What the numbered colours say of a condition: whether it is met, in which shade, and with an outline or not. */
const conditionTypes: Readonly<Record<number, readonly [isMet: boolean, isDeep: boolean, isOutlined: boolean]>> = {
  1: [false, true, false],
  2: [true, true, false],
  3: [false, false, false],
  4: [true, false, false],
  5: [true, true, true],
  6: [false, true, true],
  7: [true, false, true],
  8: [false, false, true],
};

/** The same numbers stand for other colours in markup. */
const markupTypes: Readonly<Record<number, readonly [text: string, outline?: string]>> = {
  1: ['#FF6464'],
  2: ['#5EF553'],
  3: ['#FF2E2E'],
  4: ['#0A9900'],
  5: ['#5EF553', '#165300'],
  6: ['#FF6464', '#4E0000'],
  7: ['#0A9900', '#165300'],
  8: ['#FF2E2E', '#4E0000'],
};

/** A label, a text or an element of rich text. */
interface Colored {
  color: string;
  stroke: number;
  strokeColor: string;
}

/** Colours by name, by item quality and by whether a condition is met. */
export class ColorUtil {
  /** Colour names of the qualities from 1. */
  static readonly COLOR_LIST_BY_QUALITY = [
    'white',
    'yellow',
    'purple',
    'black',
    'red',
    'orange',
    'golden',
    'cyan',
    'pink',
  ];
  static readonly COLOR_STROKE_STRING = "<font color='${str0}' stroke='2' strokeColor='${str1}'>${str2}</font>";

  static GetColor(name: string, isBright = true): string {
    return (isBright ? undefined : darkColors[name]) ?? colors[name]?.[0] ?? fallback;
  }
  static GetColorStroke(name: string, _isBright?: boolean): string {
    return colors[name]?.[1] ?? fallback;
  }

  static GetFontColorByQuality(quality: number, isBright = true): string {
    return ColorUtil.GetColor(colorOfQuality(quality), isBright);
  }
  static GetStrokeColorByQuality(quality: number, isBright?: boolean): string {
    return ColorUtil.GetColorStroke(colorOfQuality(quality), isBright);
  }

  static GetConditionColor(isMet: boolean, isOutlined = true, isDeep = true): string {
    if (isMet) return isOutlined || !isDeep ? '#5EF553' : '#0A9900';
    if (isOutlined) return '#FF6464';
    return isDeep ? '#FF2E2E' : '#FF5353';
  }
  static GetConditionColorStroke(isMet: boolean): string {
    return isMet ? '#165300' : '#4E0000';
  }

  static SetConditionColor(label: Colored, isMet: boolean, isOutlined = true, isDeep = true) {
    label.color = ColorUtil.GetConditionColor(isMet, isOutlined, isDeep);
    label.strokeColor = ColorUtil.GetConditionColorStroke(isMet);
  }
  static setCostColor(label: Colored, isMet: boolean, isDeep = true) {
    label.stroke = 2;
    ColorUtil.SetConditionColor(label, isMet, true, isDeep);
  }
  static setCostColorNoStroke(label: Colored, isMet: boolean, isDeep = true) {
    label.color = ColorUtil.GetConditionColor(isMet, false, isDeep);
    label.stroke = 0;
  }

  /** Font 1 is the bold one, any other above 0 the standard one. */
  static setTextColorByType(label: Colored & { font: string }, type: number, font = -1) {
    colorByType(label, type);
    if (font > 0) label.font = font === 1 ? displayFont : textFont;
  }
  static setHtmlTextColorByType(element: Colored, type: number) {
    colorByType(element, type);
  }

  static getHtmlTextColorByType(text: string, type: number): string {
    const [color, outline] = markupTypes[type] ?? [];
    if (!color) return text;
    if (outline) return replaceInfos(ColorUtil.COLOR_STROKE_STRING, [color, outline, text]);
    return replaceInfos("<font color='${str0}'>${str1}</font>", [color, text]);
  }
}

function colorOfQuality(quality: number): string {
  return ColorUtil.COLOR_LIST_BY_QUALITY[Math.min(quality, 9) - 1];
}

function colorByType(target: Colored, type: number) {
  if (!conditionTypes[type]) return;
  const [isMet, isDeep, isOutlined] = conditionTypes[type];
  if (isOutlined) ColorUtil.setCostColor(target, isMet, isDeep);
  else ColorUtil.setCostColorNoStroke(target, isMet, isDeep);
}
