import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { Lan } from 'com/lan/Lan';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { replaceInfos } from 'com/utils/placeholders';
import { pending, single } from 'engine';

const hard = 2;
const firstHardChapter = 202452;

/** The stations of the chapter road. */
export class SoulRoadCfgObj {
  static get ins() {
    return single(SoulRoadCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('SOULROADRESOURCE');
  }

  /** What a task calls a station: its full name, or chapter and station. Nothing for other maps. */
  getTaskNameById(mapId: number, mode: number): string | undefined {
    const station = this.map[mapId];
    if (!station) return undefined;
    const { fullname, matter, chapter, difficulty } = station;
    if (mode === 1) return replaceInfos(fullname, [matter]);
    const hardChapter = () => Math.max(1, chapter - ConfigValueHelper.getInteger(firstHardChapter));
    return Lan.getLan(134100084, [difficulty === hard ? hardChapter() : chapter, matter]);
  }

  getRankNameById(_mapId: number): string {
    return pending('SoulRoadCfgObj.getRankNameById') ?? '';
  }
}
