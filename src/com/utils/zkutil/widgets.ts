/*
 * Sets up text, pictures, tabs and lists on nodes the caller passes in, and builds paths of
 * pictures from ids and qualities. The functions keep no state of their own: they write straight
 * to the node, so calling one again replaces the earlier layout. The list helpers work in two
 * ways, one moving the list inside its parent and the other moving it from a base x that the
 * caller must supply.
 */
import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import type { UILabelEx } from 'com/common/component/UILabelEx';
import { LangType } from 'com/lan/LangType';
import { filterColor } from 'com/utils/colorMarks';
import { textFont } from 'com/utils/fonts';
import { type Button, type CSSStyle, type Image, type Label, List, type Node, Sprite } from 'engine';
import { formatOrgServerName } from './texts';

/**
 * Asks for no more than the style and the HTML, so that a node of any class with these two fits.
 */
interface RichText {
  readonly style: Pick<CSSStyle, 'fontFamily' | 'fontSize' | 'color' | 'align' | 'strokeColor'>;
  innerHTML: string;
}

export function setHtmlText(
  field: RichText,
  text: string,
  fontSize = 24,
  align: CSSStyle['align'] = 'left',
  color = '#eadaa4',
  strokeColor = '#421717',
) {
  // The five style values are overwritten together, so a reused field keeps none of them from its
  // last text.
  Object.assign(field.style, { fontSize, fontFamily: textFont, align, color, strokeColor });
  field.innerHTML = filterColor(text);
}

/** Keeps a label on one line unless that is wider than the greatest width. */
export function setLabelTextWithWidth(label: Label | UILabelEx, text: string, mostWidth: number) {
  label.wordWrap = false;
  // Drops the width of an earlier call, so that the comparison below sees the width of the new
  // text and not the old limit.
  label.width = undefined;
  label.text = text;
  if (label.width <= mostWidth) return;
  label.width = mostWidth;
  label.wordWrap = true;
}

/** Fits a picture into a box without distorting it. */
export function setImageSize(image: Image, width: number, height = -1) {
  const { measureWidth, measureHeight } = image;
  if (!measureWidth || !measureHeight) return;
  // The smaller ratio wins, so neither side leaves the box: a picture of 200 by 100 in a box of
  // 100 by 100 gets scale 0.5 and becomes 100 by 50. A height of -1 means a square box. Pictures
  // measuring 0 are left alone above, since they would divide by 0.
  const scale = Math.min(width / measureWidth, (height === -1 ? width : height) / measureHeight);
  image.setSize(measureWidth * scale, measureHeight * scale);
}

/** Centres a list of so many cells in its parent. */
export function resetListCenter(list: List, count: number, cellWidth: number, space = 0, mostWidth = 0, shift = 0) {
  // The last cell has no space after it: 3 cells of 100 with space 10 take 320. The result is
  // capped at the greatest width, or at the list's own width when that is 0.
  const width = Math.min(count * (cellWidth + space) - space, mostWidth || list.width);
  if (list.parent instanceof Sprite) list.x = (list.parent.width - width) / 2 - shift;
}

/** Centres the cells of a list that lies at x when they do not fill it. */
export function centerList(list: List, x: number, cellWidth = 0) {
  // The first cell stands in for a missing width; with no cells it becomes 0, and the list then
  // goes back to x.
  const cell = cellWidth || (list.cells[0]?.width ?? 0);
  const width = cell * list.length + list.spaceX * (list.length - 1);
  const isFull = cell === 0 || width > list.width;
  // Always reckoned from the given x and not from list.x, so repeated calls do not drift. Cells of
  // 320 in a list of 500 at scale 1 move it by 90.
  list.x = isFull ? x : x + ((list.width - width) * list.scaleX) / 2;
}

/** The list that a node lies in. */
export function findList(node: Node): List | null {
  // The search starts at the parent, so a list passed in is not its own answer; it ends with null
  // at the top.
  let above = node.parent;
  while (above && !(above instanceof List)) above = above.parent;
  return above;
}

export function setTabSelect(tab: Button, isSelected: boolean) {
  tab.selected = isSelected;
  tab.labelSize = isSelected ? 30 : 24;
  tab.labelPadding = isSelected ? '-5,0,0,0' : '-10,0,0,0';
}

export function setTabSelectEx(tab: Button, isSelected: boolean, size = 20, selectedSize = 22) {
  tab.selected = isSelected;
  tab.labelSize = isSelected ? selectedSize : size;
  tab.labelPadding = isSelected ? '-2,0,0,0' : '-7,0,0,0';
  // Otherwise the height stays as it was.
  if (!LangType.checkShowType(1)) tab.height = 70;
}

export function getButtonIcon(functionId: number): string {
  const isInAtlas = ButtonSortCfgObj.ins.getButtonById(functionId)?.isPreloadIcon;
  // A function without a button row takes the second path as well.
  return isInAtlas ? `mainIcon/${functionId}.png` : `art/res/buttons2/${functionId}.png`;
}

export function getSkinsQualityWordPath(quality: number): string {
  return `skins/skins_quality_word_${pictureOf(quality)}.png`;
}

export function getSkinsQualityBgPath(quality: number): string {
  return `skins/skins_quality_${pictureOf(quality)}.png`;
}

function pictureOf(quality: number): number {
  // Pictures are numbered from 0 to 8: quality 1 or less gives 0, 5 gives 4, and 9 or more gives
  // 8.
  return Math.min(Math.max(quality - 1, 0), 8);
}

/** Shows the server a player came from below his server; without one the name stands in the middle. */
export function checkAndCenterServerName(
  nameLabel: Label | UILabelEx,
  originLabel: Label | UILabelEx,
  name: string,
  originName: string | null | undefined,
  upperY: number,
  lowerY: number,
) {
  nameLabel.text = name;
  nameLabel.y = originName ? upperY : (upperY + lowerY) / 2;
  originLabel.visible = Boolean(originName);
  // The hidden label keeps its old text and place, which are set again before it next matters.
  if (!originName) return;
  originLabel.y = lowerY;
  originLabel.text = formatOrgServerName(originName);
}
