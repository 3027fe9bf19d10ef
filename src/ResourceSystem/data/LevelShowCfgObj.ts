/*
 * Turns a true level into the text that players see, by finding the band whose trueLv range holds
 * it. The bands are listed once, at construction, and shared by the lookups.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { StringUtil } from 'com/utils/StringUtil';
import { single } from 'engine';
import type { LEVELSHOWRESOURCE } from '../csv';
import { filterRows, findRow, inRange, rowsOf } from './rows';

/** How players see levels: as the name of a band, and the level within it. */
export class LevelShowCfgObj {
  static get ins() {
    return single(LevelShowCfgObj);
  }

  private readonly bands = rowsOf(this.map);

  get map() {
    return CfgManager.getConfigMap('LEVELSHOWRESOURCE');
  }

  getDataById(id: number): LEVELSHOWRESOURCE | undefined {
    return this.map[id];
  }
  getMap(): readonly LEVELSHOWRESOURCE[] {
    return this.bands;
  }
  getLevelShowCfg(level: number): LEVELSHOWRESOURCE | undefined {
    return findRow(this.bands, ({ trueLv }) => inRange(trueLv, level));
  }

  /** The inner format, such as "Lv.{0}", is put around the number. */
  getLevelShowStr(level: number, isLineBroken = false, innerFormat?: string | null): string {
    // Where bands overlap, the last one wins here, while getLevelShowCfg takes the first. A level
    // outside them all is logged and shown with the last band.
    const band = filterRows(this.bands, ({ trueLv }) => inRange(trueLv, level)).at(-1) ?? this.lastBand(level);
    // Reached just when the table has no bands at all.
    if (!band) return String(level);
    // With a showLv of 100, level 130 is shown as 30. The subtraction needs its brackets, as it
    // must be done before the number is joined to the text.
    const shown = (isLineBroken && band.id !== 1 ? '<br>' : '') + (level - band.showLv);
    // "Lv.{0}" first turns 30 into "Lv.30", which then fills the place in the band's name.
    return StringUtil.format(band.name, innerFormat ? StringUtil.format(innerFormat, shown) : shown);
  }

  private lastBand(level: number): LEVELSHOWRESOURCE | undefined {
    console.error(`getLevelShowStr 获取不到等级对应的数据:${level}`);
    return this.bands.at(-1);
  }
}
