/*
 * Gives the row or the file paths of a skeletal figure by its id. The path lookups log a missing
 * row and give an empty text, while the plain row lookup stays silent.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** Files of skeletal figures. */
export class SpineCfgObj {
  static get ins() {
    return single(SpineCfgObj);
  }

  get SpineResource() {
    return CfgManager.getConfigMap('SPINERESOURCE');
  }

  GetCfgById(id: number) {
    return this.SpineResource[id];
  }
  GetSpinePathById(id: number): string {
    return this.find(id)?.spinePath ?? '';
  }
  /** The figure as frame animations. */
  GetFramePathById(id: number): string {
    return this.find(id)?.framePath ?? '';
  }

  private find(id: number) {
    const row = this.SpineResource[id];
    if (!row) console.error(`查找不到spine配置:${id}`);
    return row;
  }
}
