import type { ITEMRESOURCE } from 'ResourceSystem/csv';
import type { UILabelEx } from 'com/common/component/UILabelEx';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import type { Box, Image, Label, Node, Sprite } from 'engine';
import { BaseColorStyles } from './BaseColorStyles';
import { ZkUtil } from './ZkUtil';

type TextLabel = Label | UILabelEx;
type Visible = { visible: boolean } | null | undefined;

const longestLargeText = 8;

/** Small steps that the views share. */
export class Uiutil {
  /** Endings of effect and artifact files by quality. */
  static readonly effSuffixCfg: Readonly<Record<number, string>> = { 3: '_01', 4: '_02', 5: '_03', 6: '_04' };
  static readonly artifactSuffixCfg: Readonly<Record<number, string>> = { 2: '_01', 3: '_02', 4: '_03', 5: '_04' };

  static isBoxOpen(panel: { isOpen: boolean } | null | undefined): boolean {
    return ZkUtil.isUIOpen(panel);
  }

  static setVisible(nodes: readonly Visible[] | Readonly<Record<string, Visible>>, visible: boolean) {
    for (const node of Object.values(nodes)) Uiutil.setVisibleSingle(node, visible);
  }
  static setChildVisibleByName(names: readonly string[], parent: Node, visible: boolean) {
    for (const name of names) (parent.getChildByName(name) as Sprite).visible = visible;
  }
  static setVisibleSingle(node: Visible, visible: boolean) {
    if (node) node.visible = visible;
  }

  /** Where an image lies that ends at the left edge of a label's centred text. */
  static alignImgWithLabel(label: TextLabel, image: Image, offset?: number): number {
    return label.x + (label.width - label.textWidth) / 2 - (offset ?? image.width * image.scaleX);
  }

  /** `isMeasured` has the label lay out its text anew. */
  static setLabelWithColor(label: TextLabel, text: string, color: string, isMeasured = false, strokeColor = '') {
    if (isMeasured) label.text = text;
    else label.changeText(text);
    label.color = color;
    if (strokeColor && label.strokeColor !== strokeColor) label.strokeColor = strokeColor;
  }
  /** The same with a colour by its name, and smaller letters for long texts. */
  static setLabelWithColorStyle(
    label: TextLabel,
    text: string,
    style: string,
    isMeasured = false,
    strokeColor = '',
    isSmall = false,
  ) {
    Uiutil.setLabelWithColor(label, text, BaseColorStyles.getColorWithStyle(style), isMeasured, strokeColor);
    label.fontSize = isSmall || label.text.length > longestLargeText ? 14 : 18;
  }

  static setImagePos(image: Image, x: number, y: number, width: number, height: number) {
    Object.assign(image, { x, y, width, height });
  }
  static copySize(target: Sprite, { width, height }: Sprite) {
    Object.assign(target, { width, height });
  }

  /** Shows an item, given by its row or else by the name of its icon. */
  static setItemIcon(image: Image | null, item: ITEMRESOURCE | null | undefined, icon = '', ..._unused: unknown[]) {
    if (!image) return;
    const row = item ?? (icon ? BagCfgObj.ins.getItemCfgByIcon(icon) : undefined);
    image.scale(1, 1);
    ZkUtil.playSimpleVmc(image, null);
    image.skin = row ? `art/res/zk_icon/${row.iconBag}.png` : '';
  }
  static getSexPic(sex: number): string {
    return `zk_comp/icon_sex_${sex || 1}.png`;
  }
  static setTabIcon(image: Image | null, tabId: number | string, isSelected: boolean) {
    if (image) image.skin = `art/res/tabIcon/tab_icon_${tabId}_${isSelected ? 1 : 2}.png`;
  }
  static setStarIcon(image: Image, count: number) {
    image.skin = count > 0 ? `skins/icon_hhstar_${count}.png` : '';
  }
  /** Soul cores have stars of their own. */
  static setHunHeStarIcon(image: Image, count: number, isShifted = false) {
    Uiutil.setStarIcon(image, count > 0 && isShifted ? count + 3 : count);
  }
  /** Items have no description here. */
  static setItemDesc(label: TextLabel | null, item: ITEMRESOURCE | null | undefined) {
    if (!label || !item) return;
    label.text = '';
    label.visible = false;
  }

  /** Stacks the visible children of a box and gives its new height. Hidden ones are flattened to take no room. */
  static updateBox(box: Box, gap = 0, start = 0, children: readonly Node[] = box._children): number {
    let y = start;
    for (const child of children as readonly Sprite[]) {
      child.y = child.visible ? y : 0;
      child.scaleY = child.visible ? 1 : 0;
      if (child.visible) y += child.height + gap;
    }
    box.height = y === 0 ? 0 : y - gap;
    return box.height;
  }
}
