import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { ColorUtil } from '../ColorUtil';

/** Red, green and blue by quality. */
export const quality2RGB: Record<number, readonly number[]> = {};

/** Names in item tips. The chat writes quality 4 on white ground, so that is black. */
const tipsColors: Readonly<Record<number, string>> = {
  1: '#ffffff',
  2: '#ffeea0',
  3: '#bf74ff',
  4: '#000000',
  5: '#ff6859',
  6: '#fe69f2',
};

export function getQualityByItemId(itemId: number): number {
  return BagCfgObj.ins.getItemById(itemId)?.quality ?? 0;
}

export function getColorByItemId(itemId: number): string {
  return ColorUtil.GetFontColorByQuality(getQualityByItemId(itemId));
}

export function getStrokeColorByItemId(itemId: number): string {
  return ColorUtil.GetStrokeColorByQuality(getQualityByItemId(itemId));
}

export function getColorByQuality(quality: number, isBright = true): string {
  return ColorUtil.GetFontColorByQuality(quality, isBright);
}

export function getStrokeColorByQuality(quality: number, isBright = true): string {
  return ColorUtil.GetStrokeColorByQuality(quality, isBright);
}

export function getRGBColorByQuality(quality: number): readonly number[] {
  quality2RGB[quality] ??= getColorByQuality(quality)
    .match(/[\da-f]{2}/gi)!
    .map((part) => Number.parseInt(part, 16));
  return quality2RGB[quality];
}

export function getTipsColorByQuality(quality: number): string {
  return tipsColors[quality] ?? '#ffffff';
}

export function getEquipNameColor(item: { itemModeId: number }): string {
  return getTipsColorByQuality(getQualityByItemId(item.itemModeId));
}
